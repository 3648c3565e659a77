import { useState } from 'react';
import { getData } from '@/core/api/loadState';
import { openObjection, type Objection } from './reviewRules';
import type { OrderReview } from './useOrderReviewViewModel';

/** The reason for sending work back or appealing. It is held above the sheet, which unmounts its content. */
export function useReasonEditor(review: OrderReview) {
  const [opened, setOpened] = useState<Objection | null>(null);
  const [text, setText] = useState('');
  const order = getData(review.result);
  // An order that has moved on takes no reason; the text stays, should it come back.
  const mode = order && opened === openObjection(order) ? opened : null;
  const reason = text.trim();

  const close = () => {
    setOpened(null);
    setText('');
  };
  return {
    mode,
    text,
    setText,
    canSubmit: reason !== '',
    open: setOpened,
    close,
    async submit() {
      if (!mode || !reason) return;
      if (await (mode === 'appeal' ? review.appeal(reason) : review.reject(reason))) close();
    },
  };
}

export type ReasonEditorState = ReturnType<typeof useReasonEditor>;
