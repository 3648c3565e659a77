/*
 * Shows the bounties of the marketplace as one paged column under their filters. A single view
 * model serves both the filter frame and the list, so they work on the same state. Pressing an
 * item opens the task, and the optional actor handler is handed down to the items unchanged.
 */
import { useTranslation } from '@/i18n/i18n';
import { HOLDS_ROWS } from '@/platform/scrolling/flashList';
import { PagedListView } from '@/ui/lists/PagedListView';
import { EmptyStateView } from '@/ui/states/EmptyStateView';
import { TAB_BAR_HEIGHT, useTabBarSpace } from '@/ui/tabBar';
import { Spacing } from '@/ui/tokens';
import { BountyMarketplaceItemView } from '../marketplace/BountyMarketplaceItemView';
import { FilteredTasks } from '../marketplace/FilteredTasks';
import { useBountyMarketplaceTasksViewModel } from '../marketplace/useBountyMarketplaceTasksViewModel';
import type { ActorPress } from '../task/ActorChip';
import { useBountyNavigation } from '../task/useBountyNavigation';

/** All bounties with their filters; fills its parent. By default an actor's row opens the task. */
export function BountyListTab({ onActorPress }: { onActorPress?: ActorPress }) {
  const { t } = useTranslation('bounty');
  const model = useBountyMarketplaceTasksViewModel('bounty');
  const { openTask } = useBountyNavigation();
  // Kept free below the last item, so that it can be scrolled clear of what covers the list's end:
  // the tab bar's space, a gap and one more bar height.
  const paddingBottom = useTabBarSpace() + Spacing.xl + TAB_BAR_HEIGHT;
  return (
    <FilteredTasks model={model}>
      <PagedListView
        testID="bounty-list"
        list={model.list}
        keyExtractor={({ id }) => id}
        renderItem={({ item }) => (
          <BountyMarketplaceItemView task={item} onPress={openTask} onActorPress={onActorPress} />
        )}
        gap={14}
        maintainVisibleContentPosition={HOLDS_ROWS}
        ListEmptyComponent={
          <EmptyStateView variant="noResults" title={t('list.empty')} subtitle={t('list.emptySubtitle')} />
        }
        contentContainerStyle={{ paddingHorizontal: Spacing.lg, paddingBottom }}
      />
    </FilteredTasks>
  );
}
