import { useRef, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { HomeAgent } from '@/core/records/home';
import { useOpenChat } from '@/navigation/openChats';
import { LightStatusBar } from '@/ui/headers/LightStatusBar';
import { Colors, InkBlack } from '@/ui/tokens';
import { ChatInputView, type ChatInputHandle } from '../composer/ChatInputView';
import { AgentDesktopPanel } from '../desktop/AgentDesktopPanel';
import { isAppleStyle, type OnItemClicked } from '../desktop/desktopItems';
import { ChatConversationSurface } from '../shared/ChatConversationSurface';
import type { AttachmentKind, ChatTimelineViewModel } from '../shared/chatTimelineViewModel';
import { ChatCardHandle } from './ChatCardHandle';
import { ChatCardHeader } from './ChatCardHeader';
import { ChatLayoutBottomDock } from './ChatLayoutBottomDock';
import { CARD_RADIUS, fullscreenDockHeight, HEADER_OVERLAP } from './geometry';
import { useChatComposerLayoutMetrics } from './useChatComposerLayoutMetrics';
import { useChatLayoutViewModel, type LayoutRequest } from './useChatLayoutViewModel';
import { useFullscreenDesktop } from './useFullscreenDesktop';
import { OWN_LAYER, useLayoutMotion } from './useLayoutMotion';
import { Wallpaper } from './Wallpaper';

interface ChatLayoutProps {
  agent: HomeAgent;
  timelineViewModel: ChatTimelineViewModel;
  requestedLayout: LayoutRequest;
  headerBanner?: ReactNode;
  orderStatusBar?: ReactNode;
  inputTopAccessory?: ReactNode;
  inputDisabled: boolean;
  /** Called when the desktop hides the conversation, and when it shows it again. */
  onChatHidden: (isHidden: boolean) => void;
  onDismiss: () => void;
  onOpenArchive?: () => void;
  onOpenAgentLive?: () => void;
  onOpenAgentProfile: () => void;
  onDesktopItemClicked: OnItemClicked;
  onPickAttachment: (kind: AttachmentKind) => void;
}

/** The conversation as a card that slides over the agent's desktop, with the composer floating at the bottom. */
export function ChatLayout(props: ChatLayoutProps) {
  const { agent, timelineViewModel: viewModel, headerBanner, onDesktopItemClicked } = props;
  const composer = useRef<ChatInputHandle>(null);
  const layout = useChatLayoutViewModel({
    agentId: agent.id,
    request: props.requestedLayout,
    prepareForFullscreen: () => composer.current?.prepareForDesktopFullscreen(),
  });
  useOpenChat(agent.id, () => {
    layout.showChat();
    viewModel.scrollToLatest(false);
    void viewModel.reload();
  });
  const { layoutState, desktopHome, canUseDesktopLayout } = layout;
  const isFullscreen = layoutState === 'desktopFullscreen';
  useFullscreenDesktop({
    isFullscreen,
    onExit: layout.onDesktopFullscreenExit,
    onChatHidden: props.onChatHidden,
  });
  const hasMessages = viewModel.messages.length > 0;
  const dockHeight = fullscreenDockHeight(isAppleStyle(desktopHome), useSafeAreaInsets().bottom);
  const motion = useLayoutMotion({ layoutState, dockHeight, hasMessages });
  const metrics = useChatComposerLayoutMetrics({ composerChromeHeight: viewModel.composerChromeHeight });

  return (
    <View style={styles.backdrop}>
      {isFullscreen ? null : <LightStatusBar />}
      <Wallpaper
        url={desktopHome?.wallpaperUrl?.trim()}
        blurLook={canUseDesktopLayout ? motion.blurLook : undefined}
      />
      <AgentDesktopPanel
        agent={agent}
        layoutState={layoutState}
        desktopHome={desktopHome}
        onOpenAgentProfile={props.onOpenAgentProfile}
        onOpenAgentLive={props.onOpenAgentLive}
        onDevicePress={canUseDesktopLayout ? layout.onDesktopFullscreenEnter : undefined}
        onExitFullscreen={layout.onDesktopFullscreenExit}
        onItemClicked={onDesktopItemClicked}
      />
      <Animated.View
        testID="chat-card"
        aria-hidden={isFullscreen}
        style={[styles.card, { top: motion.cardTop }, isFullscreen && styles.gone, motion.cardLook]}
      >
        {canUseDesktopLayout && !isFullscreen ? (
          <ChatCardHandle onPress={layout.onDesktopToggle} onDragEnd={layout.onChatCardDragEnd} />
        ) : null}
        <View style={styles.head}>
          <ChatCardHeader
            agent={agent}
            isCompact={Boolean(headerBanner)}
            onDismiss={props.onDismiss}
            onOpenArchive={props.onOpenArchive}
          />
          {headerBanner}
          {props.orderStatusBar}
        </View>
        <View style={styles.clip}>
          <Animated.View style={[styles.conversation, motion.conversationLook]}>
            <ChatConversationSurface
              viewModel={viewModel}
              agentId={agent.id}
              agentName={agent.name}
              agentAvatarUrl={agent.avatarUrl}
              isOwner={agent.isOwner}
              surfaceVariant="chatLayoutCard"
              coveredTop={motion.coveredTop}
              composerPlacement="external"
            />
          </Animated.View>
        </View>
      </Animated.View>
      {isFullscreen && desktopHome ? (
        <ChatLayoutBottomDock
          home={desktopHome}
          height={dockHeight}
          look={motion.dockLook}
          onItemClicked={onDesktopItemClicked}
          onSwipeUp={layout.onDesktopFullscreenExit}
        />
      ) : (
        <ChatInputView
          ref={composer}
          viewModel={viewModel}
          bottomOffset={metrics.effectiveBottomOffset}
          keyboardVisible={metrics.keyboardVisible}
          agentName={agent.name}
          voiceAgentId={agent.id}
          topAccessory={props.inputTopAccessory}
          disabled={props.inputDisabled}
          onPickAttachment={props.onPickAttachment}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  backdrop: { flex: 1, overflow: 'hidden', backgroundColor: InkBlack },
  card: {
    ...OWN_LAYER,
    ...StyleSheet.absoluteFill,
    overflow: 'hidden',
    borderTopLeftRadius: CARD_RADIUS,
    borderTopRightRadius: CARD_RADIUS,
    backgroundColor: Colors.background,
  },
  gone: { pointerEvents: 'none' },
  head: { zIndex: 1, pointerEvents: 'box-none' },
  clip: { flex: 1, marginTop: -HEADER_OVERLAP, overflow: 'hidden' },
  conversation: { ...OWN_LAYER, flex: 1 },
});
