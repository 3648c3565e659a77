/*
 * Turns one conversation entry into a chat row, choosing a fallback wherever the sender or the
 * latest message lacks something to show. A tap opens the entry's own deeplink.
 */
import { useRouter } from 'expo-router';
import { useFormats } from '@/core/format/useFormats';
import type { InboxConversationEntry } from '@/core/records/inbox';
import { useTranslation } from '@/i18n/i18n';
import { openDeeplink } from '@/navigation/links/openDeeplink';
import { ChatRowView } from '@/ui/conversations/ChatRowView';

/** What stands for a message without words. */
function previewKeyOf(messageType: string | undefined) {
  if (messageType === 'voice') return 'conversation.voicePreview';
  // An entry without a latest message arrives here as undefined and gets the empty preview, as
  // does any type not named above.
  return messageType === 'material' ? 'conversation.mediaPreview' : 'conversation.emptyPreview';
}

export function InboxConversationItem({ entry }: { entry: InboxConversationEntry }) {
  const { t } = useTranslation('inbox');
  const { formatContextualTime } = useFormats();
  const router = useRouter();
  const { sender, latestMessage } = entry;
  // `||` rather than `??`, because a name of spaces trims to an empty string, which `??` would
  // keep; the id then stands in.
  const name = sender.name?.trim() || sender.id;
  return (
    <ChatRowView
      avatarUrl={sender.avatarUrl}
      fallbackChar={name}
      name={name}
      badge={sender.badge}
      statusEmoji={sender.statusEmoji}
      preview={latestMessage?.body?.trim() || t(previewKeyOf(latestMessage?.messageType))}
      timeText={formatContextualTime(latestMessage?.createdAt || entry.lastActivityAt)}
      unreadCount={entry.unreadCount}
      onPress={() => openDeeplink(entry.deeplink, router)}
    />
  );
}
