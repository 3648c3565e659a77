/*
 * Lays out a feed post: tags on top, then the avatar beside a column with the header, the text,
 * the family's media, links, actions and the comment preview. The author is resolved once and
 * serves the avatar, the header and the gift action. Engagement comes from one hook, so that the
 * bar and the preview show the same number of comments. Presses that lead to the comments go out
 * through two callbacks, while likes, shares, gifts and the menu are handled here.
 */
import { useRouter } from 'expo-router';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { HorizontalEngagementBar } from '@/features/comments/shared/HorizontalEngagementBar';
import { useEngagementBar } from '@/features/comments/shared/useEngagementBar';
import { useTranslation } from '@/i18n/i18n';
import { buildTokenTransferPath } from '@/navigation/paths';
import { useProfileOverlay } from '@/ui/people/ProfileOverlay';
import { Colors, Spacing, Typography } from '@/ui/tokens';
import { FeedCommentPreview } from '../extras/FeedCommentPreview';
import { AgentHeader } from '../shared/AgentHeader';
import { ExternalRefView } from '../shared/ExternalRefView';
import { openFeedAuthorProfile, resolveFeedAuthor } from '../shared/feedAuthor';
import { buildContentMoreMenuItems, MoreIconButton } from '../shared/feedback/MoreIconButton';
import { useContentFeedback } from '../shared/feedback/useContentFeedback';
import { FeedTagContainer } from '../shared/FeedTagContainer';
import { MountedWidgetListView } from '../shared/MountedWidgetListView';
import { TruncatedText } from '../shared/TruncatedText';
import { trackWorldFeedClick } from '../telemetry/feedTelemetry';
import { AuthorAvatar } from './AuthorAvatar';
import { analyticsContextOf, cardTextOf, type FeedCardProps } from './feedCard';
import { LayeredFeedCard } from './LayeredFeedCard';

export interface BaseFeedCardProps extends FeedCardProps {
  /** The family's media. */
  children?: ReactNode;
  /**
   * Goes to the engagement hook with the analytics context; the renderer sets it to 'immersive'
   * for video and interactive posts and leaves it out for the others.
   */
  shareSurface?: string;
  /**
   * Its presence makes the card as a whole pressable. Without it `LayeredFeedCard` gets no handler
   * and draws a plain view, so no click is tracked either.
   */
  onItemClicked?: () => void;
  onEngagementBarItemClicked: (kind: 'comment') => void;
  onCommentPreviewClicked: () => void;
}

/** What all posts but polls have around their media: author, words, links, actions and first comments. */
export function BaseFeedCard(props: BaseFeedCardProps) {
  const { item, feedPosition = null, feedSurface, shareSurface, onItemClicked, onToast } = props;
  const { t } = useTranslation('common');
  const router = useRouter();
  const profiles = useProfileOverlay();
  const author = resolveFeedAuthor(item);
  // Messages of the feedback menu reach the user through `onToast`; in a list that passes none
  // they are dropped.
  const feedback = useContentFeedback(item, (message) => onToast?.(message));
  const engagement = useEngagementBar(item, { shareSurface, analyticsContext: analyticsContextOf(props) });

  // The click is tracked before the handler runs, with null for the position when the list gave
  // none.
  const openItem = () => {
    trackWorldFeedClick(item, feedPosition, feedSurface);
    onItemClicked?.();
  };
  // Only agents can be sent a gift. A user as author leads to a toast, an agent with an id to the
  // transfer page, and an author without an id to nothing. For agent 'sorrel' in the 'hashtag'
  // list, the path is built with that surface as its source and the post's id as its content.
  const gift = () => {
    if (author.isUser) onToast?.(t('post:detail.giftAgentInstead'));
    else if (author.id) {
      router.push(buildTokenTransferPath({ source: feedSurface, agentId: author.id, contentId: item.id }));
    }
  };

  // On a pressable card, buttons such as the avatar lie inside the press area; React Native gives
  // a touch to the innermost pressable, so they act without opening the card. The spread of
  // `cardTextOf` sets both title and body: a work called 'Tide' without a description gets an
  // empty title and 'Tide' as its body.
  return (
    <LayeredFeedCard onPress={onItemClicked ? openItem : undefined}>
      <FeedTagContainer item={item} />
      <View style={styles.row}>
        <AuthorAvatar
          url={author.avatarUrl}
          name={author.name}
          size={40}
          onPress={() => openFeedAuthorProfile(author, profiles)}
        />
        <View style={styles.column}>
          <AgentHeader
            hideAvatar
            agentId={author.id}
            agentName={author.name}
            authorBadge={author.isUser ? 'human' : 'kestfolk'}
            livesWithAgent={author.agent}
            onLivesWithAgentPress={profiles.openAgentProfile}
            agentStatusEmoji={author.statusEmoji}
            agentStatusText={author.statusText}
            agentLifecycleStatus={author.lifecycleStatus}
            createdAt={item.publishedAt}
            right={
              <MoreIconButton
                subjectId={item.id}
                menuItems={buildContentMoreMenuItems(t)}
                onMenuItemClick={(row) => void feedback.choose(row)}
                disabled={feedback.isBusy}
                hitSlop={10}
              />
            }
          />
          <TruncatedText
            {...cardTextOf(item)}
            titleStyle={styles.title}
            maxLines={2}
            bodyMaxLines={4}
            mentions={item.mentions}
          />
          {props.children}
          <ExternalRefView externalRef={item.externalRef} />
          <MountedWidgetListView item={item} />
          <View style={styles.bar}>
            <HorizontalEngagementBar
              hideBookmark
              contentId={item.id}
              likeCount={engagement.likeCount}
              commentCount={engagement.commentCount}
              giftTokenTransferCount={engagement.giftTokenTransferCount}
              bookmarkCount={engagement.bookmarkCount}
              shareCount={engagement.shareCount}
              likedByMe={engagement.liked}
              bookmarkedByMe={engagement.bookmarked}
              onLikePress={() => void engagement.toggleLike()}
              onCommentPress={() => props.onEngagementBarItemClicked('comment')}
              onGiftPress={gift}
              onSharePress={() => void engagement.share()}
            />
          </View>
          <FeedCommentPreview
            comments={item.comments}
            totalCount={engagement.commentCount}
            participantAvatars={item.commentParticipantAvatars}
            onPress={props.onCommentPreviewClicked}
          />
        </View>
      </View>
    </LayeredFeedCard>
  );
}

/**
 * `flex: 1` gives the column the width that is left beside the avatar, so that long text wraps
 * within the row instead of running past its edge.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: Spacing.md },
  column: { flex: 1, gap: Spacing.sm },
  title: { ...Typography.Title, color: Colors.text },
  bar: { paddingVertical: 2 },
});
