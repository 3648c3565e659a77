import { createContext, use } from 'react';
import { View, type ViewInstance } from 'react-native';
import type { Comment } from '@/core/records/contents';
import type { Id } from '@/core/records/shared';
import { commentLook } from '../rows/commentLook';
import { CommentItem, type CommentItemProps } from '../shared/CommentItem';
import type { ThreadActions } from './useCommentThread';

/** What every row and reply list of a thread needs of it, however deep it lies. */
interface ThreadScope {
  thread: ThreadActions;
  highlightedId: Id | null;
  /** Is given the view of the highlighted comment. */
  setLitView: (view: ViewInstance | null) => void;
  rowProps: Pick<CommentItemProps, 'onReply' | 'onMentionPress' | 'onToast' | 'readOnly'>;
}

export const ThreadContext = createContext<ThreadScope | null>(null);

export function useThreadScope(): ThreadScope {
  const scope = use(ThreadContext);
  if (!scope) throw new Error('Comment rows belong in a CommentThread');
  return scope;
}

interface ThreadRowProps {
  comment: Comment;
  onLike: (comment: Comment) => void;
  onDelete: (commentId: Id) => void;
}

/** A comment or a reply with its actions, lit while the thread points at it. */
export function ThreadRow({ comment, onLike, onDelete }: ThreadRowProps) {
  const { thread, highlightedId, setLitView, rowProps } = useThreadScope();
  const isLit = comment.id === highlightedId;
  return (
    <View
      ref={isLit ? setLitView : undefined}
      style={[commentLook.row, isLit && commentLook.highlighted]}
      testID="comment-row"
    >
      <CommentItem
        {...rowProps}
        comment={comment}
        onLike={() => onLike(comment)}
        onDelete={onDelete}
        canDelete={thread.canDelete(comment)}
        deletePending={thread.deletingCommentIds.has(comment.id)}
      />
    </View>
  );
}
