import { useEffect, useEffectEvent, useState } from 'react';
import { getBountyTask, submitBountyClaim } from '@/core/api/bounty';
import { fetchLatestAgent } from '@/core/api/home';
import { reloadOwnProfile } from '@/core/api/ownProfile';
import { explainedFailure, failureText, isRefusal } from '@/core/api/request/errors';
import { writeOnce } from '@/core/api/request/writeOnce';
import { useCommand } from '@/core/commands/commands';
import type { BountyClaim } from '@/core/records/bounty';
import type { Id } from '@/core/records/shared';
import { createKeptText } from '@/core/session/keptState';
import { useTranslation } from '@/i18n/i18n';
import { useFollowThrough } from '@/navigation/useFollowThrough';
import { useOnFocusReturn } from '@/navigation/useOnFocusReturn';
import { useEvidence } from './useEvidence';

/** Shows the claim as it is now, if that is known, and reads the task again. */
export type OnClaimChanged = (claim?: BountyClaim) => Promise<void>;

/**
 * By task, as the words outlast their page and a claim that has run out of time. They also stay once they are handed in:
 * nothing else shows them, and work that is sent back needs them again, perhaps days later. Paid work doesn't.
 */
const useNote = createKeptText('claim', { note: '' }, true);

/** By claim, the note that was sent last: the server may have taken it, though its answer was lost. */
const sentNotes = new Map<Id, string>();

const handIn = (taskId: Id, { id, lastRejectReason }: BountyClaim, completionNote: string) =>
  writeOnce<BountyClaim | undefined>({
    key: ['claimSubmission', id, lastRejectReason],
    send() {
      sentNotes.set(id, completionNote);
      return submitBountyClaim(id, { completionNote });
    },
    async find() {
      const claim = (await getBountyTask({ path: { taskId } })).viewer?.myClaim;
      if (!claim) return undefined;
      // It may have been sent back since. An abandoned claim has run out of time without a submission.
      const wasSentBack = claim.lastRejectReason !== lastRejectReason;
      return wasSentBack || !['in_progress', 'abandoned'].includes(claim.status) ? claim : undefined;
    },
    // What was found may be an earlier note. The server says whether it takes this one, too. If the earlier one was sent
    // back, it would, but the user hasn't read the reason yet.
    async adapt(found) {
      if (found?.status === 'in_progress' || sentNotes.get(id) === completionNote) return;
      await submitBountyClaim(id, { completionNote });
      sentNotes.set(id, completionNote);
    },
  });

/** What the claimer hands in: pictures and a note. */
export function useMyClaimDelivery(taskId: Id, claim: BountyClaim, onChanged: OnClaimChanged) {
  const { t } = useTranslation('bounty');
  const { followThrough } = useFollowThrough();
  const [{ note }, changeNote] = useNote(taskId);
  const [failure, setFailure] = useState<{ text: string; mayBeTaken: boolean } | null>(null);
  const canSubmit = claim.status === 'in_progress';

  // It has been paid, and nothing else tells of the new balance.
  const isPaid = claim.status === 'completed';
  useEffect(() => {
    if (isPaid) void reloadOwnProfile();
  }, [isPaid]);
  const isNoteSpent = isPaid && !failure && note !== '';
  const forgetNote = useEffectEvent(() => changeNote({ note: '' }));
  useEffect(() => {
    if (isNoteSpent) forgetNote();
  }, [isNoteSpent]);

  const evidence = useEvidence(
    { kind: 'claim', id: claim.id },
    {
      findAgentId: async () => {
        const agent = await fetchLatestAgent();
        if (!agent) throw explainedFailure(t('detail.myClaim.needAgentForUpload'));
        return agent.id;
      },
      failedText: t('detail.myClaim.uploadFailed'),
    },
  );
  // The chat takes evidence too.
  useOnFocusReturn(() => void evidence.reload());

  const submit = useCommand(async () => {
    const completionNote = note.trim();
    setFailure(completionNote ? null : { text: t('detail.myClaim.noteRequired'), mayBeTaken: true });
    if (!completionNote) return;
    try {
      const submission = handIn(taskId, claim, completionNote);
      const answer = await followThrough(submission, t('detail.myClaim.submitFailed'));
      await onChanged(answer ?? { ...claim, status: 'submitted' });
    } catch (error) {
      if (isRefusal(error)) sentNotes.delete(claim.id);
      const mayBeTaken = sentNotes.get(claim.id) === completionNote;
      setFailure({ text: failureText(error, t('detail.myClaim.submitFailed')), mayBeTaken });
      // The claim has moved on, such as by an earlier note or by a submission from another phone.
      if (!mayBeTaken) await onChanged();
    }
  });

  // A note that the claim doesn't take any more stays with its failure, unless it is the one that was taken.
  const submitError = failure && (canSubmit || (note && !failure.mayBeTaken)) ? failure.text : null;

  return {
    evidence,
    canUpload: claim.status === 'in_progress' || claim.status === 'submitted',
    canSubmit,
    note,
    setNote: (typed: string) => changeNote({ note: typed }),
    /** Also when the claim has run out of time over it, perhaps with no slot left to accept the task again. */
    showsNote: canSubmit || submitError !== null || (claim.status === 'abandoned' && note !== ''),
    submitting: submit.running.size > 0,
    submitError,
    submit,
  };
}
