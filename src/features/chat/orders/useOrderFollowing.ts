import { useEffect, useEffectEvent, useRef } from 'react';
import type { ChatMessage } from '@/core/records/chat';
import type { HomeAgent } from '@/core/records/home';
import { refusesMessages } from '../banners/availability';
import { deliveredOrderIdOf } from './orderRules';
import { useOrderState } from './orderState';

/**
 * No live update tells of the agent's order or availability. So its record is read again after a delivery and after an
 * answer, and when it writes or gets tokens although it is held to be out of service.
 */
export function useOrderFollowing(
  agent: HomeAgent,
  messages: readonly ChatMessage[],
  refreshAgent: () => void,
): void {
  const [{ cardActionsEnded, reviewsEnded }] = useOrderState(agent.serviceGate?.orderId ?? '');
  const latestDelivery = messages.findLast(deliveredOrderIdOf);
  const latestWords = messages.findLast(({ direction }) => direction === 'to_parent');
  const signOfLife = refusesMessages(agent) && `${latestWords?.id}:${agent.walletStatus?.balance}`;
  const news = `${latestDelivery?.id}:${signOfLife}:${cardActionsEnded}:${reviewsEnded}`;

  const known = useRef(news);
  const refresh = useEffectEvent(refreshAgent);
  useEffect(() => {
    if (news !== known.current) refresh();
    known.current = news;
  }, [news]);
}
