import { useEffect } from 'react';
import type { Id } from '@/core/records/shared';

let typedOn: Id | null = null;

/** The message whose card has the keyboard, if any: the timeline keeps it in sight, and not its own end. */
export const messageBeingTypedOn = (): Id | null => typedOn;

function release(messageId: Id): void {
  if (typedOn === messageId) typedOn = null;
}

const claim = (messageId: Id) => void (typedOn = messageId);

/** The handlers for a text field on a card. */
export function useCardTyping(messageId: Id) {
  // A field that goes away reports no blur.
  useEffect(() => () => release(messageId), [messageId]);
  return { onFocus: () => claim(messageId), onBlur: () => release(messageId) };
}
