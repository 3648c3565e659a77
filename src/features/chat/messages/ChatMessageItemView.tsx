/*
 * Draws one row of a conversation. The direction of the message picks the user's or the agent's
 * layout; on the agent's side, messages with usable card data go to their own card views, and what
 * is left goes into a bubble with the time beneath. All this happens inside an error boundary,
 * which on a failure draws the same message again as plain text.
 */
import { memo } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useFormats } from '@/core/format/useFormats';
import type { ChatMessage } from '@/core/records/chat';
import type { Id } from '@/core/records/shared';
import { OutboundReceiptIcon } from '@/ui/icons/OutboundReceiptIcon';
import { quietInk, Spacing, Typography } from '@/ui/tokens';
import { ModelChoiceCardView } from '../model/ModelChoiceCardView';
import { isAgentModelChoiceData } from '../model/modelTiers';
import { EvidenceRequestCardView } from '../orders/EvidenceRequestCardView';
import { deliveredOrderIdOf, isBountyEvidenceRequestData } from '../orders/orderRules';
import { ServiceDeliveryCardView } from '../orders/ServiceDeliveryCardView';
import { VerdictMessage } from '../verdict/VerdictMessage';
import { MessageBubble, REACTION_OVERHANG } from './MessageBubble';
import { receiptOf } from './messageContent';
import { MessageErrorBoundary } from './MessageErrorBoundary';
import type { OnLongPressMessage } from './useMessageMenuAnchor';

/** The Oracle's words stand on the background, without a bubble. */
export type AgentMessageVariant = 'default' | 'oracle';

/** What all messages of a conversation have in common. */
export interface MessageItemOptions {
  agentId?: Id;
  agentMessageVariant?: AgentMessageVariant;
  onLongPressMessage?: OnLongPressMessage;
  onRetryMessage?: (id: Id) => void;
}

/**
 * memo compares these props one by one and shallowly, so the callbacks and the msg of an unchanged
 * row must keep their identity, or the row is drawn again.
 */
interface ChatMessageItemViewProps extends MessageItemOptions {
  msg: ChatMessage;
  isFailed: boolean;
  showTimestamp: boolean;
}

/**
 * An empty timeLabel means that no time is shown.
 */
type ItemProps = ChatMessageItemViewProps & { timeLabel: string };

/** Memoised: the list asks for all its rows whenever a message arrives, and only few of them have changed. */
export const ChatMessageItemView = memo(function ChatMessageItemView(props: ChatMessageItemViewProps) {
  const { msg } = props;
  // The fallback keeps the id, body and direction but drops the type, data, quote and reaction.
  // With type "text", MessageBody goes straight to its default case and draws the body.
  return (
    <MessageErrorBoundary
      message={msg}
      renderFallback={() => (
        <Message
          {...props}
          msg={{ ...msg, messageType: 'text', data: null, replyTo: null, chatEmojiReaction: null }}
        />
      )}
    >
      <Message {...props} />
    </MessageErrorBoundary>
  );
});

function Message(props: ChatMessageItemViewProps) {
  const { formatContextualTime } = useFormats();
  const timeLabel = props.showTimestamp ? formatContextualTime(props.msg.createdAt) : '';
  // Any direction other than "to_agent" is drawn on the agent's side.
  return props.msg.direction === 'to_agent' ? (
    <UserMessage {...props} timeLabel={timeLabel} />
  ) : (
    <AgentMessage {...props} timeLabel={timeLabel} />
  );
}

function AgentMessage({ msg, agentId, timeLabel, agentMessageVariant, onLongPressMessage }: ItemProps) {
  const card = { message: msg, onLongPressMessage };
  // A card type alone isn't enough: the data must pass its check too. Otherwise the message falls
  // through to the later cases, the last of which is the bubble.
  if (msg.messageType === 'model_choice_card' && isAgentModelChoiceData(msg.data))
    return (
      <ModelChoiceCardView {...card} data={msg.data} agentId={agentId} showTimestamp={timeLabel !== ''} />
    );
  const orderId = deliveredOrderIdOf(msg);
  if (orderId) return <ServiceDeliveryCardView {...card} orderId={orderId} />;
  if (msg.messageType === 'evidence_request_card' && isBountyEvidenceRequestData(msg.data))
    return <EvidenceRequestCardView {...card} data={msg.data} agentId={agentId} />;
  if (msg.messageType === 'oracle_verdict_card') {
    // The key gives each verdict a fresh VerdictMessage, as the list reuses rows: state held for
    // one message would otherwise carry over to the next. This group has no maxWidth, unlike the
    // bubble's with its 88%.
    return (
      <View testID="chat-message-agent" style={styles.verdictGroup}>
        <VerdictMessage key={msg.id} {...card} message={msg} />
        <MessageTime label={timeLabel} />
      </View>
    );
  }
  return (
    <View testID="chat-message-agent" style={styles.agentGroup}>
      <MessageBubble
        message={msg}
        side="agent"
        isUnfilled={agentMessageVariant === 'oracle'}
        onLongPressMessage={onLongPressMessage}
      />
      <MessageTime label={timeLabel} />
    </View>
  );
}

const RECEIPT_LABELS = { failed: 'Not sent', sending: 'Sending', sent: 'Sent', read: 'Read' } as const;

function UserMessage({ msg, isFailed, timeLabel, onLongPressMessage, onRetryMessage }: ItemProps) {
  // "failed" is possible only while the id is still an optimistic one, so the retry button below
  // doesn't appear once the message has another id.
  const receipt = receiptOf(msg, isFailed);
  const reaction = msg.chatEmojiReaction?.text;
  const icon = <OutboundReceiptIcon receipt={receipt} />;
  // The retry button needs both a failed receipt and a callback; without the callback the icon is
  // merely labelled "Not sent". The row's margin equals the reaction's overhang, so the reaction
  // doesn't cover the time.
  return (
    <View testID="chat-message-user" style={styles.userGroup}>
      <View style={[styles.row, reaction ? styles.aboveReaction : null]}>
        {receipt === 'failed' && onRetryMessage ? (
          <Pressable
            role="button"
            aria-label="Retry message"
            hitSlop={8}
            onPress={() => onRetryMessage(msg.id)}
          >
            {icon}
          </Pressable>
        ) : (
          <View accessible role="img" aria-label={RECEIPT_LABELS[receipt]}>
            {icon}
          </View>
        )}
        <MessageBubble
          message={msg}
          side="user"
          reaction={reaction}
          onLongPressMessage={onLongPressMessage}
        />
      </View>
      <MessageTime label={timeLabel} />
    </View>
  );
}

const MessageTime = ({ label }: { label: string }) =>
  label ? <Text style={styles.time}>{label}</Text> : null;

const styles = StyleSheet.create({
  agentGroup: { maxWidth: '88%', alignSelf: 'flex-start', alignItems: 'flex-start' },
  verdictGroup: { alignItems: 'flex-start' },
  userGroup: { maxWidth: '80%', alignSelf: 'flex-end', alignItems: 'flex-end' },
  row: { maxWidth: '100%', flexDirection: 'row', alignItems: 'flex-end', justifyContent: 'flex-end', gap: 6 },
  aboveReaction: { marginBottom: REACTION_OVERHANG },
  time: { ...Typography.Tag, marginTop: Spacing.xs, marginHorizontal: Spacing.xs, color: quietInk },
});
