/*
 * Remembers the last desktop of each agent in memory, so that an item can be found by its id
 * without loading the desktop again. `remember` replaces or deletes one agent's entry and leaves
 * the others as they are. `findItem` reads the current state when called and hands the search to
 * `findAgentDesktopItem`, which also works on a desktop that isn't stored.
 */
import { create } from 'zustand';
import type { AgentDesktopHome, AgentDesktopItem } from '@/core/records/home';
import type { Id } from '@/core/records/shared';

interface RememberedDesktop {
  desktopHome: AgentDesktopHome;
  /** Absent until an agent record has contained it. */
  canUseDesktopLayout?: boolean;
}

interface AgentDesktopHomeStore {
  byAgentId: Readonly<Record<Id, RememberedDesktop>>;
  /** Stores the agent's desktop. If it is missing or belongs to another agent, the stored one is deleted. */
  remember(desktop: {
    agentId: Id;
    desktopHome: AgentDesktopHome | null | undefined;
    canUseDesktopLayout?: boolean;
  }): void;
  findItem(agentId: Id | null | undefined, itemId: string): AgentDesktopItem | undefined;
  reset(): void;
}

/** The last known desktop of each agent. */
export const useAgentDesktopHomeStore = create<AgentDesktopHomeStore>()((set, get) => ({
  byAgentId: {},

  remember: ({ agentId, desktopHome, canUseDesktopLayout }) =>
    set((state) => {
      const { [agentId]: former, ...others } = state.byAgentId;
      // A missing desktop has no `agentId`, so it fails this check too. Returning the same state
      // when nothing was stored spares subscribers an update.
      if (desktopHome?.agentId !== agentId) return former ? { byAgentId: others } : state;
      // A caller that doesn't know the flag keeps the former one; an explicit false replaces it.
      const canUse = canUseDesktopLayout ?? former?.canUseDesktopLayout;
      const desktop = { desktopHome, ...(canUse !== undefined && { canUseDesktopLayout: canUse }) };
      return { byAgentId: { ...others, [agentId]: desktop } };
    }),

  findItem: (agentId, itemId) =>
    agentId ? findAgentDesktopItem(get().byAgentId[agentId]?.desktopHome, itemId) : undefined,

  reset: () => set({ byAgentId: {} }),
}));

export function findAgentDesktopItem(
  home: AgentDesktopHome | null | undefined,
  itemId: string,
): AgentDesktopItem | undefined {
  if (!home || !itemId) return undefined;
  const { widgetItems, fullscreenWidgetItems = [], recentItems, appItems, dockItems = [] } = home;
  // If an id occurs in several lists, the first in this order wins.
  return [widgetItems, fullscreenWidgetItems, recentItems, appItems, dockItems]
    .flat()
    .find(({ id }) => id === itemId);
}
