import { useEffect } from 'react';
import { create } from 'zustand';
import type { Id } from '@/core/records/shared';

const useTyping = create<{ messageId: Id | null }>()(() => ({ messageId: null }));

/** The message whose card has the keyboard, if any: the timeline keeps it in sight, and not its own end. */
export const useMessageBeingTypedOn = (): Id | null => useTyping(({ messageId }) => messageId);

const claim = (messageId: Id) => useTyping.setState({ messageId });
const release = (messageId: Id) =>
  useTyping.setState((held) => (held.messageId === messageId ? { messageId: null } : held));

/** The handlers for a text field on a card. */
export function useCardTyping(messageId: Id) {
  // A field that goes away reports no blur.
  useEffect(() => () => release(messageId), [messageId]);
  return { onFocus: () => claim(messageId), onBlur: () => release(messageId) };
}
