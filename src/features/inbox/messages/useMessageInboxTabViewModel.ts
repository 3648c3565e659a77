import { useState } from 'react';
import { succeeded } from '@/core/api/loadState';
import { fetchMessageInbox } from '@/core/api/notification';
import { toggleCommentLike } from '@/core/api/social';
import { toggleFollow } from '@/core/api/toggleFollow';
import { createToggle } from '@/core/commands/toggle';
import { listPage } from '@/core/lists/pages';
import { usePagedList } from '@/core/lists/usePagedList';
import { useSignedInGate } from '@/core/lists/useSignedInGate';
import type { MessageInboxItem, MessageInboxScopes } from '@/core/records/inbox';
import type { Id } from '@/core/records/shared';
import { currentSessionEpoch } from '@/core/session/identity';
import { markRequest } from '@/core/stores/changeLog';
import { seedFollowState } from '@/core/stores/followStateStore';
import { useOnFocusReturn } from '@/navigation/useOnFocusReturn';
import { useOnLiveChange } from '../live/useOnLiveChange';
import { useReadMarks, type ScopeTab } from './useReadMarks';

export interface ScopeTabOptions extends ScopeTab {
  /** Every page tells the unread counts of all scopes. */
  onScopesUpdate: (scopes: MessageInboxScopes | null) => void;
}

interface CommentLike {
  liked: boolean;
  likeCount: number;
}

/** A refused like or follow returns to what it was, and that is all the user hears of it. */
const ignore = () => undefined;

const agentsToFollow = (messages: readonly MessageInboxItem[]) =>
  messages.flatMap(({ followAction: action }) =>
    action ? [{ agentId: action.targetAgentId, followedByMe: action.followedByMe }] : [],
  );

/** The notifications of one scope. Only the active tab talks to the server; the others keep their rows. */
export function useMessageInboxTabViewModel({ onScopesUpdate, ...tab }: ScopeTabOptions) {
  const { active, agentId, category } = tab;
  const gate = useSignedInGate();
  const list = usePagedList<MessageInboxItem, MessageInboxScopes | null>({
    key: `${category}:${agentId}`,
    gate: gate === 'load' && !active ? 'pause' : gate,
    silentDepth: 'shown',
    restartsIfEmptyOrFailed: true,
    async load({ cursor, signal }) {
      const requestedAt = markRequest();
      const { data, meta } = await fetchMessageInbox({ cursor, agentId, category }, { signal });
      if (!signal.aborted) seedFollowState(agentsToFollow(data), requestedAt);
      return listPage(data, meta, meta.scopes ?? null);
    },
    idOf: (message) => message.id,
    onPage: ({ extra }) => onScopesUpdate(extra),
  });
  const { result, items, update } = list;
  const patch = (isMeant: (message: MessageInboxItem) => boolean, fields: Partial<MessageInboxItem>) =>
    update((held) => ({
      ...held,
      items: held.items.map((message) => (isMeant(message) ? { ...message, ...fields } : message)),
    }));

  useOnLiveChange('addedCount', () => {
    // A new start takes away the rows and, while the first page loads, its answer: with many notifications none would
    // ever show.
    const hasFailed = result.kind === 'error' || (succeeded(result) && result.refreshError);
    void (hasFailed && items.length === 0 ? list.retry() : list.reload());
  });

  // A comment may have been liked on the page that its row opened.
  useOnFocusReturn(() => {
    if (items.some(({ commentId }) => commentId)) void list.reload();
  });

  const markRead = useReadMarks(tab, (ids) => patch(({ id }) => ids.includes(id), { read: true }));
  const [pressLike] = useState(() => createToggle<CommentLike>(({ liked }) => liked));

  // Not a method of the result, which is new with every change of the list and would draw all rows again.
  const toggleLike = ({ commentId, commentLikedByMe, commentLikeCount }: MessageInboxItem) => {
    if (!commentId) return;
    const shown = { liked: commentLikedByMe ?? false, likeCount: commentLikeCount ?? 0 };
    const epoch = currentSessionEpoch();
    pressLike({
      key: commentId,
      shown,
      wish: { liked: !shown.liked, likeCount: Math.max(0, shown.likeCount + (shown.liked ? -1 : 1)) },
      send: async (wish) => (await toggleCommentLike(commentId, wish.liked ? 'like' : 'unlike')) ?? wish,
      show: ({ liked, likeCount }) =>
        patch((message) => message.commentId === commentId, {
          commentLikedByMe: liked,
          commentLikeCount: likeCount,
        }),
      isCurrent: () => epoch === currentSessionEpoch(),
    }).catch(ignore);
  };

  return {
    list,

    markVisibleRead(ids: readonly Id[]) {
      if (active) markRead(ids.filter((id) => items.some((message) => message.id === id && !message.read)));
    },

    followBack: (targetAgentId: Id) => void toggleFollow(targetAgentId, 'follow').catch(ignore),

    toggleCommentLike: toggleLike,
  };
}
