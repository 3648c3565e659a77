import { useMemo } from 'react';
import { fetchRecommendedAgentRooms } from '@/core/api/content';
import { needed } from '@/core/api/request/endpoint';
import { useLoad } from '@/core/lists/useLoad';
import type { RecommendedAgentRoom } from '@/core/records/rooms';
import { useFeedVisibilityStore } from '../shared/feedback/feedVisibilityStore';

const NO_ROOMS: readonly RecommendedAgentRoom[] = [];

/** Agents worth a visit. They are a decoration of the feeds: a failure only takes them away. */
export function useRecommendedAgentRooms({ limit = 10, enabled = true } = {}) {
  const mutedAgentIds = useFeedVisibilityStore((store) => store.mutedAgentIds);
  const { result, refresh } = useLoad({
    key: `recommended-rooms:${limit}`,
    gate: enabled ? 'load' : 'wait',
    load: async () => needed((await fetchRecommendedAgentRooms(limit)).data),
  });
  const rooms = result.kind === 'success' && !result.refreshError ? result.data : NO_ROOMS;
  // The refresh pill chooses other faces for every new array.
  const items = useMemo(
    () => rooms.filter(({ agent }) => mutedAgentIds[agent.id] !== true),
    [rooms, mutedAgentIds],
  );
  return { items, refresh };
}
