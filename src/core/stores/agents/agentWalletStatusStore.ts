import { create } from 'zustand';
import type { AgentWalletStatus, Id } from '@/core/records/shared';

interface AgentWalletStatusStore {
  walletByAgent: Readonly<Record<Id, AgentWalletStatus>>;
  /** A rise asks the views of that agent's wallet to reload quietly. */
  walletRefreshVersionByAgent: Readonly<Record<Id, number>>;
  setWallet(agentId: Id, status: AgentWalletStatus): void;
  requestSilentRefresh(agentId: Id): void;
  clear(agentId: Id): void;
  reset(): void;
}

/** The last known wallet of each agent. It tells of the agents, not of the user, and outlives a sign-out. */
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
