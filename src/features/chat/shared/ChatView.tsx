import { useRouter } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { HomeAgent } from '@/core/records/home';
import type { Id } from '@/core/records/shared';
import { goBackOrReplace } from '@/navigation/links/openDeeplink';
import { buildAgentRoomPath, buildChatArchivePath } from '@/navigation/paths';
import { useProfileOverlay } from '@/ui/people/ProfileOverlay';
import { Colors } from '@/ui/tokens';
import { useToast } from '@/ui/useToast';
import { useAgentChatViewModel } from '../agentChat/useAgentChatViewModel';
import { useCurrentAgent } from '../agentChat/useCurrentAgent';
import { bannerOf, refusesMessages } from '../banners/availability';
import { AvailabilityBanner } from '../banners/AvailabilityBanner';
import { useDesktopItemOpener } from '../desktop/useDesktopItemOpener';
import { ChatLayout } from '../layout/ChatLayout';
import { ChatOrderStatusBar, hasOrder } from '../orders/ChatOrderStatusBar';
import { useOrderFollowing } from '../orders/useOrderFollowing';
import { StrangerAccessory } from '../stranger/StrangerAccessory';
import { useStrangerMode } from '../stranger/useStrangerMode';
import { ChatConversationSurface } from './ChatConversationSurface';
import type { ChatLayoutState } from './chatLayoutState';
import { ChatTopHeader } from './ChatTopHeader';

interface ChatViewProps {
  agent: HomeAgent;
  /** Called with every newer record of the agent, which the parent must pass back as `agent`. */
  onAgentRefreshed: (agent: HomeAgent) => void;
  /** The agent's request to talk, which the user's first message accepts. */
  acceptIntroId?: Id;
  /** Sends the user's first text as an introduction to somebody else's agent. */
  sendIntro?: boolean;
  /** The layout that a link requests, applied once per nonce. */
  chatLayoutState?: ChatLayoutState;
  pendingDeepLinkNonce?: string;
  /** The item of the desktop that a link names. */
  desktopIconItemId?: string;
  /** The link opens the item's page itself, as its next step. */
  pendingDeepLinkHandled?: boolean;
}

/** The chat with one agent. The key resets its state, such as a draft, for the next agent. */
export const ChatView = (props: ChatViewProps) => <AgentChat key={props.agent.id} {...props} />;

function AgentChat({ agent, onAgentRefreshed, acceptIntroId, sendIntro = false, ...link }: ChatViewProps) {
  const { id: agentId, isOwner } = agent;
  const router = useRouter();
  const { openAgentProfile } = useProfileOverlay();
  const { showToast, toast } = useToast();
  const { mergeProfile, refreshAgent } = useCurrentAgent(agent, onAgentRefreshed);
  const stranger = useStrangerMode({ agentId, hasRequest: Boolean(acceptIntroId), onFailure: showToast });
  const inputDisabled = refusesMessages(agent);
  const [isHidden, setHidden] = useState(false);
  const chat = useAgentChatViewModel({
    agentId,
    agentName: agent.name,
    isOwner,
    isHidden,
    agentBalance: agent.walletStatus?.balance ?? 0,
    agentUnavailable: inputDisabled,
    onAgentProfileUpdated: mergeProfile,
    onReconnected: refreshAgent,
    acceptIntroId,
    onIntroAccepted: stranger.end,
    sendIntro,
  });
  useOrderFollowing(agent, chat.messages, refreshAgent);
  const openDesktopItem = useDesktopItemOpener({
    agentId,
    linkedItemId: link.pendingDeepLinkHandled ? undefined : link.desktopIconItemId,
    showToast,
  });

  const dismiss = () => goBackOrReplace(router);
  const openArchive = () => router.navigate(buildChatArchivePath(agentId));
  const openProfile = () => openAgentProfile(agentId);
  const banner = bannerOf(agent) ? <AvailabilityBanner agent={agent} /> : null;
  const orderBar = hasOrder(agent.serviceGate) ? (
    <ChatOrderStatusBar gate={agent.serviceGate} isUnderBanner={banner !== null} />
  ) : null;

  return (
    <View style={styles.page}>
      {agent.accessState === 'muted' ? (
        <>
          <ChatTopHeader
            agentName={agent.name}
            agentAvatarUrl={agent.avatarUrl}
            statusEmoji={agent.statusEmoji}
            statusText={agent.statusText}
            onDismiss={dismiss}
            onOpenArchive={openArchive}
            onIdentityPress={openProfile}
          />
          {banner}
          {orderBar}
          <ChatConversationSurface
            viewModel={chat}
            agentId={agentId}
            agentName={agent.name}
            accessState="muted"
            mutedByDisplayName={agent.mutedByDisplayName}
            mutedReason={agent.mutedReason}
          />
        </>
      ) : (
        <ChatLayout
          agent={agent}
          timelineViewModel={chat}
          requestedLayout={{ state: link.chatLayoutState, nonce: link.pendingDeepLinkNonce }}
          headerBanner={banner}
          orderStatusBar={orderBar}
          inputTopAccessory={stranger.isActive ? <StrangerAccessory mode={stranger} /> : null}
          inputDisabled={inputDisabled}
          onChatHidden={setHidden}
          onDismiss={dismiss}
          onOpenArchive={openArchive}
          onOpenAgentLive={isOwner ? undefined : () => router.navigate(buildAgentRoomPath(agentId))}
          onOpenAgentProfile={openProfile}
          onDesktopItemClicked={openDesktopItem}
          onPickAttachment={chat.pickAttachment}
        />
      )}
      {toast}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: Colors.background } });
