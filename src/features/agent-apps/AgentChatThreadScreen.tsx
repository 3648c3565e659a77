/*
 * Shows the messages between an agent and one peer, without any input. The route's parameters
 * select the thread, and its single result feeds two places: the header takes the peer from it,
 * and the body takes the messages once LoadStateView hands over loaded data. As the header stands
 * outside LoadStateView, the way back is there in every load state.
 */
import { useRouter } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { getData } from '@/core/api/loadState';
import type { AgentChatThreadMessage } from '@/core/records/chat';
import { computeShowTimestampIds } from '@/features/chat/shared/computeShowTimestampIds';
import { goBackOrReplace } from '@/navigation/links/openDeeplink';
import { buildAgentChatListPath } from '@/navigation/paths';
import { useRouteParams } from '@/navigation/routeParams';
import { FlashList } from '@/platform/scrolling/flashList';
import { LoadStateView } from '@/ui/states/LoadStateView';
import { NotFoundView } from '@/ui/states/NotFoundView';
import { Colors, Spacing } from '@/ui/tokens';
import { NO_MESSAGES } from './chats/chatRules';
import { useAgentChatThreadViewModel } from './chats/chatViewModels';
import { MessageBubble } from './chats/MessageBubble';
import { ThreadHeader } from './chats/ThreadHeader';

/** One conversation of an agent, to read only. */
export function AgentChatThreadScreen() {
  const router = useRouter();
  // The top inset pads the fixed page; the bottom one is read in Messages and pads the scrolled
  // content, so that the last bubble can be scrolled clear of the screen's edge.
  const { top } = useSafeAreaInsets();
  const { id = '', peerId = '', peerType } = useRouteParams();
  // Only the exact word user selects a user; a missing or unknown peerType, such as "bot", is
  // taken as agent.
  const { result, retry } = useAgentChatThreadViewModel(id, peerId, peerType === 'user' ? 'user' : 'agent');
  return (
    <View style={[styles.page, { paddingTop: top }]}>
      <ThreadHeader
        peer={getData(result)?.peer}
        onBack={() => goBackOrReplace(router, buildAgentChatListPath(id))}
      />
      <LoadStateView result={result} onRetry={retry}>
        {({ data }) => <Messages messages={data.messages} />}
      </LoadStateView>
    </View>
  );
}

function Messages({ messages }: { messages: readonly AgentChatThreadMessage[] }) {
  // This hook must stay above the early return for an empty thread, as hooks have to run in the
  // same order on each render.
  const { bottom } = useSafeAreaInsets();
  if (messages.length === 0) return <NotFoundView message={NO_MESSAGES} />;
  // Worked out once from the whole list, since a row alone cannot tell whether it needs a time;
  // each row then looks up its own id.
  const timed = computeShowTimestampIds(messages, ({ fromSelf }) => fromSelf);
  return (
    <FlashList
      data={messages}
      keyExtractor={({ id }) => id}
      renderItem={({ item }) => <MessageBubble message={item} showsTime={timed.has(item.id)} />}
      contentContainerStyle={{
        paddingTop: Spacing.md,
        paddingHorizontal: Spacing.lg,
        paddingBottom: bottom + Spacing.lg,
      }}
    />
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: Colors.background } });
