/*
 * Supplies a listing's page with its data and its wishlist button. The listing comes from the
 * shared store when it is there and from the server otherwise.
 */
import { useState } from 'react';
import type { LoadState } from '@/core/api/loadState';
import { rethrowAs } from '@/core/api/request/errors';
import { getStoreListing } from '@/core/api/store';
import { useLoad } from '@/core/lists/useLoad';
import type { StoreListing } from '@/core/records/tokens';
import { useTranslation } from '@/i18n/i18n';
import { useStoreListingStore } from '../data/storeListingStore';
import { useWishCommands } from '../data/useWishCommands';
import { wishModeOf, type ListingOrigin } from '../kstoreRules';

const cachedListing = (id: string) => useStoreListingStore.getState().getListing(id);

async function fetchListing(id: string): Promise<StoreListing> {
  const listing = await getStoreListing(id);
  useStoreListingStore.getState().upsertListing(listing);
  return listing;
}

/** For one listing: give its view a new key for another. */
export function useKStoreDetailViewModel(listingId: string, origin: ListingOrigin, onRemoved: () => void) {
  const { t } = useTranslation('common');
  // Read once on mount, so later changes in the store do not swap the listing under the user.
  const [cached] = useState(() => cachedListing(listingId));
  const fetched = useLoad({
    key: listingId,
    gate: cached ? 'wait' : 'load',
    // Looks in the store again, since it may have been filled after the mount.
    load: async () =>
      cachedListing(listingId) ?? fetchListing(listingId).catch(rethrowAs(t('kstore.errors.loadItem'))),
  });
  const result: LoadState<StoreListing> = cached ? { kind: 'success', data: cached } : fetched.result;

  const [isRemoved, setIsRemoved] = useState(false);
  // Setting the flag turns wishMode into 'removed', which stops a second removal.
  const { add, remove, pendingId, toast } = useWishCommands(origin.agentId ?? '', () => {
    setIsRemoved(true);
    onRemoved();
  });
  const wishMode = wishModeOf(origin, isRemoved);

  return {
    result,
    retry: fetched.retry,
    wishMode,
    wishlistPending: pendingId !== null,
    toast,
    // 'off' and 'removed' match neither line, so a press does nothing then.
    pressWish: (listing: StoreListing) => {
      if (wishMode === 'add') void add(listing);
      if (wishMode === 'remove') void remove(origin.wishlistItemId?.trim() ?? '');
    },
  };
}
