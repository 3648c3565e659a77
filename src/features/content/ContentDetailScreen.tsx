import { useEffect } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { ContentAnalyticsContext } from '@/core/analytics/contentAnalytics';
import type { ContentDetail } from '@/core/records/contents';
import { useAuthIdentity } from '@/core/session/identity';
import { useRemovalsStore } from '@/core/stores/removalsStore';
import { CommentComposer } from '@/features/comments/shared/CommentComposer';
import { CommentThread } from '@/features/comments/shared/CommentThread';
import { useContentViewAnalytics } from '@/features/comments/shared/useContentViewAnalytics';
import { isOwnPost } from '@/features/feed/shared/feedAuthor';
import { useFeedVisibilityStore } from '@/features/feed/shared/feedback/feedVisibilityStore';
import { useTranslation } from '@/i18n/i18n';
import { useRouteParams } from '@/navigation/routeParams';
import { useOnAppReturn, useOnFocusReturn } from '@/navigation/useOnFocusReturn';
import { useKeyboardAvoidance } from '@/ui/forms/useKeyboardAvoidance';
import { ToolbarPage } from '@/ui/headers/ToolbarPage';
import { PullToRefresh } from '@/ui/lists/PullToRefresh';
import { LoadingView } from '@/ui/states/LoadingView';
import { NotFoundView } from '@/ui/states/NotFoundView';
import { useToast } from '@/ui/useToast';
import { PostOptionsSheet } from './choices/PostOptionsSheet';
import { ContentCard } from './detail/ContentCard';
import { hasPage, withPoll } from './detail/detailRules';
import { useDetailComments } from './detail/useDetailComments';
import { useOwnPost } from './detail/useOwnPost';
import { isEngagementOpen, toComposerMode, viewContextOf } from './record/contentRules';
import { FeedbackMenu } from './record/FeedbackMenu';
import { useContentRecord } from './record/useContentRecord';

/** One content with its comments. */
export function ContentDetailScreen() {
  const { t } = useTranslation('post');
  const params = useRouteParams();
  const contentId = params.id ?? '';
  const record = useContentRecord(contentId);
  const { toast, showToast } = useToast();
  const context = record.content && viewContextOf(record.content, 'detail', params);
  const content = record.content && hasPage(record.content) ? record.content : null;
  useContentViewAnalytics(context);
  // A link that is tapped again only brings the app back. Without the post there is nothing to pull, either.
  useOnAppReturn(() => void record.reload(), content ? undefined : 0);

  useEffect(() => {
    if (record.isGone && contentId) useFeedVisibilityStore.getState().hideContent(contentId);
  }, [record.isGone, contentId]);

  const withoutContent = record.isLoading ? <LoadingView /> : <NotFoundView message={t('detail.notFound')} />;
  return (
    <ToolbarPage
      title={t('title')}
      right={content ? <FeedbackMenu content={content} onToast={showToast} /> : null}
    >
      {content && context ? (
        <Post key={content.id} content={content} context={context} record={record} showToast={showToast} />
      ) : (
        withoutContent
      )}
      {toast}
    </ToolbarPage>
  );
}

interface PostProps {
  content: ContentDetail;
  context: ContentAnalyticsContext;
  record: ReturnType<typeof useContentRecord>;
  showToast: (message: string) => void;
}

function Post({ content, context, record, showToast }: PostProps) {
  const { t } = useTranslation('common');
  const params = useRouteParams();
  const { bottom } = useSafeAreaInsets();
  const keyboard = useKeyboardAvoidance(useWindowDimensions().height);
  const isOwn = isOwnPost(content, useAuthIdentity().identity);
  const isOpen = isEngagementOpen(content);
  const comments = useDetailComments({
    content,
    context,
    focusCommentId: params.commentId,
    firstFocus: toComposerMode(params.focusComposer),
    showToast,
  });
  const refresh = () => {
    comments.reloadThread();
    void record.refresh();
  };
  const ownPost = useOwnPost({
    content,
    showToast,
    onVisibilityChanged(visibility) {
      // The reload may fail, and a post that is public again must not go on looking private.
      record.update((held) => ({ ...held, visibility }));
      refresh();
    },
    onFailure: () => void record.reload(),
  });
  // Its visibility may have been changed on another of its pages. If it was deleted there, this one is about to close.
  useOnFocusReturn(() => {
    const isDeleted = useRemovalsStore.getState().contentIds.includes(content.id);
    if (isOwn && !isDeleted) void record.reload();
  }, 'pages');
  const sayComingSoon = () => showToast(t('states.comingSoon'));

  return (
    <View style={[styles.fill, { paddingBottom: isOpen ? keyboard.offset : bottom }]}>
      <CommentThread
        {...comments.threadProps}
        scrollsPastHeader={params.scrollToComments === '1'}
        readOnly={!isOpen}
        refreshControl={<PullToRefresh refreshing={record.isRefreshing} onRefresh={refresh} />}
        header={
          <ContentCard
            content={content}
            context={context}
            onEdit={isOwn ? ownPost.openSheet : undefined}
            onPollChange={(poll) =>
              record.update((held) => ({ ...held, pollList: withPoll(held.pollList, poll) }))
            }
            onCommentPress={comments.focusComposer}
            onToast={showToast}
          />
        }
      />
      {isOpen ? (
        <CommentComposer
          {...comments.composerProps}
          focusRequest={comments.focusRequest}
          onVoicePress={sayComingSoon}
          onAttachTap={sayComingSoon}
          keyboardAvoidingEnabled={false}
        />
      ) : null}
      {isOwn ? <PostOptionsSheet {...ownPost.sheet} /> : null}
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
