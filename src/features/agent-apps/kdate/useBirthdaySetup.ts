import { useState } from 'react';
import { saveOwnSettings } from '@/core/api/ownProfile';
import { useCommand } from '@/core/commands/commands';
import { useTranslation } from '@/i18n/i18n';
import { useFollowThrough } from '@/navigation/useFollowThrough';

export function useBirthdaySetup(onSaved: () => void) {
  const { t } = useTranslation('me');
  const { followThrough } = useFollowThrough();
  const [birthDate, setBirthDate] = useState('');
  const [outcome, setOutcome] = useState<'saved' | 'failed' | null>(null);

  const confirm = useCommand(async () => {
    if (!birthDate || outcome === 'saved') return;
    setOutcome(null);
    await followThrough(saveOwnSettings({ birthDate }), t('profile.errors.saveProfileFailed')).then(
      () => {
        setOutcome('saved');
        onSaved();
      },
      () => setOutcome('failed'),
    );
  });

  return {
    birthDate,
    choose: (date: string) => {
      setBirthDate(date);
      setOutcome(null);
    },
    confirm,
    // It stays busy while the screen slides away.
    isSaving: confirm.running.size > 0 || outcome === 'saved',
    hasFailed: outcome === 'failed',
  };
}
