import { useEffect, useEffectEvent, useState } from 'react';
import { usePagedList } from '@/core/lists/usePagedList';
import type { Comment } from '@/core/records/contents';
import type { Id } from '@/core/records/shared';
import { useOnLateWrite } from '@/navigation/useFollowThrough';
import { changeRow, putFirst, removeRow, withLike } from './threadRules';
import type { ThreadActions } from './useCommentThread';

/** The replies filed under one comment. A hidden list forgets them, and loads afresh when it is shown again. */
export function useReplies(thread: ThreadActions, parentId: Id, opensByItself: boolean) {
  const { postedReply, recounted } = thread;
  const newReply = postedReply?.parentCommentId === parentId ? postedReply : null;
  const [isOpen, setIsOpen] = useState(opensByItself);
  const [openedFor, setOpenedFor] = useState<Comment | null>(null);
  if (newReply && newReply !== openedFor) {
    setOpenedFor(newReply);
    setIsOpen(true);
  }

  const list = usePagedList({
    key: parentId,
    gate: isOpen ? 'load' : 'wait',
    load: ({ cursor }) => thread.loadRepliesPage(parentId, cursor),
    idOf: (reply) => reply.id,
    silentDepth: 'shown',
  });
  useOnLateWrite(() => void list.reload());

  const setReplyCount = (id: Id | null, replyCountOf: (row: Comment) => number) => {
    const row = list.items.find((reply) => reply.id === id);
    if (!row) return;
    const replyCount = replyCountOf(row);
    list.update((replies) => changeRow(replies, row.id, (held) => ({ ...held, replyCount })));
  };

  const takeIn = useEffectEvent((reply: Comment) => {
    if (reply === newReply) return list.update((replies) => putFirst(replies, reply));
    // An answer to one of these replies opens a list under that one.
    setReplyCount(reply.parentCommentId, ({ replyCount }) => replyCount + 1);
  });
  useEffect(() => {
    if (postedReply) takeIn(postedReply);
  }, [postedReply]);

  const recount = useEffectEvent(setReplyCount);
  useEffect(() => {
    if (recounted) recount(recounted.id, () => recounted.replyCount);
  }, [recounted]);

  return {
    list,
    isOpen,
    show: () => setIsOpen(true),
    hide: () => setIsOpen(false),
    like: (reply: Comment) =>
      thread.like(reply, (mark) =>
        list.update((replies) => changeRow(replies, reply.id, (row) => withLike(row, mark))),
      ),
    async remove(id: Id) {
      if (await thread.remove(id)) list.update((replies) => removeRow(replies, id));
    },
  };
}
