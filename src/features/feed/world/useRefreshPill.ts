import { useIsFocused } from 'expo-router';
import { useEffect, useRef, useState } from 'react';
import { MINUTE_MS } from '@/core/format/time';
import type { RecommendedAgentRoom } from '@/core/records/rooms';
import type { Url } from '@/core/records/shared';
import { useRecommendedAgentRooms } from '../rooms/useRecommendedAgentRooms';

const ENABLED_AFTER_MS = 5 * MINUTE_MS;

/** Exactly `count` entries; null where the rooms have too few pictures. */
export function pickRandomAgentAvatars(
  rooms: readonly RecommendedAgentRoom[],
  count: number,
): (Url | null)[] {
  const urls = rooms.flatMap(({ agent }) => agent.avatarUrl?.trim() || []);
  return Array.from(
    { length: count },
    () => urls.splice(Math.floor(Math.random() * urls.length), 1)[0] ?? null,
  );
}

/** The pill offers something new once the user has spent five minutes on the screen, in however many visits. */
export function useRefreshPill() {
  const isFocused = useIsFocused();
  const [isEnabled, setEnabled] = useState(false);
  const spentMs = useRef(0);

  useEffect(() => {
    if (!isFocused || isEnabled) return undefined;
    const focusedAt = Date.now();
    const timer = setTimeout(() => setEnabled(true), Math.max(0, ENABLED_AFTER_MS - spentMs.current));
    return () => {
      clearTimeout(timer);
      spentMs.current += Date.now() - focusedAt;
    };
  }, [isFocused, isEnabled]);

  // The faces are drawn by chance, once for each list of rooms.
  const { items: rooms } = useRecommendedAgentRooms({ limit: 15, enabled: isEnabled });
  const pick = () => ({ rooms, avatarUrls: pickRandomAgentAvatars(rooms, 3) });
  const [picked, setPicked] = useState(pick);
  if (picked.rooms !== rooms) setPicked(pick());

  return { isEnabled, avatarUrls: picked.avatarUrls };
}
