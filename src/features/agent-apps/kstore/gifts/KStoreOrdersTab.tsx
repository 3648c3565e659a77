/*
 * Shows the gift orders of one agent under a strip of filters. The view model holds both the
 * filter and the list: pressing a pill sets the filter, which changes the list's key and so what
 * is loaded. The rows use the same view as the wishlist but pass no onDelete, so they can't be
 * swiped. Pressing a row opens its listing with the wishlist action disabled.
 */
import { useRouter } from 'expo-router';
import { useTranslation } from '@/i18n/i18n';
import { buildKStoreListingPath } from '@/navigation/paths';
import { ChoicePill } from '@/ui/buttons/ChoicePill';
import { ChoiceStrip } from '../../../../ui/buttons/ChoiceStrip';
import { AgentAppEmptyState } from '../../frame/AgentAppEmptyState';
import type { TabContentProps } from '../../frame/TabbedApp';
import { GIFT_STAGES } from '../kstoreRules';
import { GiftList } from './GiftList';
import { KStoreWishlistItemView } from './KStoreWishlistItemView';
import { useKStoreOrdersViewModel } from './useKStoreOrdersViewModel';

/**
 * The pills appear in this order, with the choice that is no stage put before the stages. The
 * const assertion keeps the keys literal, which lets them pass as filters and as translation keys.
 */
const FILTERS = [{ key: 'all', labelKey: 'kstore.filters.all' }, ...GIFT_STAGES] as const;

export function KStoreOrdersTab({ agentId, bottomInset }: TabContentProps) {
  const { t } = useTranslation('common');
  const router = useRouter();
  const { list, filter, setFilter } = useKStoreOrdersViewModel(agentId);
  return (
    <>
      <ChoiceStrip>
        {FILTERS.map(({ key, labelKey }) => (
          <ChoicePill
            key={key}
            label={t(labelKey)}
            selected={key === filter}
            onPress={() => setFilter(key)}
          />
        ))}
      </ChoiceStrip>
      <GiftList
        testID="kstore-orders"
        list={list}
        bottomInset={bottomInset}
        keyExtractor={({ order }) => order.id}
        renderItem={({ item }) => (
          <KStoreWishlistItemView
            listing={item.listing}
            status={item.order.status}
            onPress={({ id }) =>
              router.navigate(buildKStoreListingPath(id, { agentId, wishlistAction: 'disabled' }))
            }
          />
        )}
        ListEmptyComponent={
          <AgentAppEmptyState
            title={t('kstore.empty.ordersTitle')}
            subtitle={t('kstore.empty.ordersSubtitle')}
          />
        }
      />
    </>
  );
}
