/*
 * Lists the conversations of the agent named in the route. The id goes to the view model, whose
 * result passes through LoadStateView, and only loaded data reaches the list. The record is then
 * split in two: its others become the paged rows, while its parents and the stranger summary are
 * drawn in the list's header and so scroll away with it. Retry and pull to refresh both lead back
 * to the view model.
 */
import { useRouter } from 'expo-router';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { AgentChatList } from '@/core/records/chat';
import { goBackOrReplace, openDeeplink } from '@/navigation/links/openDeeplink';
import { buildAgentChatPath } from '@/navigation/paths';
import { useRouteParams } from '@/navigation/routeParams';
import { AgentChatStrangerRow } from '@/ui/conversations/AgentChatStrangerRow';
import { INBOX_ROW_HORIZONTAL_PADDING } from '@/ui/conversations/inboxRow';
import { PagedRows } from '@/ui/lists/PagedRows';
import { EmptyStateView } from '@/ui/states/EmptyStateView';
import { LoadStateView } from '@/ui/states/LoadStateView';
import { quietInk, Spacing, Typography } from '@/ui/tokens';
import { AgentChatItem } from './chats/AgentChatItem';
import { strangerCountLabel } from './chats/chatRules';
import { useAgentChatListViewModel } from './chats/chatViewModels';
import { AgentAppPage } from './frame/AgentAppPage';

/** Whom an agent talks to. Who may look is for the server to say. */
export function AgentChatListScreen() {
  const router = useRouter();
  const { bottom } = useSafeAreaInsets();
  // A route without an id gives an empty string, so the view model and the path builder are handed
  // a string either way.
  const { id = '' } = useRouteParams();
  const chats = useAgentChatListViewModel(id);
  return (
    <AgentAppPage appId="k_chat" agentId={id} onBack={() => goBackOrReplace(router, buildAgentChatPath(id))}>
      <LoadStateView result={chats.result} onRetry={chats.retry}>
        {({ data, refreshing }) => (
          <PagedRows
            data={data.others}
            keyExtractor={(entry) => entry.id}
            renderItem={({ item }) => <AgentChatItem entry={item} />}
            gap={Spacing.md}
            ListHeaderComponent={<AboveOthers {...data} />}
            ListEmptyComponent={data.strangerSummary ? null : <EmptyStateView title="No other chats yet" />}
            refreshing={refreshing}
            onRefresh={() => void chats.refresh()}
            contentContainerStyle={{ paddingBottom: bottom + Spacing.xxl }}
          />
        )}
      </LoadStateView>
    </AgentAppPage>
  );
}

/**
 * Gets the whole loaded record as props and reads two fields of it. The Parents heading appears
 * only with rows beneath it. The Others heading is unconditional, because something follows it in
 * each case: the stranger row, the list's own rows, or the empty notice, which the list shows only
 * when there are neither others nor a stranger summary.
 */
function AboveOthers({ parents, strangerSummary }: AgentChatList) {
  // Needed for the stranger row alone, whose deeplink is opened with inAppOnly set; the parents'
  // rows find their own router.
  const router = useRouter();
  return (
    <View style={styles.above}>
      {parents.length > 0 ? <Heading title="Parents" /> : null}
      {parents.map((entry) => (
        <AgentChatItem key={entry.id} entry={entry} />
      ))}
      <Heading title="Others" />
      {strangerSummary ? (
        <AgentChatStrangerRow
          summary={strangerSummary}
          title="Message from a Stranger"
          countLabel={strangerCountLabel(strangerSummary.count)}
          onPress={() => openDeeplink(strangerSummary.deeplink, router, { inAppOnly: true })}
        />
      ) : null}
    </View>
  );
}

const Heading = ({ title }: { title: string }) => (
  <Text role="heading" style={styles.heading}>
    {title}
  </Text>
);

/**
 * The heading's fontSize has to come after the Typography.Title spread, or the spread's size would
 * replace it. Its side padding is the inbox row's constant, which ties the two together.
 */
const styles = StyleSheet.create({
  above: { gap: Spacing.md, paddingBottom: Spacing.md },
  heading: {
    ...Typography.Title,
    marginTop: Spacing.sm,
    paddingHorizontal: INBOX_ROW_HORIZONTAL_PADDING,
    fontSize: 14,
    color: quietInk,
  },
});
