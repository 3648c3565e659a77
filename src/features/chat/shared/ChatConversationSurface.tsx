import { useEffect, useEffectEvent, useRef, useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ChatMessage } from '@/core/records/chat';
import type { HomeAgent } from '@/core/records/home';
import type { Id } from '@/core/records/shared';
import { KeyboardDismissArea } from '@/ui/forms/KeyboardDismissArea';
import type { MenuAnchor } from '@/ui/sheets/menuPlace';
import { Colors, Spacing } from '@/ui/tokens';
import { MUTED_NOTICE_HEIGHT, MutedNotice } from '../banners/MutedNotice';
import { ChatInputView } from '../composer/ChatInputView';
import { CARD_RADIUS, HEADER_OVERLAP } from '../layout/geometry';
import { useChatComposerLayoutMetrics } from '../layout/useChatComposerLayoutMetrics';
import type { AgentMessageVariant } from '../messages/ChatMessageItemView';
import { ChatContentView } from '../timeline/ChatContentView';
import { ChatEmptyStateView } from '../timeline/ChatEmptyStateView';
import { ChatMessageMenu, type MenuSelection } from '../timeline/ChatMessageMenu';
import type { AttachmentKind, ChatTimelineViewModel } from './chatTimelineViewModel';

const MUTED_TOP_INSET = 28;

export interface ReplacementDockProps {
  bottomOffset: number;
  onHeightChange: (height: number) => void;
}

interface ChatConversationSurfaceProps {
  viewModel: ChatTimelineViewModel;
  /** The agent that cards act on and voice messages are recorded for. */
  agentId?: Id;
  agentName?: string;
  agentAvatarUrl?: string | null;
  isOwner?: boolean;
  accessState?: HomeAgent['accessState'];
  mutedByDisplayName?: string | null;
  mutedReason?: string | null;
  agentMessageVariant?: AgentMessageVariant;
  /** Shown instead of the greeting in an empty conversation. */
  emptyState?: ReactNode;
  surfaceVariant?: 'default' | 'chatLayoutCard';
  /** How much of the surface's top is covered. The first message can still be scrolled clear of it. */
  coveredTop?: number;
  /** "external": the parent renders the composer, and the surface only leaves room for it. */
  composerPlacement?: 'internal' | 'external';
  /** Rendered instead of the composer. */
  renderInputReplacement?: (dock: ReplacementDockProps) => ReactNode;
  inputTopAccessory?: ReactNode;
  inputDisabled?: boolean;
  onPickAttachment?: (kind: AttachmentKind) => void;
}

/** A conversation: its timeline, the composer or its replacement, and the menu of a message. */
export function ChatConversationSurface(props: ChatConversationSurfaceProps) {
  const {
    viewModel,
    agentName,
    renderInputReplacement,
    composerPlacement = 'internal',
    coveredTop = 0,
  } = props;
  const isMuted = props.accessState === 'muted';
  const isCard = props.surfaceVariant === 'chatLayoutCard';
  const [selection, setSelection] = useState<MenuSelection | null>(null);
  const select = (message: ChatMessage, anchor: MenuAnchor) => setSelection({ message, anchor });
  const metrics = useChatComposerLayoutMetrics({
    composerChromeHeight: isMuted ? MUTED_NOTICE_HEIGHT : viewModel.composerChromeHeight,
    isMuted,
    hasReplacementDock: renderInputReplacement !== undefined,
  });
  const { isTypingOnCard } = metrics;
  useFollowObstruction(metrics.bottomObstructionHeight, isTypingOnCard, viewModel);

  const renderDock = () => {
    const bottomOffset = metrics.composerBottomOffset;
    if (isMuted) {
      const name = props.mutedByDisplayName ?? agentName;
      return <MutedNotice name={name} reason={props.mutedReason} bottomOffset={bottomOffset} />;
    }
    if (renderInputReplacement) {
      return renderInputReplacement({ bottomOffset, onHeightChange: viewModel.setComposerChromeHeight });
    }
    if (composerPlacement === 'external') return null;
    return (
      <ChatInputView
        viewModel={viewModel}
        bottomOffset={metrics.effectiveBottomOffset}
        keyboardVisible={metrics.keyboardVisible}
        agentName={agentName}
        voiceAgentId={props.agentId ?? null}
        topAccessory={props.inputTopAccessory}
        disabled={props.inputDisabled}
        onPickAttachment={props.onPickAttachment}
      />
    );
  };

  const emptyState = props.emptyState ?? (
    <ChatEmptyStateView agentName={agentName} agentAvatarUrl={props.agentAvatarUrl} isOwner={props.isOwner} />
  );

  return (
    <View style={[styles.surface, isCard && styles.card]}>
      <KeyboardDismissArea />
      {/* Separate props, because the view-model changes with every key press and would re-render the
          timeline. */}
      <ChatContentView
        messages={viewModel.messages}
        failedMessageIds={viewModel.failedMessageIds}
        messageHint={viewModel.messageHint}
        hasInitialFetchResolved={viewModel.hasInitialFetchResolved}
        loadError={viewModel.loadError}
        reload={viewModel.reload}
        hasMore={viewModel.hasMore}
        loadingMore={viewModel.loadingMore}
        loadMore={viewModel.loadMore}
        listRef={viewModel.listRef}
        showJumpToLatest={viewModel.showJumpToLatest && !isMuted && !isTypingOnCard}
        scrollToLatest={viewModel.scrollToLatest}
        handleNearBottomChange={viewModel.handleNearBottomChange}
        topInset={isMuted ? MUTED_TOP_INSET : Spacing.lg + (isCard ? HEADER_OVERLAP : 0) + coveredTop}
        bottomOffset={metrics.timelineBottomOffset}
        emptyState={isMuted ? null : emptyState}
        agentId={props.agentId}
        agentMessageVariant={props.agentMessageVariant}
        onLongPressMessage={isMuted ? undefined : select}
        onRetryMessage={isMuted ? undefined : viewModel.retryMessage}
        // In a browser, lifting the finger after the long press would click the menu that has opened under
        // it.
        onTouchEnd={(event) => selection && event.preventDefault()}
      />
      {renderDock()}
      <ChatMessageMenu selection={selection} viewModel={viewModel} onDismiss={() => setSelection(null)} />
    </View>
  );
}

/** Keeps the newest message in sight when the keyboard comes up or the composer grows. */
function useFollowObstruction(
  height: number,
  isTypingOnCard: boolean,
  { messages, scrollToLatest }: ChatTimelineViewModel,
): void {
  const lastHeight = useRef(height);
  const follow = useEffectEvent(() => messages.length > 0 && !isTypingOnCard && scrollToLatest(false));
  useEffect(() => {
    if (height > lastHeight.current) follow();
    lastHeight.current = height;
  }, [height]);
}

const styles = StyleSheet.create({
  surface: { flex: 1 },
  card: {
    overflow: 'hidden',
    borderTopLeftRadius: CARD_RADIUS,
    borderTopRightRadius: CARD_RADIUS,
    backgroundColor: Colors.background,
  },
});
