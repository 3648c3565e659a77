import { useRouter } from 'expo-router';
import { useTranslation } from '@/i18n/i18n';
import { buildBountyOrderPath } from '@/navigation/paths';
import { PagedListView } from '@/ui/lists/PagedListView';
import { EmptyStateView } from '@/ui/states/EmptyStateView';
import { pageHorizontalPadding, Spacing } from '@/ui/tokens';
import { ARCHIVE_END_THRESHOLD } from '../archive/archiveRules';
import { OrderRow } from '../archive/OrderRow';
import { useAgentOrders } from '../archive/useAgentOrders';

interface OrderArchiveViewProps {
  /** While missing, the view shows its loading state. */
  agentId: string | null | undefined;
  /** How much of the list's end is covered, such as by the tab bar. */
  bottomInset?: number;
}

/** The orders between the user and one agent; fills its parent. */
export function OrderArchiveView({ agentId, bottomInset = 0 }: OrderArchiveViewProps) {
  const { t } = useTranslation('chat');
  const router = useRouter();
  const list = useAgentOrders(agentId);
  return (
    <PagedListView
      testID="order-archive"
      list={list}
      keyExtractor={({ id }) => id}
      renderItem={({ item }) => (
        <OrderRow item={item} onPress={() => router.navigate(buildBountyOrderPath(item.id))} />
      )}
      onEndReachedThreshold={ARCHIVE_END_THRESHOLD}
      ListEmptyComponent={<EmptyStateView title={t('chat.archive.placeholder.orders')} />}
      contentContainerStyle={{
        paddingHorizontal: pageHorizontalPadding,
        paddingBottom: bottomInset + Spacing.lg,
      }}
    />
  );
}
