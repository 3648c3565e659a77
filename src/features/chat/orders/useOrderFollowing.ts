import { useEffect, useEffectEvent, useRef } from 'react';
import type { ChatMessage } from '@/core/records/chat';
import type { HomeAgent } from '@/core/records/home';
import { deliveredOrderIdOf } from './orderRules';
import { useOrderState } from './orderState';

/** No live update tells of the agent's order, so its record is read again after a delivery and after an answer. */
export function useOrderFollowing(
  agent: HomeAgent,
  messages: readonly ChatMessage[],
  refreshAgent: () => void,
): void {
  const [{ cardActionsEnded, reviewsEnded }] = useOrderState(agent.serviceGate?.orderId ?? '');
  const latestDelivery = messages.findLast(deliveredOrderIdOf);
  const news = `${latestDelivery?.id}:${cardActionsEnded}:${reviewsEnded}`;

  const known = useRef(news);
  const refresh = useEffectEvent(refreshAgent);
  useEffect(() => {
    if (news !== known.current) refresh();
    known.current = news;
  }, [news]);
}
