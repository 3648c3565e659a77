/*
 * Shows the user's wishes of one agent as rows that can be opened or swiped away. The view model
 * supplies the rows, the delete command and the id of the entry being removed. While that id is
 * set every row is locked, but only the row it belongs to shows as pending.
 */
import { useRouter } from 'expo-router';
import { useTranslation } from '@/i18n/i18n';
import { buildKStoreListingPath } from '@/navigation/paths';
import { AgentAppEmptyState } from '../../frame/AgentAppEmptyState';
import type { TabContentProps } from '../../frame/TabbedApp';
import { GiftList } from './GiftList';
import { KStoreWishlistItemView } from './KStoreWishlistItemView';
import { useKStoreWishlistViewModel } from './useKStoreWishlistViewModel';

export function KStoreWishlistTab({ agentId, bottomInset }: TabContentProps) {
  const { t } = useTranslation('common');
  const router = useRouter();
  const { list, deleteWishlistItem, deletingWishlistItemId, toast } = useKStoreWishlistViewModel(agentId);
  // Two ids meet in each row: the path is built from the listing's id and carries the entry's id
  // along, while the key and the deletion go by the entry's id.
  return (
    <>
      <GiftList
        testID="kstore-wishlist"
        list={list}
        bottomInset={bottomInset}
        keyExtractor={({ id }) => id}
        renderItem={({ item }) => (
          <KStoreWishlistItemView
            listing={item.listing}
            status={item.giftOrderStatus}
            onPress={({ id }) =>
              router.navigate(buildKStoreListingPath(id, { agentId, wishlistItemId: item.id }))
            }
            onDelete={() => void deleteWishlistItem(item)}
            deleteDisabled={deletingWishlistItemId !== null}
            deletePending={deletingWishlistItemId === item.id}
          />
        )}
        ListEmptyComponent={
          <AgentAppEmptyState
            title={t('kstore.empty.wishlistTitle')}
            subtitle={t('kstore.empty.wishlistSubtitle')}
          />
        }
      />
      {toast}
    </>
  );
}
