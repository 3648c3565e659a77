/*
 * Sends additions and removals of wishes to the server and then mirrors them in the shared stores.
 * The plain functions do the write and the store update; the hook wraps them as commands and words
 * their outcome. followThrough stands between the two, so that an outcome that comes after the
 * screen has gone is still told.
 */
import { failureText } from '@/core/api/request/errors';
import { writeOnce } from '@/core/api/request/writeOnce';
import { addStoreWishlistItem, deleteStoreWishlistItems, listStoreWishlist } from '@/core/api/store';
import { useCommand, useLane } from '@/core/commands/commands';
import { listPage } from '@/core/lists/pages';
import type { Id } from '@/core/records/shared';
import type { StoreListing } from '@/core/records/tokens';
import { useTranslation } from '@/i18n/i18n';
import { useFollowThrough } from '@/navigation/useFollowThrough';
import { useToast } from '@/ui/useToast';
import { useStoreListingStore } from './storeListingStore';
import { useStoreWishlistStore } from './storeWishlistStore';

async function addWish(agentId: Id, listingId: Id): Promise<void> {
  const item = await addStoreWishlistItem({ agentId, listingId });
  // The wish has been made even if the answer is empty; the next load of the wishlist brings it.
  if (!item) return;
  useStoreListingStore.getState().upsertListing(item.listing);
  useStoreWishlistStore.getState().upsertWishlistItem(agentId, item);
}

/**
 * Walks the wishlist page by page until it meets the entry or runs out of pages, so an entry that
 * is gone costs a request for every page.
 */
async function isWished(agentId: Id, wishlistItemId: Id, from: string | null = null): Promise<boolean> {
  const { data, meta } = await listStoreWishlist({ agentId, cursor: from });
  const { items, next } = listPage(data, meta);
  if (items.some(({ id }) => id === wishlistItemId)) return true;
  // A cursor equal to the one just sent would ask for the same page for ever, so it ends the walk.
  return next !== null && next !== from && isWished(agentId, wishlistItemId, next);
}

async function removeWish(agentId: Id, wishlistItemId: Id): Promise<void> {
  await writeOnce<unknown>({
    key: ['wishRemoval', wishlistItemId],
    send: () => deleteStoreWishlistItems({ wishlistItemIds: [wishlistItemId] }),
    // While the entry is still listed, find must give undefined, not false: listed gives false ||
    // undefined, so undefined, and gone gives true.
    find: async () => !(await isWished(agentId, wishlistItemId)) || undefined,
  });
  // Reached only once the removal is confirmed, by an answer or by the lookup. If writeOnce
  // throws, the row stays.
  useStoreWishlistStore.getState().removeWishlistItems([wishlistItemId]);
}

/** Makes and removes wishes, one at a time. Nothing changes until the server has agreed; a toast tells the outcome. */
export function useWishCommands(agentId: string, onRemoved?: () => void) {
  const { t } = useTranslation('common');
  const { followThrough } = useFollowThrough();
  const { toast, showToast } = useToast();
  // Both commands run in this one lane, so an addition and a removal can't overlap.
  const lane = useLane();

  const add = useCommand(
    async ({ id }: StoreListing) => {
      if (!agentId) return showToast(t('kstore.toasts.missingAgent'));
      await followThrough(addWish(agentId, id), t('kstore.errors.addWishlist')).then(
        () => showToast(t('kstore.toasts.addedToWishlist')),
        (error: unknown) => showToast(failureText(error, t('kstore.errors.addWishlist'))),
      );
    },
    { lane, key: ({ id }) => id },
  );

  const remove = useCommand(
    (wishlistItemId: Id) =>
      followThrough(removeWish(agentId, wishlistItemId), t('kstore.errors.removeWishlist')).then(
        () => {
          showToast(t('kstore.toasts.removedFromWishlist'));
          onRemoved?.();
        },
        (error: unknown) => showToast(failureText(error, t('kstore.errors.removeWishlist'))),
      ),
    { lane, key: (id) => id },
  );

  /** Of the listing being added, or of the entry being removed. */
  const [pendingId = null] = lane.running;
  return { add, remove, pendingId, toast };
}
