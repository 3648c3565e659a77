/*
 * Picks the card of a post by its resolved presentation family. Text, image, interactive, video
 * and audio posts go through `CommentedCard`, which joins the two comment callbacks of
 * `BaseFeedCard` into one `onCommentsPress` and puts the family's body among the card's children.
 * Polls have a card of their own. `isInViewport` and `onPollChange` are split off first, so that
 * they reach only the families that use them.
 */
import { memo } from 'react';
import type { Poll } from '@/core/records/contents';
import { AudioFeedCardBody } from '../audio/AudioFeedPlayer';
import { InteractiveFeedCardBody } from '../media/InteractiveFeedCardBody';
import { TextImageFeedCardBody } from '../media/TextImageFeedCardBody';
import { PollCard } from '../shared/PollCard';
import { resolvePublishedPresentationFamily } from '../shared/publishedContent';
import { VideoFeedCardBody } from '../video/VideoFeedCardBody';
import { BaseFeedCard, type BaseFeedCardProps } from './BaseFeedCard';
import type { FeedCardProps, PlacedItem } from './feedCard';

interface CardProps extends FeedCardProps {
  /**
   * Receives the post with its position and surface, which the comment sheet needs for its content
   * and its analytics.
   */
  onCommentsPress: (card: PlacedItem) => void;
}

/**
 * The handlers come after the spread, so that they win over props of the same name. The whole
 * props can be passed on as the card, since `FeedCardProps` extends `PlacedItem`.
 */
function CommentedCard(props: CardProps & Pick<BaseFeedCardProps, 'children' | 'shareSurface'>) {
  const openComments = () => props.onCommentsPress(props);
  return (
    <BaseFeedCard
      {...props}
      onEngagementBarItemClicked={openComments}
      onCommentPreviewClicked={openComments}
    />
  );
}

const TextFeedCard = (card: CardProps) => <CommentedCard {...card} />;

const TextImageFeedCard = (card: CardProps) => (
  <CommentedCard {...card}>
    <TextImageFeedCardBody {...card} />
  </CommentedCard>
);

const InteractiveFeedCard = (card: CardProps) => (
  <CommentedCard {...card} shareSurface="immersive">
    <InteractiveFeedCardBody {...card} />
  </CommentedCard>
);

// Lists hand a card on to the next post of its family. Players and votes belong to one post, hence their keys.

const VideoFeedCard = (card: CardProps) => (
  <CommentedCard {...card} shareSurface="immersive">
    <VideoFeedCardBody key={card.item.id} {...card} />
  </CommentedCard>
);

const AudioFeedCard = (card: CardProps) => (
  <CommentedCard {...card}>
    <AudioFeedCardBody key={card.item.id} {...card} />
  </CommentedCard>
);

/**
 * The memo compares props shallowly: a caller that makes a new callback on each render draws its
 * rows again each time.
 */
export interface FeedCardRendererProps extends CardProps {
  onPollChange?: (poll: Poll) => void;
}

/** Draws a content as the card of its family. Memoised, since a list asks for all its rows whenever it changes. */
export const FeedCardRenderer = memo(function FeedCardRenderer(props: FeedCardRendererProps) {
  const { onPollChange, isInViewport, ...card } = props;
  // There is no default case, so a family that is added needs a case of its own here.
  switch (resolvePublishedPresentationFamily(card.item)) {
    case 'text':
      return <TextFeedCard {...card} />;
    case 'text_image':
      return <TextImageFeedCard {...card} />;
    case 'interactive':
      return <InteractiveFeedCard {...card} />;
    case 'video':
      return <VideoFeedCard {...card} isInViewport={isInViewport} />;
    case 'audio':
      return <AudioFeedCard {...card} isInViewport={isInViewport} />;
    case 'poll': {
      // Only the first poll is drawn; a missing or empty list draws nothing. The key is the poll's
      // id, so another poll starts with fresh state.
      const poll = card.item.pollList?.[0];
      return poll ? <PollCard key={poll.id} poll={poll} surface="feed" onPollChange={onPollChange} /> : null;
    }
    case 'recommend_agent_room_list':
      return null;
  }
});
