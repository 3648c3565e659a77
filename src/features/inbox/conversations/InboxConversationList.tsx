/*
 * Shows the conversations as a paged list, with the caller's own rows as its header so that they
 * scroll along with it. Loading and paging belong to the `list` passed in; this component only
 * decides how entries, the empty state and the spacing look.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { PagedList } from '@/core/lists/usePagedList';
import type { InboxConversationEntry } from '@/core/records/inbox';
import { useTranslation } from '@/i18n/i18n';
import { INBOX_ROW_VERTICAL_GAP } from '@/ui/conversations/inboxRow';
import { SHORT_DRAW_DISTANCE } from '@/ui/lists/drawDistance';
import { PagedListView } from '@/ui/lists/PagedListView';
import { EmptyStateView } from '@/ui/states/EmptyStateView';
import { useTabBarSpace } from '@/ui/tabBar';
import { Spacing } from '@/ui/tokens';
import { InboxConversationItem } from './InboxConversationItem';

interface InboxConversationListProps {
  list: PagedList<InboxConversationEntry>;
  /** The rows above the conversations. */
  children: ReactNode;
}

export function InboxConversationList({ list, children }: InboxConversationListProps) {
  const { t } = useTranslation('inbox');
  // The content, not the list's frame, gets this padding, so rows may pass behind the tab bar
  // while the last one can still be scrolled clear of it.
  const paddingBottom = useTabBarSpace() + Spacing.xl;
  return (
    <PagedListView
      list={list}
      keyExtractor={(entry) => entry.id}
      renderItem={({ item }) => <InboxConversationItem entry={item} />}
      gap={INBOX_ROW_VERTICAL_GAP}
      drawDistance={SHORT_DRAW_DISTANCE}
      ListHeaderComponent={<View style={styles.header}>{children}</View>}
      ListEmptyComponent={<EmptyStateView variant="inbox" title={t('states.emptyConversations')} />}
      contentContainerStyle={{ paddingBottom }}
      testID="inbox-conversations"
    />
  );
}

/**
 * The header's children use the same gap as the conversations, between them and below the last.
 */
const styles = StyleSheet.create({
  header: { gap: INBOX_ROW_VERTICAL_GAP, paddingBottom: INBOX_ROW_VERTICAL_GAP },
});
