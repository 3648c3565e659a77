import { createKeptState } from '@/core/session/keptState';

const useKeptReason = createKeptState({ text: '' });

/** What the user has written against an order's delivery. It is kept, as the request may fail after the page closed. */
export function useTypedReason(orderId: string) {
  const [{ text }, change] = useKeptReason(orderId);
  return [text, (typed: string) => change({ text: typed })] as const;
}
