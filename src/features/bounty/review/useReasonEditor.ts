import { useState } from 'react';
import { getData } from '@/core/api/loadState';
import { useTypedReason } from '../shared/useTypedReason';
import { openObjection, type Objection } from './reviewRules';
import type { OrderReview } from './useOrderReviewViewModel';

/** The reason for sending work back or appealing. It is held above the sheet, which unmounts its content. */
export function useReasonEditor(review: OrderReview) {
  const [mode, setMode] = useState<Objection | null>(null);
  const order = getData(review.result);
  const [text, setText] = useTypedReason(order, mode);
  const reason = text.trim();
  const isTaken = order !== null && mode === openObjection(order);
  // An order that has moved on takes no reason, and its next delivery begins with the buttons. Words that come after it
  // has completed itself stay, so that they can be said elsewhere.
  const isTooLate = order?.decidedBy === 'auto_silence' && reason !== '';
  if (order && mode && !isTaken && !isTooLate) setMode(null);

  const close = () => {
    setMode(null);
    setText('');
  };
  return {
    mode,
    text,
    setText,
    canSubmit: reason !== '' && isTaken,
    open: setMode,
    close,
    async submit() {
      if (!mode || !reason) return;
      if (await (mode === 'appeal' ? review.appeal(reason) : review.reject(reason))) close();
    },
  };
}

export type ReasonEditorState = ReturnType<typeof useReasonEditor>;
