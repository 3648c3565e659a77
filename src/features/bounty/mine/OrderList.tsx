import { StyleSheet } from 'react-native';
import { useTranslation } from '@/i18n/i18n';
import { ChoiceStrip } from '@/ui/buttons/ChoiceStrip';
import { TextTab } from '@/ui/buttons/TextTab';
import { PagedListView } from '@/ui/lists/PagedListView';
import { EmptyStateView } from '@/ui/states/EmptyStateView';
import { pageHorizontalPadding, Spacing } from '@/ui/tokens';
import { look } from '../task/look';
import { useBountyNavigation } from '../task/useBountyNavigation';
import { MyServiceOrderItemView } from './MyServiceOrderItemView';
import { SERVICE_STATUS_GROUPS, type BountyMine } from './useBountyMineViewModel';

/** The user's service orders under their status tabs. */
export function OrderList({ viewModel, bottomInset }: { viewModel: BountyMine; bottomInset: number }) {
  const { t } = useTranslation('bounty');
  const { openOrder } = useBountyNavigation();
  return (
    <>
      <ChoiceStrip rowStyle={[look.spread, styles.tabs]}>
        {SERVICE_STATUS_GROUPS.map((group) => (
          <TextTab
            key={group}
            label={t(`mine.statusGroups.${group}`)}
            active={group === viewModel.serviceStatusGroup}
            onPress={() => viewModel.setServiceStatusGroup(group)}
          />
        ))}
      </ChoiceStrip>
      <PagedListView
        testID="my-orders"
        list={viewModel.orders}
        keyExtractor={({ orderId }) => orderId}
        renderItem={({ item }) => (
          <MyServiceOrderItemView item={item} onPress={({ orderId }) => openOrder(orderId)} />
        )}
        gap={Spacing.lg}
        ListEmptyComponent={
          <EmptyStateView variant="noResults" title={t('mine.empty')} subtitle={t('mine.emptySubtitle')} />
        }
        contentContainerStyle={{ paddingHorizontal: pageHorizontalPadding, paddingBottom: bottomInset }}
      />
    </>
  );
}

const styles = StyleSheet.create({
  tabs: {
    flexGrow: 1,
    gap: Spacing.lg,
    paddingHorizontal: pageHorizontalPadding + Spacing.xs,
    paddingTop: Spacing.lg,
    paddingBottom: Spacing.md,
  },
});
