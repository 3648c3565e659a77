import { Image } from 'expo-image';
import { useIsFocused } from 'expo-router';
import type { ReactNode } from 'react';
import { StatusBar, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { HomeAgent } from '@/core/records/home';
import { useAgentDesktopHomeStore } from '@/core/stores/agentDesktopHomeStore';
import { Colors, InkBlack } from '@/ui/tokens';
import { ChatInputView } from '../composer/ChatInputView';
import { AgentDesktopHeaderView } from '../desktop/AgentDesktopHeaderView';
import { ChatConversationSurface } from '../shared/ChatConversationSurface';
import type { AttachmentKind, ChatTimelineViewModel } from '../shared/chatTimelineViewModel';
import { ChatCardHeader } from './ChatCardHeader';
import { CARD_RADIUS, chatCardTop } from './geometry';
import { useChatComposerLayoutMetrics } from './useChatComposerLayoutMetrics';

interface ChatLayoutProps {
  agent: HomeAgent;
  timelineViewModel: ChatTimelineViewModel;
  headerBanner?: ReactNode;
  orderStatusBar?: ReactNode;
  inputTopAccessory?: ReactNode;
  inputDisabled: boolean;
  onDismiss: () => void;
  onOpenArchive?: () => void;
  onOpenAgentLive?: () => void;
  onOpenAgentProfile: () => void;
  onPickAttachment: (kind: AttachmentKind) => void;
}

/** The conversation as a card over the agent's desktop, with the composer floating at the bottom. */
export function ChatLayout(props: ChatLayoutProps) {
  const { agent, timelineViewModel: viewModel, headerBanner } = props;
  const { width } = useWindowDimensions();
  const insets = useSafeAreaInsets();
  const isFocused = useIsFocused();
  const desktopHome = useAgentDesktopHomeStore(({ byAgentId }) => byAgentId[agent.id]?.desktopHome);
  const metrics = useChatComposerLayoutMetrics({ composerChromeHeight: viewModel.composerChromeHeight });

  return (
    <View style={styles.backdrop}>
      {/* Pages that open over the chat are light, and need the dark status bar back. */}
      {isFocused ? <StatusBar barStyle="light-content" /> : null}
      <Wallpaper url={desktopHome?.wallpaperUrl?.trim()} />
      <AgentDesktopHeaderView
        agent={agent}
        onOpenAgentProfile={props.onOpenAgentProfile}
        onOpenAgentLive={props.onOpenAgentLive}
      />
      <View style={[styles.card, { top: chatCardTop(width, insets.top) }]}>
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
        <ChatConversationSurface
          viewModel={viewModel}
          agentId={agent.id}
          agentName={agent.name}
          agentAvatarUrl={agent.avatarUrl}
          isOwner={agent.isOwner}
          surfaceVariant="chatLayoutCard"
          composerPlacement="external"
        />
      </View>
      <ChatInputView
        viewModel={viewModel}
        bottomOffset={metrics.effectiveBottomOffset}
        keyboardVisible={metrics.keyboardVisible}
        agentName={agent.name}
        voiceAgentId={agent.id}
        topAccessory={props.inputTopAccessory}
        disabled={props.inputDisabled}
        onPickAttachment={props.onPickAttachment}
      />
    </View>
  );
}

function Wallpaper({ url }: { url: string | undefined }) {
  if (!url) return null;
  return (
    <>
      <Image source={url} contentFit="cover" cachePolicy="disk" accessible={false} style={styles.wallpaper} />
      <View style={styles.scrim} />
    </>
  );
}

const styles = StyleSheet.create({
  backdrop: { flex: 1, overflow: 'hidden', backgroundColor: InkBlack },
  wallpaper: { ...StyleSheet.absoluteFill, opacity: 0.51 },
  scrim: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0, 0, 0, 0.04)' },
  card: {
    ...StyleSheet.absoluteFill,
    overflow: 'hidden',
    borderTopLeftRadius: CARD_RADIUS,
    borderTopRightRadius: CARD_RADIUS,
    backgroundColor: Colors.background,
  },
  head: { zIndex: 1, pointerEvents: 'box-none' },
});
