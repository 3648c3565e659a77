import { useRef, type ReactElement, type ReactNode } from 'react';
import {
  FlatList,
  StyleSheet,
  Text,
  View,
  type RefreshControlProps,
  type StyleProp,
  type ViewStyle,
} from 'react-native';
import { failureText } from '@/core/api/request/errors';
import type { PagedList } from '@/core/lists/usePagedList';
import type { Comment, MentionRef } from '@/core/records/contents';
import type { Id } from '@/core/records/shared';
import { useTranslation } from '@/i18n/i18n';
import { useOnAppReturn } from '@/navigation/useOnFocusReturn';
import { useFocusScroll } from '@/platform/scrolling/focusScroll';
import { END_THRESHOLD, isNearEnd } from '@/ui/lists/PagedRows';
import { EmptyStateView } from '@/ui/states/EmptyStateView';
import { ErrorView } from '@/ui/states/ErrorView';
import { Spinner } from '@/ui/states/Spinner';
import { useTextFace } from '@/ui/text/useTextFace';
import { Colors, pageHorizontalPadding, quietInk, Spacing, Typography } from '@/ui/tokens';
import { useToast } from '@/ui/useToast';
import { CommentCaptionHeader } from '../thread/CommentCaptionHeader';
import { NestedReplies } from '../thread/NestedReplies';
import { PinnedComment } from '../thread/PinnedComment';
import { ThreadContext, ThreadRow, useThreadScope } from '../thread/ThreadRow';
import { useCommentThread } from '../thread/useCommentThread';
import { useReveal } from '../thread/useReveal';
import { useScrollPastHeader } from '../thread/useScrollPastHeader';
import {
  commentTargetOf,
  type CommentCaption,
  type CommentReplyTarget,
  type CommentSource,
} from './commentTypes';

export interface CommentThreadProps {
  source: CommentSource;
  /** For a moment, its `commentContentId`. */
  contentId: Id;
  focusCommentId?: Id;
  /** A comment that the parent has just posted, to be added to the list. */
  newComment?: Comment | null;
  /** Reloads the comments when it changes to a value other than 0. */
  refreshToken?: number;
  /** Called with the comments and replies of every loaded page. */
  onLoaded?: (comments: readonly Comment[]) => void;
  onReply: (target: CommentReplyTarget) => void;
  /** Called instead of opening the profile. */
  onMentionPress?: (mention: MentionRef) => void;
  caption?: CommentCaption | null;
  onCaptionAuthorPress?: () => void;
  readOnly?: boolean;
  /** Rendered above the comments in the same scroll view, at full width and in every state. */
  header?: ReactNode;
  /** Scrolls to the comments once, as soon as they have loaded. */
  scrollsPastHeader?: boolean;
  refreshControl?: ReactElement<RefreshControlProps>;
  /** Called on every scroll event, with whether the list has left its top. */
  onScrolled?: (isScrolled: boolean) => void;
  listStyle?: StyleProp<ViewStyle>;
}

/** The comments of a content or a moment as one list that fills its parent. */
export function CommentThread(props: CommentThreadProps) {
  return <Thread key={`${props.source}:${props.contentId}`} {...props} />;
}

function Thread(props: CommentThreadProps) {
  const { source, contentId, focusCommentId, newComment, refreshToken, onLoaded, caption, onScrolled } =
    props;
  const { onReply, onMentionPress, readOnly } = props;
  const { t } = useTranslation('comments');
  const face = useTextFace();
  const { toast, showToast: onToast } = useToast();
  const target = commentTargetOf(source, contentId);
  const thread = useCommentThread({ target, focusCommentId, newComment, refreshToken, onLoaded, onToast });
  const { list, pinnedComment } = thread;
  const isLoaded = list.result.kind === 'success';
  const rows = isLoaded ? list.items : [];
  const { listRef, topRef, listProps, ...highlight } = useReveal(thread.revealRequest, rows);
  const focusScroll = useFocusScroll();
  const onHeaderLayout = useScrollPastHeader(listRef, isLoaded && props.scrollsPastHeader === true);
  const isAtTop = useRef(true);
  useOnAppReturn(() => {
    // Further down, new comments would push away the one that is being read.
    if (isAtTop.current) void list.reload();
  });

  const header = (
    <>
      <View ref={topRef} collapsable={false} onLayout={onHeaderLayout}>
        {props.header}
      </View>
      {isLoaded ? (
        <View style={styles.inset}>
          {caption ? (
            <CommentCaptionHeader caption={caption} onAuthorPress={props.onCaptionAuthorPress} />
          ) : null}
          <Text accessibilityRole="header" style={[styles.total, face('600')]}>
            {t('allComments', { count: thread.totalCount })}
          </Text>
          {pinnedComment ? <PinnedComment comment={pinnedComment} /> : null}
          {pinnedComment ? <NestedReplies parent={pinnedComment} /> : null}
        </View>
      ) : null}
    </>
  );

  const rowProps = { onReply, onMentionPress, onToast, readOnly };
  return (
    <ThreadContext value={{ thread: thread.actions, ...highlight, rowProps }}>
      <View style={styles.fill}>
        <FlatList
          ref={listRef}
          testID="comment-thread"
          {...listProps}
          {...focusScroll}
          // Renders only the rows that have changed.
          strictMode
          data={rows}
          keyExtractor={idOf}
          renderItem={renderComment}
          ListHeaderComponent={header}
          ListEmptyComponent={<WithoutRows {...list} />}
          // As high without the spinner: at its end the list asks again whenever its height changes, also after a failure.
          ListFooterComponent={
            list.hasMore ? (
              <View style={styles.more}>{list.loadingMore ? <Spinner color={Colors.brand} /> : null}</View>
            ) : undefined
          }
          onEndReached={() => void list.loadMore()}
          onEndReachedThreshold={END_THRESHOLD}
          onScrollEndDrag={({ nativeEvent }) => {
            if (isNearEnd(nativeEvent)) void list.loadMore();
          }}
          onScroll={({ nativeEvent }) => {
            isAtTop.current = nativeEvent.contentOffset.y <= 0;
            onScrolled?.(!isAtTop.current);
          }}
          refreshControl={props.refreshControl}
          keyboardShouldPersistTaps="handled"
          style={props.listStyle}
          contentContainerStyle={styles.content}
        />
        {toast}
      </View>
    </ThreadContext>
  );
}

const idOf = ({ id }: Comment) => id;
const renderComment = ({ item }: { item: Comment }) => <RootComment comment={item} />;

function RootComment({ comment }: { comment: Comment }) {
  const { thread } = useThreadScope();
  return (
    <View style={styles.inset}>
      <ThreadRow comment={comment} onLike={thread.likeRoot} onDelete={thread.remove} />
      <NestedReplies parent={comment} />
    </View>
  );
}

function WithoutRows({ result, retry }: Pick<PagedList<Comment>, 'result' | 'retry'>) {
  const { t } = useTranslation('comments');
  if (result.kind === 'success') return <EmptyStateView title={t('states.noComments')} />;
  if (result.kind === 'error') {
    const message = `${t('states.error')}\n${failureText(result.error, '')}`.trim();
    return (
      <View style={styles.state}>
        <ErrorView message={message} onRetry={retry} />
      </View>
    );
  }
  return (
    <View style={styles.state}>
      <Spinner color={Colors.brand} />
      <Text style={styles.loading}>{t('states.loading')}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  content: { flexGrow: 1, paddingBottom: Spacing.sm },
  inset: { paddingHorizontal: pageHorizontalPadding },
  total: { ...Typography.Body, paddingBottom: Spacing.xs, color: Colors.text },
  more: { height: 44, justifyContent: 'center' },
  state: { flexGrow: 1, minHeight: 160, justifyContent: 'center', gap: Spacing.sm },
  loading: { ...Typography.Body, color: quietInk, textAlign: 'center' },
});
