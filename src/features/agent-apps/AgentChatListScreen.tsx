import { useRouter } from 'expo-router';
import { StyleSheet, Text } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { AgentChatList } from '@/core/records/chat';
import { goBackOrReplace, openDeeplink } from '@/navigation/links/openDeeplink';
import { buildAgentChatPath } from '@/navigation/paths';
import { useRouteParams } from '@/navigation/routeParams';
import { AgentChatStrangerRow } from '@/ui/conversations/AgentChatStrangerRow';
import { INBOX_ROW_HORIZONTAL_PADDING } from '@/ui/conversations/inboxRow';
import { EmptyStateView } from '@/ui/states/EmptyStateView';
import { quietInk, Spacing, Typography } from '@/ui/tokens';
import { AgentChatItem } from './chats/AgentChatItem';
import { strangerCountLabel } from './chats/chatRules';
import { useAgentChatListViewModel } from './chats/chatViewModels';
import { AgentAppPage } from './frame/AgentAppPage';
import { RefreshablePage } from './frame/RefreshablePage';

/** Whom an agent talks to. Who may look is for the server to say. */
export function AgentChatListScreen() {
  const router = useRouter();
  const { bottom } = useSafeAreaInsets();
  const { id = '' } = useRouteParams();
  const chats = useAgentChatListViewModel(id);
  return (
    <AgentAppPage appId="k_chat" agentId={id} onBack={() => goBackOrReplace(router, buildAgentChatPath(id))}>
      <RefreshablePage source={chats} contentStyle={[styles.list, { paddingBottom: bottom + Spacing.xxl }]}>
        {(list) => <Sections {...list} />}
      </RefreshablePage>
    </AgentAppPage>
  );
}

function Sections({ parents, others, strangerSummary }: AgentChatList) {
  const router = useRouter();
  return (
    <>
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
      {others.map((entry) => (
        <AgentChatItem key={entry.id} entry={entry} />
      ))}
      {!strangerSummary && others.length === 0 ? <EmptyStateView title="No other chats yet" /> : null}
    </>
  );
}

const Heading = ({ title }: { title: string }) => (
  <Text role="heading" style={styles.heading}>
    {title}
  </Text>
);

const styles = StyleSheet.create({
  list: { flexGrow: 1, gap: Spacing.md },
  heading: {
    ...Typography.Title,
    marginTop: Spacing.sm,
    paddingHorizontal: INBOX_ROW_HORIZONTAL_PADDING,
    fontSize: 14,
    color: quietInk,
  },
});
