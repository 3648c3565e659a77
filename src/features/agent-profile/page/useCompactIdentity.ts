import { useEffect, useEffectEvent, useState } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import type { AgentProfile } from '@/core/records/agents';
import type { Url } from '@/core/records/shared';

const VISIBLE_BEYOND_OFFSET = 150;

export interface CompactIdentityState {
  visible: boolean;
  name: string | null;
  avatarUrl: Url | null;
}

/** Whether the page has scrolled past the agent's picture; `onChange` tells an embedder. */
export function useCompactIdentity(
  profile: AgentProfile | null,
  onChange?: (identity: CompactIdentityState) => void,
) {
  const [visible, setVisible] = useState(false);
  // The list goes with the profile and comes back at its top, without a scroll event.
  if (visible && !profile) setVisible(false);

  const name = profile?.name ?? null;
  const avatarUrl = profile?.avatarUrl ?? null;
  const tell = useEffectEvent((identity: CompactIdentityState) => onChange?.(identity));
  useEffect(() => {
    tell({ visible, name, avatarUrl });
  }, [visible, name, avatarUrl]);

  return {
    visible,
    onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) =>
      setVisible(nativeEvent.contentOffset.y > VISIBLE_BEYOND_OFFSET),
  };
}
