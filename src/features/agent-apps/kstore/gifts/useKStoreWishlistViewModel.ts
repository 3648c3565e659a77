/*
 * Joins the pager, the shared wishlist store and the wish commands for the tab. The pager drives
 * the requests, each page is written to the store as it arrives, and the store's rows take the
 * place of the pager's own in what is returned.
 */
import { map } from '@/core/api/loadState';
import { listStoreWishlist } from '@/core/api/store';
import { usePagedList } from '@/core/lists/usePagedList';
import type { StoreWishlistItem } from '@/core/records/tokens';
import { useTranslation } from '@/i18n/i18n';
import { loadStorePage, STORE_PAGE_SIZE } from '../data/loadStorePage';
import { useStoreWishlistStore } from '../data/storeWishlistStore';
import { useWishCommands } from '../data/useWishCommands';

/** The pages go into the shared store and the rows come from there, so that they follow what other screens do. */
export function useKStoreWishlistViewModel(agentId: string) {
  const { t } = useTranslation('common');
  const { remove, pendingId, toast } = useWishCommands(agentId);
  // For an agent without entries the getter gives one shared empty array; a new one on each call
  // would look like a change and could render in a loop.
  const items = useStoreWishlistStore((store) => store.getWishlistItems(agentId));
  const pages = usePagedList({
    key: agentId,
    gate: agentId ? 'load' : 'empty',
    load: ({ cursor }) =>
      loadStorePage(
        listStoreWishlist({ agentId, cursor, hasGiftOrder: false, limit: STORE_PAGE_SIZE }),
        ({ listing }) => listing,
        t('kstore.errors.loadWishlist'),
      ),
    idOf: ({ id }) => id,
    onPage: (page, mode) => {
      const { getWishlistItems, setWishlistItems } = useStoreWishlistStore.getState();
      // A further page is joined to what the store holds at this moment, so changes made during
      // the request are kept. Other modes replace the rows.
      setWishlistItems(agentId, mode === 'more' ? [...getWishlistItems(agentId), ...page.items] : page.items);
    },
  });
  return {
    list: { ...pages, items, result: map(pages.result, () => items) },
    deleteWishlistItem: ({ id }: StoreWishlistItem) => remove(id),
    deletingWishlistItemId: pendingId,
    toast,
  };
}
