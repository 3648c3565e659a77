import type { HomeAgent } from '@/core/records/home';
import { useAgentDesktopHomeStore } from '@/core/stores/agents/agentDesktopHomeStore';
import { useAgentWalletStatusStore } from '@/core/stores/agents/agentWalletStatusStore';

/** Stores an agent's wallet and desktop for every screen that shows them. */
export function rememberAgent({ id, walletStatus, desktopHome, canUseDesktopLayout }: HomeAgent): void {
  useAgentWalletStatusStore.getState().setWallet(id, walletStatus);
  useAgentDesktopHomeStore
    .getState()
    .remember({ agentId: id, desktopHome, canUseDesktopLayout: canUseDesktopLayout === true });
}
