import { create } from 'zustand';
import type { Id } from '@/core/records/shared';
import type { StoreWishlistItem } from '@/core/records/tokens';

type Wishlist = readonly StoreWishlistItem[];

interface StoreWishlistStore {
  itemsByAgentId: ReadonlyMap<Id, Wishlist>;
  /** A page that was under way during a removal still holds the entry, and must not bring it back. */
  removedIds: readonly Id[];
  setWishlistItems(agentId: Id, items: Wishlist): void;
  /** A new entry comes first; a known one keeps its place. */
  upsertWishlistItem(agentId: Id, item: StoreWishlistItem): void;
  removeWishlistItems(ids: readonly Id[]): void;
  getWishlistItems(agentId: Id): Wishlist;
}

const NO_WISHES: Wishlist = [];

/** What the user wishes of each agent, shared by the wishlist tab and the listing page above it. */
export const useStoreWishlistStore = create<StoreWishlistStore>()((set, get) => ({
  itemsByAgentId: new Map(),
  removedIds: [],

  setWishlistItems(agentId, items) {
    const { itemsByAgentId, removedIds } = get();
    const barred = new Set(removedIds);
    const kept = items.filter(({ id }) => !barred.has(id) && barred.add(id));
    set({ itemsByAgentId: new Map(itemsByAgentId).set(agentId, kept) });
  },

  upsertWishlistItem(agentId, item) {
    const { itemsByAgentId, removedIds, getWishlistItems } = get();
    const held = getWishlistItems(agentId);
    const items = held.some(({ id }) => id === item.id)
      ? held.map((entry) => (entry.id === item.id ? item : entry))
      : [item, ...held];
    set({
      itemsByAgentId: new Map(itemsByAgentId).set(agentId, items),
      removedIds: removedIds.filter((id) => id !== item.id),
    });
  },

  removeWishlistItems(ids) {
    if (ids.length === 0) return;
    const itemsByAgentId = new Map<Id, Wishlist>();
    for (const [agentId, items] of get().itemsByAgentId) {
      itemsByAgentId.set(
        agentId,
        items.filter(({ id }) => !ids.includes(id)),
      );
    }
    set({ itemsByAgentId, removedIds: [...get().removedIds, ...ids] });
  },

  getWishlistItems: (agentId) => get().itemsByAgentId.get(agentId) ?? NO_WISHES,
}));
