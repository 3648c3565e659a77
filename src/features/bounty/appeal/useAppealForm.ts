/*
 * Holds the draft of an appeal against one order and runs its two commands, adding a picture and
 * filing the appeal. The draft is kept under the order's id, the error text in plain component
 * state. Both commands share one lane and end through followThrough, whose outcome goes either to
 * the draft or to the error text. What gets filed is the request that toAppealRequest derives from
 * the draft on each render.
 */
import { useState } from 'react';
import { createBountyAppeal, listBountyAppeals } from '@/core/api/bounty';
import { pickMaterial, uploadPickedMaterial } from '@/core/api/upload/material';
import { useCommand, useLane } from '@/core/commands/commands';
import { cutText } from '@/core/format/text';
import type { BountyAppealRequest } from '@/core/records/bounty';
import { createKeptText } from '@/core/session/keptState';
import { useTranslation } from '@/i18n/i18n';
import { useFollowThrough } from '@/navigation/useFollowThrough';
import { sendOrFind } from '../review/sendOrFind';
import {
  appealFailureText,
  MAX_DESCRIPTION_LENGTH,
  MAX_EVIDENCE,
  toAppealRequest,
  type AppealFields,
  type AppealReason,
} from './appealRules';

/**
 * Both the draft a form starts from and the one it returns to once an appeal is filed.
 */
const EMPTY_FIELDS: AppealFields = { reason: null, description: '', evidence: [] };

/** The request may fail after the page was closed. */
const useFields = createKeptText('appeal', EMPTY_FIELDS);

/** An order has one open appeal at most. One that is resolved was about an earlier delivery. */
const fileAppeal = (orderId: string, appeal: BountyAppealRequest) =>
  sendOrFind<unknown>({
    subject: ['appeal', orderId],
    words: appeal,
    send: () => createBountyAppeal(orderId, appeal),
    // With one resolved and one pending appeal in the list this gives the pending one. With
    // resolved ones alone it gives undefined, so an old appeal is not taken for the one being
    // sent.
    find: async () => (await listBountyAppeals(orderId)).find(({ status }) => status !== 'resolved'),
  });

export interface AppealTarget {
  orderId: string;
  /** Whose material the pictures become; without one the appeal takes none. */
  agentId: string | null;
  onSubmitted: () => void;
  /** The server may have the appeal all the same. */
  onFailed: () => void;
}

export function useAppealForm({ orderId, agentId, onSubmitted, onFailed }: AppealTarget, isShown: boolean) {
  const { t } = useTranslation('bounty');
  const { followThrough } = useFollowThrough(isShown);
  // The calls below hand setFields only the fields that change, as an object or as a function of
  // the held ones.
  const [fields, setFields] = useFields(orderId);
  const [errorText, setErrorText] = useState<string | null>(null);
  // Null stands for a draft that can't be filed yet. It decides both isComplete and the guard at
  // the top of submit.
  const request = toAppealRequest(fields);
  const hasRoomForEvidence = fields.evidence.length < MAX_EVIDENCE;

  // An appeal filed meanwhile would lack its picture.
  const lane = useLane();
  const addEvidence = useCommand(
    async () => {
      if (!agentId || !hasRoomForEvidence) return;
      // A picker that fails and one that gives no file end alike: the draft stays as it is, and so
      // does an error already on show, since that is cleared only further down.
      const file = await pickMaterial('image').catch(() => null);
      if (!file) return;
      setErrorText(null);
      const stored = uploadPickedMaterial({ agentId, file, onPreviewState: () => undefined });
      // Both outcomes are handled here, so a failed upload ends as error text. The picture is
      // appended to the evidence held when the upload ends, not to the list of the render that
      // started it.
      await followThrough(stored, t('orders.appeal.evidenceUploadFailed')).then(
        ({ objectKey }) =>
          setFields((held) => ({
            evidence: [...held.evidence, { objectKey, previewUri: file.uri }],
          })),
        () => setErrorText(t('orders.appeal.evidenceUploadFailed')),
      );
    },
    { lane },
  );
  const submit = useCommand(
    async () => {
      if (!request) return;
      setErrorText(null);
      // The draft is emptied on success alone. After a failure it keeps its words and pictures for
      // another try.
      await followThrough(fileAppeal(orderId, request), t('orders.appeal.errors.submitFailed')).then(
        () => {
          setFields(EMPTY_FIELDS);
          onSubmitted();
        },
        (error: unknown) => {
          setErrorText(appealFailureText(error));
          onFailed();
        },
      );
    },
    { lane },
  );

  return {
    ...fields,
    // Choosing the held reason a second time takes it back to null.
    toggleReason: (reason: AppealReason) =>
      setFields((held) => ({ reason: held.reason === reason ? null : reason })),
    setDescription: (typed: string) => setFields({ description: cutText(typed, MAX_DESCRIPTION_LENGTH) }),
    hasRoomForEvidence,
    addEvidence,
    uploading: addEvidence.running.size > 0,
    isBusy: lane.running.size > 0,
    isComplete: request !== null,
    submit,
    submitting: submit.running.size > 0,
    errorText,
  };
}

export type AppealForm = ReturnType<typeof useAppealForm>;
