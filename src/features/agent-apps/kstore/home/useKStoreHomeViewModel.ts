/*
 * Feeds the store's home page with a paged list of listings, the command that adds a wish, its
 * toast and the id of the listing whose wish is pending. Each page load runs a balance check
 * beside the listings request and waits for both.
 */
import { loadOwnProfile } from '@/core/api/ownProfile';
import { listStoreListings } from '@/core/api/store';
import { usePagedList, type LoadMode } from '@/core/lists/usePagedList';
import { useUserProfileStore } from '@/core/stores/userProfileStore';
import { useTranslation } from '@/i18n/i18n';
import { loadStorePage, STORE_PAGE_SIZE } from '../data/loadStorePage';
import { useWishCommands } from '../data/useWishCommands';

/** The wallet card above the listings shows with them, and is pulled with them. The store opens without it too. */
async function loadBalance(mode: LoadMode): Promise<void> {
  // A refresh reloads the profile each time, the initial load only when the store holds none, and
  // other modes skip it.
  const isDue = mode === 'refresh' || (mode === 'initial' && !useUserProfileStore.getState().profile);
  if (isDue) await loadOwnProfile().catch(() => undefined);
}

export function useKStoreHomeViewModel(agentId: string) {
  const { t } = useTranslation('common');
  const { add, pendingId, toast } = useWishCommands(agentId);
  const list = usePagedList({
    key: 'listings',
    load: async ({ cursor, mode }) => {
      const request = listStoreListings({ cursor, limit: STORE_PAGE_SIZE });
      // loadBalance swallows a failed profile load, so that failure cannot cost the user the
      // listings.
      const [page] = await Promise.all([
        loadStorePage(request, (listing) => listing, t('kstore.errors.loadStore')),
        loadBalance(mode),
      ]);
      return page;
    },
    idOf: ({ id }) => id,
  });
  return {
    list,
    addToWishlist: add,
    canAddToWishlist: agentId !== '',
    wishlistPendingListingId: pendingId,
    toast,
  };
}
