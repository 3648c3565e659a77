/*
 * Lays out the inbox: a header, the strip of notification categories, and the conversations with
 * two entries passed to the list as children. Unread counts come from the shared summary store,
 * conversations and strangers from their own hooks, and presses lead to other routes. The state of
 * the conversations also decides whether the strangers' row is hidden.
 */
import { useRouter } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useShallow } from 'zustand/shallow';
import type { InboxCategory } from '@/core/records/inbox';
import { useInboxUnreadSummaryStore } from '@/core/stores/inboxUnreadSummaryStore';
import { useTranslation } from '@/i18n/i18n';
import { buildMessageCategoryPath } from '@/navigation/paths';
import { formatUnreadCount } from '@/ui/badges/UnreadBadge';
import { AgentChatStrangerRow } from '@/ui/conversations/AgentChatStrangerRow';
import { PageHeaderTabs } from '@/ui/headers/PageHeaderTabs';
import { Colors, Spacing } from '@/ui/tokens';
import { InboxCategoryStrip } from './conversations/InboxCategoryStrip';
import { InboxConversationList } from './conversations/InboxConversationList';
import { InboxSystemItemView } from './conversations/InboxSystemItemView';
import { useInboxViewModel } from './conversations/useInboxViewModel';
import { useStrangerSummary } from './requests/strangerSummary';

export function InboxScreen() {
  const { t } = useTranslation('inbox');
  const router = useRouter();
  // There is no toolbar page around this screen, so it adds the top inset to its own padding.
  const { top } = useSafeAreaInsets();
  // Every live event brings a new summary, and most leave these counts as they are.
  const counts = useInboxUnreadSummaryStore(useShallow(({ summary }) => summary?.messageInboxUnreadSummary));
  // Must be read before the strangers' summary, which takes this result's error state as its
  // input.
  const conversations = useInboxViewModel();
  // Whatever made the conversations fail may have lost these, too: Retry loads both.
  const strangers = useStrangerSummary({ isHidden: conversations.result.kind === 'error' });
  // Shared by the strip and the system entry, so both reach a category by the same path.
  const openCategory = (category: InboxCategory) => router.push(buildMessageCategoryPath(category));

  // The strangers' row appears only when there is a summary, and it opens the deeplink that the
  // summary carries. Its label falls back to 0 when formatUnreadCount gives nothing to show. The
  // system entry is drawn regardless, with 0 unread while the counts are not there.
  return (
    <View style={[styles.screen, { paddingTop: top + Spacing.sm }]}>
      <View style={styles.header}>
        <PageHeaderTabs segments={[{ key: 'inbox', label: t('title'), isActive: true }]} />
      </View>
      <InboxCategoryStrip counts={counts} onPress={openCategory} />
      <InboxConversationList list={conversations}>
        {strangers && (
          <AgentChatStrangerRow
            summary={strangers}
            title={t('connectionRequests.title')}
            countLabel={t('connectionRequests.countLabel', {
              count: formatUnreadCount(strangers.count) ?? 0,
            })}
            onPress={() => router.push(strangers.deeplink)}
          />
        )}
        <InboxSystemItemView
          title={t('systemEntry.title')}
          preview={t('systemEntry.preview')}
          unreadCount={counts?.system ?? 0}
          onPress={() => openCategory('system')}
        />
      </InboxConversationList>
    </View>
  );
}

/**
 * The screen fills the space it is given, which leaves the list the height that remains below the
 * header and the strip.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.background },
  header: { alignItems: 'center', paddingVertical: Spacing.md },
});
