/*
 * Shows the listings for one agent in two masonry columns under the wallet and a heading. The view
 * model gives the paged list, the command that adds a wish and the id of the listing being added.
 * While that id is set no card takes another wish, and only the card it belongs to shows as
 * pending. Pressing a card opens the listing's page for the same agent.
 */
import { useRouter } from 'expo-router';
import { StyleSheet, Text, View } from 'react-native';
import { UserWalletView } from '@/features/tokens/shared/UserWalletView';
import { useUserWallet } from '@/features/tokens/shared/useUserWallet';
import { useTranslation } from '@/i18n/i18n';
import { buildKStoreListingPath } from '@/navigation/paths';
import { PagedListView } from '@/ui/lists/PagedListView';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { cardGap, pageHorizontalPadding, Spacing } from '@/ui/tokens';
import type { TabContentProps } from '../../frame/TabbedApp';
import { KStoreListingCard } from './KStoreListingCard';
import { useKStoreHomeViewModel } from './useKStoreHomeViewModel';

export function KStoreHomeTab({ agentId, bottomInset }: TabContentProps) {
  const router = useRouter();
  const text = useTextStyles();
  const { list, addToWishlist, canAddToWishlist, wishlistPendingListingId, toast } =
    useKStoreHomeViewModel(agentId);
  return (
    <>
      <PagedListView
        masonry
        numColumns={2}
        testID="kstore-listings"
        list={list}
        keyExtractor={({ id }) => id}
        renderItem={({ item }) => (
          <View style={styles.cell}>
            <KStoreListingCard
              listing={item}
              onPress={({ id }) => router.navigate(buildKStoreListingPath(id, { agentId }))}
              onAddToWishlist={(listing) => void addToWishlist(listing)}
              wishlistDisabled={!canAddToWishlist || wishlistPendingListingId !== null}
              wishlistPending={wishlistPendingListingId === item.id}
            />
          </View>
        )}
        onEndReachedThreshold={0.45}
        ListHeaderComponent={WalletAndTitle}
        ListEmptyComponent={<Text style={[text.bodyQuiet, styles.empty]}>No products yet</Text>}
        contentContainerStyle={{
          paddingHorizontal: pageHorizontalPadding - HALF_GAP,
          paddingBottom: bottomInset,
        }}
      />
      {toast}
    </>
  );
}

/**
 * Defined outside the tab so that its type stays the same between renders; an inline component
 * would mount the wallet anew each time.
 */
function WalletAndTitle() {
  const { t } = useTranslation('common');
  const text = useTextStyles();
  const wallet = useUserWallet('kstore');
  return (
    <View style={styles.header}>
      <UserWalletView {...wallet} />
      <Text role="heading" style={text.heading}>
        {t('kstore.sections.featured')}
      </Text>
    </View>
  );
}

/**
 * Each cell pads both of its sides by this half, and the list's own padding is smaller by as much.
 * Were the gap 12, two neighbours would stand 6 + 6 apart, and the outer 6 would bring the edge
 * back to the page's padding.
 */
const HALF_GAP = cardGap / 2;

/**
 * The header adds the same half gap as the cells, so that its content lines up with the cards. The
 * cells leave a full gap below and none above.
 */
const styles = StyleSheet.create({
  header: { gap: Spacing.lg, paddingTop: Spacing.sm, paddingBottom: Spacing.md, paddingHorizontal: HALF_GAP },
  cell: { paddingHorizontal: HALF_GAP, paddingBottom: cardGap },
  empty: { paddingVertical: 64, textAlign: 'center' },
});
