import { useState } from 'react';
import { addBountyClaimEvidence, fetchBountyClaimEvidence, submitBountyClaim } from '@/core/api/bounty';
import { fetchLatestAgent } from '@/core/api/home';
import { failureText, isApiException } from '@/core/api/request/errors';
import { useCommand } from '@/core/commands/commands';
import type { BountyClaim } from '@/core/records/bounty';
import { useTranslation } from '@/i18n/i18n';
import { useFollowThrough } from '@/navigation/useFollowThrough';
import { useEvidence } from './useEvidence';

/** What the claimer hands in: pictures and a note. `onChanged` reads the task again, which holds the claim. */
export function useMyClaimDelivery(claim: BountyClaim, onChanged: () => Promise<void>) {
  const { t } = useTranslation('bounty');
  const { followThrough } = useFollowThrough();
  const [note, setNote] = useState('');
  const [submitError, setSubmitError] = useState<string | null>(null);

  const evidence = useEvidence({
    key: `claim:${claim.id}`,
    load: () => fetchBountyClaimEvidence(claim.id),
    add: (picture) => addBountyClaimEvidence(claim.id, picture),
    findAgentId: async () => {
      const agent = await fetchLatestAgent();
      if (!agent) throw new Error(t('detail.myClaim.needAgentForUpload'));
      return agent.id;
    },
    failedText: t('detail.myClaim.uploadFailed'),
  });

  const submit = useCommand(async () => {
    const completionNote = note.trim();
    setSubmitError(completionNote ? null : t('detail.myClaim.noteRequired'));
    if (!completionNote) return;
    try {
      await followThrough(submitBountyClaim(claim.id, { completionNote }), t('detail.myClaim.submitFailed'));
      // Until the new status shows, the button would invite a second submission.
      await onChanged();
    } catch (error) {
      setSubmitError(failureText(error, t('detail.myClaim.submitFailed')));
      // The claim has moved on, such as by a former submission whose answer was lost.
      if (isApiException(error) && error.statusCode === 409) await onChanged();
    }
  });

  return {
    evidence,
    canUpload: claim.status === 'in_progress' || claim.status === 'submitted',
    canSubmit: claim.status === 'in_progress',
    note,
    setNote,
    submitting: submit.running.size > 0,
    submitError,
    submit,
  };
}
