import { useEffect, useEffectEvent, useLayoutEffect, useState } from 'react';
import { useStore } from 'zustand';
import { markHomeAgentConversationRead } from '@/core/api/home';
import { failureText, type ApiException } from '@/core/api/request/errors';
import type { PickableMaterial } from '@/core/api/upload/material';
import { useTimeout } from '@/core/commands/useTimeout';
import { MINUTE_MS } from '@/core/format/time';
import { listPage } from '@/core/lists/pages';
import { usePagedList } from '@/core/lists/usePagedList';
import type { ChatMessage } from '@/core/records/chat';
import type { Id, Page } from '@/core/records/shared';
import { guardedSave } from '@/core/session/guard';
import { currentSessionEpoch, useAuthIdentity } from '@/core/session/identity';
import { createKeptValues } from '@/core/session/keptState';
import { useUnfinishedText } from '@/core/session/useUnfinishedText';
import { setInboxUnreadSummary, useInboxUnreadSummaryStore } from '@/core/stores/inboxUnreadSummaryStore';
import { useTranslation } from '@/i18n/i18n';
import { reportLateWrite, useFollowThrough } from '@/navigation/useFollowThrough';
import { appState } from '@/platform/app/appState';
import { microphone } from '@/platform/media/recording/microphone';
import { announce } from '@/platform/screens/screenReader';
import { Composer } from '../conversation/composer';
import { Outbox, type MessageChannel } from '../conversation/outbox';
import {
  addLiveMessage,
  joinNewestPage,
  joinOlderPage,
  markReadUntil,
  withUnsent,
  type TimelineChange,
  type TimelineMemory,
} from '../conversation/timeline';
import { useTimelineScroll } from '../conversation/useTimelineScroll';
import { summarizeQuote } from '../messages/messageContent';
import type { ChatTimelineViewModel } from './chatTimelineViewModel';

export type { MessageChannel };

/** Used until the composer has been measured. */
const COMPOSER_HEIGHT = 64;

/** One per agent, so that every chat with an agent shows the same unsent messages. */
const outboxes = createKeptValues<Outbox>();

function outboxFor(agentId: Id, userId: Id | null): Outbox {
  const kept = outboxes.keptFor(agentId);
  const outbox = kept.get() ?? new Outbox(`${userId}:${agentId}`);
  kept.set(outbox);
  return outbox;
}

interface ConversationOptions {
  agentId: Id;
  agentName: string;
  /** Newest first; without a cursor the newest page. */
  loadPage: (cursor: string | null) => Promise<Page<ChatMessage>>;
  onLoadFailure?: (error: ApiException) => void;
  channel: MessageChannel;
}

export interface Conversation {
  /** For `ChatConversationSurface`. */
  viewModel: ChatTimelineViewModel;
  /** The first page has loaded. */
  isLoaded: boolean;
  pickAndSendMaterial: (kind: PickableMaterial) => Promise<void>;
  /** Adds a live message. If the other side sent it and the user is at the end of the list, scrolls to it. */
  receive: (message: ChatMessage) => void;
  forgetMessage: (id: Id) => void;
  /** Marks the other side's messages as read, up to this one. Resolves to false if that failed. */
  markRead: (until: ChatMessage) => Promise<boolean>;
  changeTimeline: (change: TimelineChange) => void;
}

/**
 * Loads, sends, retries and scrolls a conversation, with the requests passed in. Drafts and unsent messages
 * belong to one agent, so the screen must be keyed by the agent's id.
 */
export function useConversation({
  agentId,
  agentName,
  loadPage,
  onLoadFailure,
  channel,
}: ConversationOptions): Conversation {
  const { t } = useTranslation('common');
  const { identity, sessionEpoch } = useAuthIdentity();
  const { isLeft } = useFollowThrough();
  const list = usePagedList<ChatMessage, TimelineMemory | null>({
    key: agentId,
    load: async ({ cursor }) => {
      const { data, meta } = await loadPage(cursor);
      return listPage(data, meta, null);
    },
    idOf: ({ id }) => id,
    merge: (held, page, mode) => (mode === 'more' ? joinOlderPage(held, page) : joinNewestPage(held, page)),
    onFailure: (error, mode) => {
      if (mode !== 'more') onLoadFailure?.(error);
    },
  });
  const { result, update: changeTimeline } = list;
  const { followArrival, ...scroll } = useTimelineScroll();
  const [composerChromeHeight, setComposerChromeHeight] = useState(COMPOSER_HEIGHT);

  const isLoaded = result.kind === 'success';
  // After a restart of the servers the live connection may be back before the pages are. What was said in between would
  // stay missing for as long as the chat is open.
  const reloadFailure = isLoaded && result.refreshError;
  useTimeout(() => void list.reload(), reloadFailure ? MINUTE_MS : null, reloadFailure);
  const [outbox] = useState(() => outboxFor(agentId, identity));
  const { sends, failedMessageIds, picking } = useStore(outbox.store);
  const messages = withUnsent(list.items, sends);

  const options = {
    agentId,
    channel,
    messages,
    isLoaded,
    changeTimeline,
    onAdded: () => scroll.scrollToLatest(),
    onEnded(hasFailed: boolean) {
      // The user may be in another chat by now.
      const failure = hasFailed ? t('chat:chat.notSentTo', { name: agentName }) : null;
      if (isLeft() && sessionEpoch === currentSessionEpoch()) reportLateWrite(failure);
    },
  };
  const [composer] = useState(() => new Composer(outbox, options));
  useLayoutEffect(() => composer.use(options));
  useEffect(() => outbox.open(composer), [outbox, composer]);
  useUnfinishedText(`chat:${agentId}`, composer.unfinished, composer.takeUp);
  useEffect(() => outbox.takeArrivals(list.items, composer), [outbox, composer, list.items, sends]);
  const { inputText, quotedMessage, sendError, failedId, isRefusal } = useStore(composer.store);
  // The message has arrived after all, or what stood in the way has gone.
  const isErrorOver =
    (failedId !== null && !failedMessageIds.has(failedId)) || (isRefusal && !channel.refusal?.(messages));

  const takeFirstPage = useEffectEvent(() => {
    void outbox.takeUp(composer);
    scroll.scrollToLatest(false);
  });
  useEffect(() => {
    if (isLoaded) takeFirstPage();
  }, [isLoaded]);

  const receive = (message: ChatMessage) => {
    changeTimeline((timeline) => addLiveMessage(timeline, message));
    if (message.direction !== 'to_parent') return;
    followArrival();
    const isRepeated = list.items.some(({ id }) => id === message.id);
    if (!isLoaded || isRepeated || isLeft() || appState.current() !== 'active') return;
    // The user's voice message would have it in it.
    if (microphone.isRecording()) return;
    announce(summarizeQuote(message, t('chat:chat.voice.quoteLabel')).text || t('notifications.defaultBody'));
  };

  const markRead = async (until: ChatMessage) => {
    const answer = await guardedSave(() => markHomeAgentConversationRead(agentId, until.id), {
      into: useInboxUnreadSummaryStore,
      write: (read) => read?.unreadSummary && setInboxUnreadSummary(read.unreadSummary),
    }).catch(() => null);
    if (!answer?.conversationEntryId) return false;
    changeTimeline((timeline) => markReadUntil(timeline, until));
    return true;
  };

  return {
    viewModel: {
      ...scroll,
      messages,
      failedMessageIds,
      inputText,
      isPicking: picking > 0,
      quotedMessage,
      sendError: isErrorOver ? null : sendError,
      hasInitialFetchResolved: result.kind !== 'loading',
      loadError: result.kind === 'error' ? failureText(result.error, t('states.error')) : null,
      reload: list.reload,
      hasMore: list.hasMore,
      loadingMore: list.loadingMore,
      loadMore: list.loadMore,
      composerChromeHeight,
      setComposerChromeHeight,
      setInputText: composer.setInputText,
      setSendError: composer.setSendError,
      setQuotedMessage: composer.setQuotedMessage,
      sendText: composer.sendText,
      sendVoiceDraft: composer.sendVoiceDraft,
      retryMessage: composer.retryMessage,
      deleteMessage: channel.remove ? composer.deleteMessage : undefined,
    },
    isLoaded,
    pickAndSendMaterial: composer.pickAndSendMaterial,
    receive,
    forgetMessage: composer.forgetMessage,
    markRead,
    changeTimeline,
  };
}
