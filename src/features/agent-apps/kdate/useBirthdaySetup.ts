/*
 * Holds the state of a form that sets the birthday: a choice clears the last outcome, and
 * confirming sends the date and records how it ended. The write goes through writeOnce, which can
 * ask the server whether a write without an answer has arrived.
 */
import { useState } from 'react';
import { fetchMyProfile } from '@/core/api/account';
import { reloadOwnProfile, saveOwnSettings } from '@/core/api/ownProfile';
import { writeOnce } from '@/core/api/request/writeOnce';
import { useCommand } from '@/core/commands/commands';
import type { Day } from '@/core/records/shared';
import { useTranslation } from '@/i18n/i18n';
import { useFollowThrough } from '@/navigation/useFollowThrough';

/** The user can't set it again, so a lost response must not look like a failure. */
const saveBirthDate = (birthDate: Day) =>
  writeOnce<unknown>({
    key: ['birthDate', birthDate],
    send: () => saveOwnSettings({ birthDate }),
    async find() {
      // Another date, or none, means that the write is not there: with 2001-03-09 sent and null
      // found, the save ends as failed.
      if ((await fetchMyProfile()).birthDate !== birthDate) return undefined;
      await reloadOwnProfile();
      return true;
    },
  });

export function useBirthdaySetup(onSaved: () => void) {
  const { t } = useTranslation('me');
  const { followThrough } = useFollowThrough();
  const [birthDate, setBirthDate] = useState('');
  const [outcome, setOutcome] = useState<'saved' | 'failed' | null>(null);

  const confirm = useCommand(async () => {
    // Without a date there is nothing to send, and after a success another press must not write
    // again.
    if (!birthDate || outcome === 'saved') return;
    setOutcome(null);
    await followThrough(saveBirthDate(birthDate), t('profile.errors.saveProfileFailed')).then(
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
