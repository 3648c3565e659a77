import { create } from 'zustand';
import type { AgentWalletStatus, Id } from '@/core/records/shared';

interface AgentWalletStatusStore {
  walletByAgent: Readonly<Record<Id, AgentWalletStatus>>;
  /** When an agent's version goes up, the views of its wallet reload silently. */
  walletRefreshVersionByAgent: Readonly<Record<Id, number>>;
  setWallet(agentId: Id, status: AgentWalletStatus): void;
  requestSilentRefresh(agentId: Id): void;
  clear(agentId: Id): void;
  reset(): void;
}

/** The last known wallet of each agent. Not data of the user, so a sign-out doesn't clear it. */
export const useAgentWalletStatusStore = create<AgentWalletStatusStore>()((set) => ({
  walletByAgent: {},
  walletRefreshVersionByAgent: {},

  setWallet: (agentId, status) =>
    set(({ walletByAgent }) => ({ walletByAgent: { ...walletByAgent, [agentId]: status } })),

  requestSilentRefresh: (agentId) =>
    set(({ walletRefreshVersionByAgent: versions }) => ({
      walletRefreshVersionByAgent: { ...versions, [agentId]: (versions[agentId] ?? 0) + 1 },
    })),

  clear: (agentId) =>
    set((state) => {
      const { [agentId]: wallet, ...walletByAgent } = state.walletByAgent;
      const { [agentId]: version, ...walletRefreshVersionByAgent } = state.walletRefreshVersionByAgent;
      return wallet || version !== undefined ? { walletByAgent, walletRefreshVersionByAgent } : state;
    }),

  reset: () => set({ walletByAgent: {}, walletRefreshVersionByAgent: {} }),
}));

export const useAgentWalletStatus = (agentId: Id | null | undefined): AgentWalletStatus | undefined =>
  useAgentWalletStatusStore((state) => (agentId ? state.walletByAgent[agentId] : undefined));
