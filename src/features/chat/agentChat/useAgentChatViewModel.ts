/*
 * Binds the shared conversation to one agent's chat. Sending goes through `post`, which tries a
 * pending hello first and falls back to the ordinary send, while live events from the home session
 * become timeline changes. The conversation holds the messages; this hook supplies its channel and
 * reads the timeline back to tell when a live event calls for a reload. An attempt clears the
 * hint, an answer sets it anew, and a stored message settles both the hello and the incoming
 * request.
 */
import { useRouter } from 'expo-router';
import { useEffect, useState } from 'react';
import { deleteChatMessage, fetchConversation, sendMessage } from '@/core/api/home';
import { needed } from '@/core/api/request/endpoint';
import { ErrorCode } from '@/core/api/request/errors';
import type { Id } from '@/core/records/shared';
import type { AgentProfileUpdate } from '@/core/records/sockets';
import { buildTokenTransferPath } from '@/navigation/paths';
import { useRequireLogin } from '@/navigation/signIn/gates';
import { useOnFocusReturn } from '@/navigation/useOnFocusReturn';
import { applyReadUpdates, mergeMessages, reactToMessage } from '../conversation/timeline';
import type { AttachmentKind, ChatTimelineViewModel } from '../shared/chatTimelineViewModel';
import { isOptimisticMessageId } from '../shared/messageRules';
import { useConversation, type Conversation, type MessageChannel } from '../shared/useConversation';
import { Hello, IncomingRequest } from '../stranger/introductions';
import { readLiveEvent, type LiveEvent } from './liveEvents';
import { useChatMessageHint } from './useChatMessageHint';
import { useHomeSession } from './useHomeSession';
import { useReadMarking } from './useReadMarking';

interface AgentChatOptions {
  agentId: Id;
  agentName: string;
  isOwner: boolean;
  agentBalance: number;
  agentUnavailable: boolean;
  /** The agent's desktop fills the screen. */
  isHidden: boolean;
  onAgentProfileUpdated: (profile: AgentProfileUpdate) => void;
  /** The agent's record may have changed unheard. */
  onReconnected: () => void;
  /** The agent's request to talk, which the first message accepts. */
  acceptIntroId?: Id;
  onIntroAccepted: () => void;
  /** The first text is a hello to somebody else's agent. */
  sendIntro: boolean;
}

export interface AgentChatViewModel extends ChatTimelineViewModel {
  pickAttachment: (kind: AttachmentKind) => void;
}

export function useAgentChatViewModel(options: AgentChatOptions): AgentChatViewModel {
  const { agentId, agentName, isOwner, agentUnavailable, onAgentProfileUpdated, onIntroAccepted } = options;
  const router = useRouter();
  const { requireLogin } = useRequireLogin();
  const { messageHint, handleSendStarted, handleSendResolved } = useChatMessageHint({
    agentId,
    isOwner,
    balance: options.agentBalance,
  });
  // Both introductions are built once, by the first rendering, and keep their progress between
  // sends. A later change of `agentId`, `sendIntro` or `acceptIntroId` doesn't reach them, so
  // another agent's chat needs a fresh mount.
  const [hello] = useState(() => new Hello(agentId, options.sendIntro));
  const [incomingRequest] = useState(() => new IncomingRequest(options.acceptIntroId));

  const post: MessageChannel['post'] = async (request, clientRequestId, others) => {
    // A null from the hello means that it didn't take this message, which then goes the ordinary
    // way below.
    const greeted = hello.isPending ? await hello.send(request.body, others) : null;
    if (greeted) {
      // The hello's result isn't read for an error code, so the hint is derived from what is
      // already known of the agent.
      handleSendResolved(agentUnavailable ? ErrorCode.AGENT_TERMINATED : undefined);
      return greeted;
    }
    // An empty answer would leave the message sending for good; a retry is stored once either way.
    const answer = needed(await sendMessage(agentId, { ...request, clientRequestId }));
    // An error code can come with an answer that counts as sent: it only feeds the hint, and the
    // message is still returned. If the send throws, this line isn't reached.
    handleSendResolved(answer.errorCode);
    return answer;
  };

  const conversation = useConversation({
    agentId,
    agentName,
    loadPage: (cursor) => fetchConversation(agentId, cursor),
    channel: {
      post,
      // The newest page is handed over in the opposite order to the fetched one, whereas
      // `loadPage` passes its pages on as they come.
      loadNewest: async () => (await fetchConversation(agentId)).data.reverse(),
      remove: (messageId) => deleteChatMessage(agentId, messageId),
      refusal: (messages) => hello.refusal(messages),
      // The check comes first: if it throws, the attempt ends here and the hint of the previous
      // send stays.
      onAttempt: (messageType) => {
        hello.assertMayGo(messageType);
        handleSendStarted();
      },
      // The acceptance isn't waited for, so a slow one doesn't hold up the stored message.
      // `onIntroAccepted` runs only once it has resolved to true.
      onStored: () => {
        hello.confirm();
        void incomingRequest.accept().then((isAccepted) => isAccepted && onIntroAccepted());
      },
    },
  });
  const { viewModel, isLoaded } = conversation;
  const { messages, reload } = viewModel;
  // The hello is shown the messages only after the load, since an empty list before it doesn't yet
  // mean a chat without messages.
  useEffect(() => {
    if (isLoaded) hello.follow(messages);
  }, [hello, isLoaded, messages]);

  // The same chat may have been open on the screen that covered this one.
  useOnFocusReturn(() => void reload());
  useReadMarking(conversation, options.isHidden);
  useHomeSession({
    agentId,
    onJoined: () => void reload(),
    onReconnected: options.onReconnected,
    onEvent: (sent) => {
      const event = readLiveEvent(sent, agentId, messages);
      // A profile belongs to the agent's record, which the screen holds, and not to the timeline.
      // An event that reads as nothing is dropped here.
      if (event?.kind === 'profile') onAgentProfileUpdated(event.profile);
      else if (event) applyLiveEvent(conversation, event);
      // It may answer one whose own answer was lost, or one that was written on another device.
      const hasUnsent = messages.some(({ id }) => isOptimisticMessageId(id));
      // Not every kind of event carries read updates; the others count as having none, which makes
      // `lacksSome` false. With updates for messages 7 and 8 and a timeline that holds only 7,
      // message 8 was missed and the chat is loaded again.
      const readUpdates = event && 'readUpdates' in event ? event.readUpdates : [];
      const lacksSome = readUpdates.some((update) => !messages.some(({ id }) => id === update.id));
      if (lacksSome || (event?.kind === 'message' && hasUnsent)) void reload();
    },
  });

  const pickAttachment = (kind: AttachmentKind) => {
    // A transfer has a page of its own and needs a login; the other kinds are picked and sent
    // within the conversation.
    if (kind !== 'transfer') void conversation.pickAndSendMaterial(kind);
    else if (requireLogin()) router.navigate(buildTokenTransferPath({ source: 'tab_home', agentId }));
  };

  // The hint comes after the spread so that it wins over a `messageHint` in the shared view model.
  return { ...viewModel, messageHint, pickAttachment };
}

/**
 * Handles the kinds that concern the timeline. The caller takes out 'profile' beforehand; here it
 * would pass through without effect.
 */
function applyLiveEvent({ changeTimeline, receive, forgetMessage }: Conversation, event: LiveEvent): void {
  switch (event.kind) {
    case 'message':
      // The updates that come along with a message concern the timeline as it stood, so they are
      // applied before the message is added. An empty list is skipped, as it would change nothing.
      if (event.readUpdates.length > 0)
        changeTimeline((timeline) => applyReadUpdates(timeline, event.readUpdates));
      return receive(event.message);
    case 'read':
      return changeTimeline((timeline) => applyReadUpdates(timeline, event.readUpdates));
    case 'reaction':
      return changeTimeline((timeline) => reactToMessage(timeline, event.messageId, event.reaction));
    case 'deleted':
      return forgetMessage(event.messageId);
    case 'resumed':
      return changeTimeline((timeline) => mergeMessages(timeline, event.messages));
  }
}
