import type { AgentDesktopHome, AgentDesktopItem } from '@/core/records/home';

/** Nothing on the desktop opens anything itself: every item is handed over, a locked one too. */
export type OnItemClicked = (item: AgentDesktopItem) => void;

export const isAppleStyle = (home: AgentDesktopHome | null): boolean =>
  (home?.uiStyle ?? 'apple') === 'apple';

export const isLocked = ({ deeplink }: AgentDesktopItem): boolean => deeplink === null;

export type ItemBadge = { kind: 'dot' } | { kind: 'count'; count: number };

export function badgeOf(item: AgentDesktopItem): ItemBadge | null {
  const count = item.badgeCount ?? 0;
  if (isLocked(item) || count <= 0) return null;
  if (item.badgeType === 'dot') return { kind: 'dot' };
  return item.badgeType === 'count' ? { kind: 'count', count } : null;
}

/** Links can't name what stands only in the dock or in a fullscreen slot. */
export const findLinkedItem = (home: AgentDesktopHome, itemId: string): AgentDesktopItem | undefined =>
  [...home.widgetItems, ...home.recentItems, ...home.appItems].find(({ id }) => id === itemId);
