/*
 * Draws one content from top to bottom: tags, author, polls, words and media, external reference,
 * widgets and, where the rules leave engagement open, the bar of actions. The card keeps no record
 * of its own. It reads `content` from its props and hands a changed poll, a press on comments or a
 * message to the page's callbacks. The author row takes one of two headers, for a person or for an
 * agent, and its right end is for either editing or following.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import type { ContentAnalyticsContext } from '@/core/analytics/contentAnalytics';
import type { ContentDetail, Poll } from '@/core/records/contents';
import { HorizontalEngagementBar } from '@/features/comments/shared/HorizontalEngagementBar';
import { AgentHeader } from '@/features/feed/shared/AgentHeader';
import { ExternalRefView } from '@/features/feed/shared/ExternalRefView';
import { resolveFeedAuthor } from '@/features/feed/shared/feedAuthor';
import { FeedTagContainer } from '@/features/feed/shared/FeedTagContainer';
import { MountedWidgetListView } from '@/features/feed/shared/MountedWidgetListView';
import { PollCard } from '@/features/feed/shared/PollCard';
import { useTranslation } from '@/i18n/i18n';
import { PillButton } from '@/ui/buttons/PillButton';
import { PostIcon } from '@/ui/icons/line';
import { useProfileOverlay } from '@/ui/people/ProfileOverlay';
import { Colors, pageHorizontalPadding, Spacing } from '@/ui/tokens';
import { followTargetOf, isEngagementOpen } from '../record/contentRules';
import { useEngagementActions } from '../record/useEngagementActions';
import { useFollow } from '../record/useFollow';
import { ContentDetailBody } from './ContentDetailBody';
import { UserPostHeader } from './UserPostHeader';

interface ContentCardProps {
  content: ContentDetail;
  context: ContentAnalyticsContext;
  /** Given for the user's own post. */
  onEdit?: () => void;
  /**
   * Gets the poll whole, as changed. The card keeps no copy, so its owner has to put the change
   * into `content.pollList`.
   */
  onPollChange: (poll: Poll) => void;
  onCommentPress: () => void;
  onToast: (message: string) => void;
}

/** A content above its comments. */
export function ContentCard({
  content,
  context,
  onEdit,
  onPollChange,
  onCommentPress,
  onToast,
}: ContentCardProps) {
  // Called on every render, also when the bar below stays hidden, because a hook must not depend
  // on a condition.
  const actions = useEngagementActions(content, context, onToast);
  return (
    <View style={styles.card}>
      <FeedTagContainer item={content} />
      <Author content={content} onEdit={onEdit} />
      {content.pollList?.map((poll) => (
        <PollCard key={poll.id} poll={poll} surface="detail" onPollChange={onPollChange} />
      ))}
      <ContentDetailBody content={content} />
      <ExternalRefView externalRef={content.externalRef} />
      <MountedWidgetListView item={content} />
      {isEngagementOpen(content) ? (
        <HorizontalEngagementBar {...actions} contentId={content.id} onCommentPress={onCommentPress} />
      ) : null}
    </View>
  );
}

function Author({ content, onEdit }: Pick<ContentCardProps, 'content' | 'onEdit'>) {
  const { openUserProfile, openAgentProfile } = useProfileOverlay();
  const author = resolveFeedAuthor(content);
  // `onEdit` alone decides between the two. With it, `FollowPill` isn't mounted, so `useFollow`
  // doesn't run for a post its reader can edit.
  const right = onEdit ? <EditButton onPress={onEdit} /> : <FollowPill content={content} />;
  // A person's avatar opens the profile by the resolved `author.id`, an agent's by
  // `content.agentId`.
  return author.isUser ? (
    <UserPostHeader
      avatarUrl={author.avatarUrl}
      name={author.name}
      createdAt={content.publishedAt}
      agent={author.agent}
      onAvatarPress={() => openUserProfile(author.id ?? '')}
      onAgentPress={openAgentProfile}
      right={right}
    />
  ) : (
    <AgentHeader
      authorBadge="kestfolk"
      agentId={author.id}
      agentAvatarUrl={author.avatarUrl}
      agentName={author.name}
      agentStatusEmoji={author.statusEmoji}
      agentStatusText={author.statusText}
      createdAt={content.publishedAt}
      onAvatarPress={() => openAgentProfile(content.agentId ?? '')}
      right={right}
    />
  );
}

function EditButton({ onPress }: { onPress: () => void }) {
  const { t } = useTranslation('post');
  // The icon is 20 points wide, and 12 more on each side give the finger 44.
  return (
    <Pressable role="button" aria-label={t('detail.postActions.edit')} hitSlop={12} onPress={onPress}>
      <PostIcon size={20} strokeWidth={1.75} color={Colors.text} />
    </Pressable>
  );
}

function FollowPill({ content }: { content: ContentDetail }) {
  const { t } = useTranslation('common');
  const agentId = followTargetOf(content);
  // Has to come before the check below, since hooks must run in the same order each time. So it is
  // called without an agent, too.
  const { isFollowing, isPending, toggle } = useFollow(agentId, content.followedByMe);
  // The header still gets an element for its right end, but one that draws nothing.
  if (!agentId) return null;
  return (
    <PillButton
      isSmall
      label={t(isFollowing ? 'buttons.following' : 'buttons.follow')}
      tone={isFollowing ? 'light' : 'dark'}
      disabled={isPending}
      onPress={toggle}
    />
  );
}

/**
 * A part of the card that renders null makes no view, so `gap` leaves no double space where it is
 * absent.
 */
const styles = StyleSheet.create({
  card: {
    gap: Spacing.md,
    marginBottom: Spacing.lg,
    paddingTop: Spacing.sm,
    paddingBottom: Spacing.lg,
    paddingHorizontal: pageHorizontalPadding,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: Colors.divider,
  },
});
