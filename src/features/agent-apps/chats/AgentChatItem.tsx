/*
 * Turns one chat entry into a row. The shared rules give the name and preview, the formatter gives
 * the time, and a press opens the entry's own deeplink.
 */
import { useRouter } from 'expo-router';
import { useFormats } from '@/core/format/useFormats';
import type { AgentChatEntry } from '@/core/records/chat';
import { openDeeplink } from '@/navigation/links/openDeeplink';
import { ChatRowView } from '@/ui/conversations/ChatRowView';
import { peerNameOf, previewOf } from './chatRules';

export function AgentChatItem({ entry }: { entry: AgentChatEntry }) {
  const router = useRouter();
  const { formatContextualTime } = useFormats();
  // The time shown is the latest message's; with no message, or an empty createdAt, the entry's
  // last activity stands in for it.
  const { peer, latestMessage, lastActivityAt, unreadCount, deeplink } = entry;
  const name = peerNameOf(peer);
  return (
    <ChatRowView
      name={name}
      fallbackChar={name}
      avatarUrl={peer.avatarUrl}
      badge={peer.badge}
      statusEmoji={peer.statusEmoji}
      preview={previewOf(latestMessage)}
      timeText={formatContextualTime(latestMessage?.createdAt || lastActivityAt)}
      unreadCount={unreadCount}
      onPress={() => openDeeplink(deeplink, router)}
    />
  );
}
