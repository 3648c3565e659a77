import { useEffect, useEffectEvent } from 'react';
import type { Id } from '@/core/records/shared';
import { useAgentWalletStatusStore } from '@/core/stores/agents/agentWalletStatusStore';

/** Calls back with the agent whose wallet a transfer has just changed, wherever in the app it was sent from. */
export function useOnWalletChange(onChange: (agentId: Id) => void): void {
  const tell = useEffectEvent(onChange);
  useEffect(
    () =>
      useAgentWalletStatusStore.subscribe((now, before) => {
        for (const [agentId, version] of Object.entries(now.walletRefreshVersionByAgent)) {
          if (version !== before.walletRefreshVersionByAgent[agentId]) tell(agentId);
        }
      }),
    [],
  );
}
