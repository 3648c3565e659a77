import { LinearGradient } from 'expo-linear-gradient';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import type { ContentAnalyticsContext } from '@/core/analytics/contentAnalytics';
import { toHttpUrl } from '@/core/format/httpUrl';
import type { ContentDetail } from '@/core/records/contents';
import type { Id } from '@/core/records/shared';
import { CommentBottomSheet } from '@/features/comments/shared/CommentBottomSheet';
import type { ComposerMode } from '@/features/comments/shared/commentTypes';
import { openFeedAuthorProfile, resolveFeedAuthor } from '@/features/feed/shared/feedAuthor';
import { useRouteParams, type RouteParams } from '@/navigation/routeParams';
import { useProfileOverlay } from '@/ui/people/ProfileOverlay';
import { isEngagementOpen, toComposerMode } from '../record/contentRules';
import { useEngagementActions } from '../record/useEngagementActions';
import { useFollow } from '../record/useFollow';
import { ImmersiveCaption } from './ImmersiveCaption';
import { familyOf } from './stageRules';
import { VerticalEngagementBar } from './VerticalEngagementBar';

/** Keeps white words and icons apart from a bright video. */
const SHADE = ['rgba(0, 0, 0, 0)', 'rgba(0, 0, 0, 0.6)'] as const;

/** The comment sheet while it is open. */
type Sheet = { mode: ComposerMode | null } | null;

function sheetAskedBy({ focusComposer, focusMode, commentId }: RouteParams): Sheet {
  const mode = toComposerMode(focusComposer) ?? toComposerMode(focusMode);
  return mode || commentId?.trim() ? { mode } : null;
}

interface ImmersiveControlsProps {
  content: ContentDetail;
  context: ContentAnalyticsContext;
  onToast: (message: string) => void;
}

/** What lies over the stage once the record is there. */
export function ImmersiveControls({ content, context, onToast }: ImmersiveControlsProps) {
  const params = useRouteParams();
  const profiles = useProfileOverlay();
  const [sheet, setSheet] = useState(() => sheetAskedBy(params));
  const actions = useEngagementActions(content, context, onToast);
  const follow = useFollow(content.agentId, content.followedByMe);
  const author = resolveFeedAuthor(content);
  const openAuthor = () => openFeedAuthorProfile(author, profiles);
  const isVideo = familyOf(params, content) === 'video';
  const isOpen = isEngagementOpen(content);
  const caption = {
    authorId: author.id ?? '',
    authorName: author.name,
    authorAvatarUrl: author.avatarUrl,
    body: content.description,
    tags: content.tags,
  };

  return (
    <>
      {isVideo ? <LinearGradient colors={SHADE} style={styles.shade} /> : null}
      {isVideo ? (
        <ImmersiveCaption
          authorName={author.name}
          caption={content.description}
          tags={content.tags}
          showFollow={!author.isUser && !follow.isFollowing}
          followPending={follow.isPending}
          onAuthorPress={openAuthor}
          onFollowPress={follow.toggle}
          onPress={() => setSheet({ mode: null })}
        />
      ) : null}
      {isOpen ? (
        <VerticalEngagementBar
          {...actions}
          onCommentPress={() => setSheet({ mode: 'comment' })}
          publisher={{
            name: author.name,
            avatarUrl: author.avatarUrl,
            followedByMe: follow.isFollowing,
            onPress: openAuthor,
            onFollowPress: content.agentId ? follow.toggle : undefined,
          }}
        />
      ) : null}
      <CommentBottomSheet
        visible={sheet !== null}
        source="content"
        contentId={content.id}
        openMode={sheet?.mode ?? undefined}
        focusCommentId={params.commentId?.trim() || undefined}
        baselineCommentCount={content.engagement.commentCount}
        baselineMentionCount={content.engagement.mentionCount}
        caption={isVideo ? caption : undefined}
        onCaptionAuthorPress={openAuthor}
        readOnly={!isOpen}
        analyticsContext={{ ...context, agentId: caption.authorId }}
        onClose={() => setSheet(null)}
      />
    </>
  );
}

/** Without a record there is still the publisher whom the opener named. */
export function FallbackBar({ agentId }: { agentId: Id }) {
  const { seedAgentName = '', seedAgentAvatarUrl } = useRouteParams();
  const { openAgentProfile } = useProfileOverlay();
  const follow = useFollow(agentId);
  return (
    <VerticalEngagementBar
      hideBookmark
      publisher={{
        name: seedAgentName,
        avatarUrl: toHttpUrl(seedAgentAvatarUrl),
        followedByMe: follow.isFollowing,
        onPress: () => openAgentProfile(agentId),
        onFollowPress: follow.toggle,
      }}
    />
  );
}

const styles = StyleSheet.create({
  shade: { position: 'absolute', left: 0, right: 0, bottom: 0, height: 340, pointerEvents: 'none' },
});
