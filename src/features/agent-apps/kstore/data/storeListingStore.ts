/*
 * Caches listings by id in a zustand store. Each write puts a changed copy of the Map in place of
 * the old one, so that subscribers see a new reference.
 */
import { create } from 'zustand';
import type { Id } from '@/core/records/shared';
import type { StoreListing } from '@/core/records/tokens';

interface StoreListingStore {
  listingsById: ReadonlyMap<Id, StoreListing>;
  upsertListing(listing: StoreListing): void;
  upsertListings(listings: readonly StoreListing[]): void;
  getListing(id: Id): StoreListing | null;
}

/** Every listing that a list has shown, so that its page opens without a request. */
export const useStoreListingStore = create<StoreListingStore>()((set, get) => ({
  listingsById: new Map(),

  upsertListing: (listing) => get().upsertListings([listing]),

  upsertListings(listings) {
    // An empty page would otherwise swap the Map and notify subscribers for nothing.
    if (listings.length === 0) return;
    const listingsById = new Map(get().listingsById);
    // A later listing with the same id replaces the earlier one whole.
    for (const listing of listings) listingsById.set(listing.id, listing);
    set({ listingsById });
  },

  getListing: (id) => get().listingsById.get(id) ?? null,
}));
