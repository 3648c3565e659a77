import { useState } from 'react';
import { saveOwnSettings } from '@/core/api/ownProfile';
import { useCommand } from '@/core/commands/commands';

export function useBirthdaySetup(onSaved: () => void) {
  const [birthDate, setBirthDate] = useState('');
  const [outcome, setOutcome] = useState<'saved' | 'failed' | null>(null);

  const confirm = useCommand(async () => {
    if (!birthDate || outcome === 'saved') return;
    setOutcome(null);
    await saveOwnSettings({ birthDate }).then(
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
