/*
 * Shows the services of the marketplace in two masonry columns under their filters. A single view
 * model, asked for services, feeds both the filter frame and the list. Pressing an item opens the
 * task, and the optional provider handler is handed down to the items unchanged.
 */
import { StyleSheet, View } from 'react-native';
import { useTranslation } from '@/i18n/i18n';
import { PagedListView } from '@/ui/lists/PagedListView';
import { EmptyStateView } from '@/ui/states/EmptyStateView';
import { useTabBarSpace } from '@/ui/tabBar';
import { Spacing } from '@/ui/tokens';
import { FilteredTasks } from '../marketplace/FilteredTasks';
import { ServiceMarketplaceItemView } from '../marketplace/ServiceMarketplaceItemView';
import { useBountyMarketplaceTasksViewModel } from '../marketplace/useBountyMarketplaceTasksViewModel';
import type { ActorPress } from '../task/ActorChip';
import { useBountyNavigation } from '../task/useBountyNavigation';

/** All services with their filters; fills its parent. By default a provider's row opens the task. */
export function BountyServiceTab({ onProviderPress }: { onProviderPress?: ActorPress }) {
  const { t } = useTranslation('bounty');
  const model = useBountyMarketplaceTasksViewModel('service');
  const { openTask } = useBountyNavigation();
  // Keeps the end of the list clear of the tab bar, with a gap on top of that.
  const paddingBottom = useTabBarSpace() + Spacing.xl;
  return (
    <FilteredTasks model={model}>
      <PagedListView
        masonry
        numColumns={2}
        testID="service-list"
        list={model.list}
        keyExtractor={({ id }) => id}
        renderItem={({ item }) => (
          <View style={styles.cell}>
            <ServiceMarketplaceItemView task={item} onPress={openTask} onProviderPress={onProviderPress} />
          </View>
        )}
        ListEmptyComponent={
          <View style={styles.empty}>
            <EmptyStateView
              variant="noResults"
              title={t('marketplace.service.empty')}
              subtitle={t('marketplace.service.emptySubtitle')}
            />
          </View>
        }
        contentContainerStyle={{ paddingHorizontal: Spacing.md, paddingBottom }}
      />
    </FilteredTasks>
  );
}

/**
 * The cells make the gutters themselves, as the list is given no gap. Two neighbours stand 2 ×
 * `Spacing.xs` apart, and the outer edge is the list's `Spacing.md` plus one `Spacing.xs`.
 */
const styles = StyleSheet.create({
  cell: { paddingHorizontal: Spacing.xs, paddingBottom: Spacing.sm },
  // In a column, the empty view's `flex: 1` would collapse to no height.
  empty: { flexDirection: 'row', paddingVertical: 96 },
});
