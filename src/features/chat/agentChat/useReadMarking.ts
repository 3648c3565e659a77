/*
 * Whenever the messages, the first load or the visibility change, an effect picks the newest
 * unread message and posts it as read. Two sets of ids, kept across renderings, hold back a
 * message that is being posted or was refused.
 */
import { useEffect, useEffectEvent, useRef } from 'react';
import type { ChatMessage } from '@/core/records/chat';
import type { Id } from '@/core/records/shared';
import { useIsInSight } from '@/navigation/useIsInSight';
import { isUnread } from '../conversation/timeline';
import type { Conversation } from '../shared/useConversation';

/** Keeps the agent's messages read while the user sees their chat. One that the server didn't take isn't posted again. */
export function useReadMarking(
  { viewModel: { messages, hasInitialFetchResolved }, markRead }: Conversation,
  isHidden: boolean,
): void {
  // Refs rather than state, because a change in them needs no rendering; the effect consults them
  // at its next run.
  const inFlight = useRef(new Set<Id>());
  const givenUp = useRef(new Set<Id>());
  const isInSight = useIsInSight() && !isHidden;

  const mark = useEffectEvent(async (message: ChatMessage) => {
    if (inFlight.current.has(message.id)) return;
    inFlight.current.add(message.id);
    if (!(await markRead(message))) givenUp.current.add(message.id);
    inFlight.current.delete(message.id);
  });

  useEffect(() => {
    if (!isInSight || !hasInitialFetchResolved) return;
    // Relies on the newest message being last, and posts one per run. With 5, 6 and 7 unread and 7
    // given up, it is 6 that gets posted.
    const newest = messages.findLast((message) => isUnread(message) && !givenUp.current.has(message.id));
    if (newest) void mark(newest);
  }, [messages, hasInitialFetchResolved, isInSight]);
}
