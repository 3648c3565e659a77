/*
 * Draws a follow list that starts folded to a few rows and opens in full at the press of a button.
 * The parent owns the items, the refresh and loading flags and the fetching; the only state here
 * is whether the list is open. Items are told apart by isAgentItem and go to an agent row or a
 * user row, which report presses through the callbacks.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import type { Id, UserId } from '@/core/records/shared';
import { useTranslation } from '@/i18n/i18n';
import type { FollowRelation } from '@/navigation/paths';
import { PillButton } from '@/ui/buttons/PillButton';
import { PagedRows } from '@/ui/lists/PagedRows';
import { NotFoundView } from '@/ui/states/NotFoundView';
import { Spacing } from '@/ui/tokens';
import { FollowListAgentRow, FollowListUserRow } from './FollowListRows';
import { followItemId, isAgentItem, type FollowListData } from './followListRules';

const COLLAPSED_ROWS = 6;

interface FollowListContentViewProps {
  data: FollowListData;
  relation: FollowRelation;
  refreshing: boolean;
  loadingMore: boolean;
  bottomInset: number;
  onRefresh: () => void;
  onLoadMore: () => void;
  onPressAgent: (agentId: Id) => void;
  onPressUser: (userId: UserId) => void;
  /** Learns why a follow was refused. */
  onError?: (message: string) => void;
}

/** The rows of a follow list: the first few, and after "Show all" page after page. */
export function FollowListContentView(props: FollowListContentViewProps) {
  const { data, relation, refreshing, loadingMore, bottomInset } = props;
  const { onRefresh, onLoadMore, onPressAgent, onPressUser, onError } = props;
  const { t } = useTranslation('common');
  // Set to true by the button and not set back while the view stays mounted. Until then PagedRows
  // gets no onLoadMore, so the end of the short list doesn't set off loading of rows that would
  // stay hidden.
  const [isExpanded, setIsExpanded] = useState(false);
  const { items } = data;
  // The button shows only when it has something to reveal. Six items all stand without it; of
  // seven, six are drawn and the button brings the last.
  const hidesRows = !isExpanded && items.length > COLLAPSED_ROWS;

  return (
    <PagedRows
      testID="follow-list"
      data={hidesRows ? items.slice(0, COLLAPSED_ROWS) : items}
      keyExtractor={followItemId}
      renderItem={({ item }) =>
        isAgentItem(item) ? (
          <FollowListAgentRow item={item} onPressAgent={onPressAgent} onError={onError} />
        ) : (
          <FollowListUserRow item={item} onPressUser={onPressUser} />
        )
      }
      refreshing={refreshing}
      onRefresh={onRefresh}
      loadingMore={loadingMore}
      onLoadMore={isExpanded ? onLoadMore : undefined}
      ListFooterComponent={
        hidesRows ? (
          <PillButton
            tone="light"
            isSmall
            label={t('followList.expandAll')}
            onPress={() => setIsExpanded(true)}
            style={styles.showAll}
          />
        ) : undefined
      }
      ListEmptyComponent={
        <NotFoundView
          message={t(relation === 'following' ? 'followList.emptyFollowing' : 'followList.emptyFollowers')}
        />
      }
      contentContainerStyle={{ paddingBottom: bottomInset + Spacing.xl }}
    />
  );
}

const styles = StyleSheet.create({ showAll: { alignSelf: 'center', marginTop: Spacing.md } });
