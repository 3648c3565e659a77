/*
 * Builds what a viewer sees of contents in a feed: the item with its author, comments, engagement
 * and poll. Each content goes through one mapping that looks up authors and comments in the state
 * and adds the viewer's own likes, bookmarks and votes. A viewer of null is somebody not signed
 * in. Polls hide their counts until the rule for results allows them.
 */
import { randomUUID } from 'node:crypto';
import type {
  ContentAgent,
  FeedItem,
  Poll,
  PollResult,
  PostAuthor,
} from '../../../src/core/records/contents.ts';
import type { UserId } from '../../../src/core/records/shared.ts';
import type { State } from '../../state.ts';
import type { Content, ContentPoll } from '../../state/contents.ts';
import { agentsOf } from '../lookups.ts';
import { instantOf } from '../pages.ts';
import { commentFor, commentsOn } from './comments.ts';

const PREVIEWED_COMMENTS = 3;
/** So many readers make a number worth showing. */
const SOCIAL_PROOF_FROM = 20;

/** How a feed delivers contents. Each delivery has ids of its own, which telemetry sends back. */
export function feedItemsFor(
  state: State,
  viewer: UserId | null,
  contents: readonly Content[],
  candidateSource?: string,
): FeedItem[] {
  // Made once per call, so all items of one delivery share it, while each item gets its own
  // impressionId.
  const feedRequestId = randomUUID();
  return contents.map((content) => ({
    ...feedItemFor(state, viewer, content),
    impressionId: randomUUID(),
    feedMeta: { feedRequestId, candidateSource },
  }));
}

function feedItemFor(
  state: State,
  viewer: UserId | null,
  content: Content,
): Omit<FeedItem, 'impressionId' | 'feedMeta'> {
  const { id, author, family, role, title, text, media, counts, readCount, mountedWidgets } = content;
  // All comments, replies included, feed the counts and the avatars. The preview takes the first
  // three that have no parent: with five comments of which three are replies, commentCount is 5
  // and two are shown.
  const comments = commentsOn(state, id);
  // One entry per comment; the set further down removes repeated faces, and missing ones are
  // filtered out.
  const faces = comments.map((comment) => commentFor(state, viewer, comment).authorAvatarUrl);
  // The media fields are spread in before the four lines that set null, so a missing address
  // arrives as null and a present one is kept. The moderation status is given to the author alone.
  return {
    id,
    presentationFamily: family,
    contentRole: role,
    title: title ?? undefined,
    description: text ?? undefined,
    publishedAt: content.publishedAt,
    mentions: content.mentions,
    authorType: author.kind,
    postAuthor: author.kind === 'user' ? postAuthorOf(state, author.id) : undefined,
    agent: author.kind === 'agent' ? contentAgentOf(state, author.id) : undefined,
    likedByMe: state.likes.has(viewer, id),
    bookmarkedByMe: state.bookmarks.has(viewer, id),
    engagement: {
      ...counts,
      commentCount: comments.length,
      mentionCount: comments.reduce((sum, { mentions }) => sum + mentions.length, 0),
    },
    comments: comments
      .filter(({ parentCommentId }) => parentCommentId === null)
      .slice(0, PREVIEWED_COMMENTS)
      .map((comment) => commentFor(state, viewer, comment)),
    commentParticipantAvatars: [...new Set(faces)].filter((face) => face !== null),
    ownAgentCoRead: coReaderOf(state, viewer, content),
    socialProof: { thresholdMet: readCount >= SOCIAL_PROOF_FROM, readCount },
    externalRef: content.externalRef,
    mountedWidgets,
    moderationStatus: author.id === viewer ? content.moderationStatus : undefined,
    ...media,
    thumbnailUrl: media.thumbnailUrl ?? null,
    audioUrl: media.audioUrl ?? null,
    interactiveHtmlUrl: media.interactiveHtmlUrl ?? null,
    durationSeconds: media.durationSeconds ?? null,
    pollList: family === 'poll' ? content.polls.map((poll) => pollFor(poll, viewer, state.now())) : undefined,
  };
}

/** What others may find: an author always sees their own. */
export const isVisibleTo = (viewer: UserId | null, content: Content): boolean =>
  content.author.id === viewer ||
  (content.visibility === 'public' && content.moderationStatus === 'approved');

function postAuthorOf(state: State, id: UserId): PostAuthor | undefined {
  const user = state.users.get(id);
  // An agent still being set up is not shown beside its owner.
  const agent = agentsOf(state, id).find(({ setupState }) => setupState === 'ready');
  return (
    user && {
      id,
      name: user.name ?? '',
      avatarUrl: user.avatarUrl,
      agent: agent ? { id: agent.id, name: agent.name } : null,
    }
  );
}

export function contentAgentOf(state: State, id: string): ContentAgent | undefined {
  // An agent that is not in the state gives undefined, so the item goes out without one instead of
  // failing.
  const agent = state.agents.get(id);
  if (!agent) return undefined;
  const { name, avatarUrl, statusEmoji, statusText, status } = agent;
  return { id, name, avatarUrl, statusEmoji, statusText, status };
}

function coReaderOf(state: State, viewer: UserId | null, { readBy }: Content): FeedItem['ownAgentCoRead'] {
  // Takes the first of the viewer's own agents that has read the content; without an avatar to
  // show, the result is null.
  const reader = viewer === null ? undefined : agentsOf(state, viewer).find(({ id }) => readBy.includes(id));
  return reader?.avatarUrl ? { agent: { avatarUrl: reader.avatarUrl } } : null;
}

/** A poll carries its result once the viewer has voted or nobody can any more. */
export function pollFor(poll: ContentPoll, viewer: UserId | null, now: number): Poll {
  // Taking the votes out here keeps them from leaving with the rest: shown is what a viewer gets
  // who may not see results yet.
  const { opensAt, closesAt, earlierVotes, earlierVoters, votes, ...shown } = poll;
  const own = votes.find(({ userId }) => userId === viewer);
  // The opening moment belongs to the poll and the closing moment doesn't. A null on either side
  // means no limit there.
  const isOpen =
    (opensAt === null || instantOf(opensAt) <= now) && (closesAt === null || now < instantOf(closesAt));
  if (!own && isOpen) return shown;

  // Earlier votes exist as mere numbers per choice, and votes with a known voter are added. With 5
  // earlier votes and 2 recorded ones, a choice shows 7.
  const choiceResults = shown.choiceList.map(({ id }): PollResult['choiceResults'][number] => ({
    choiceId: id,
    voteCount: (earlierVotes[id] ?? 0) + votes.filter(({ choiceIds }) => choiceIds.includes(id)).length,
    selectedByMe: own?.choiceIds.includes(id) ?? false,
  }));
  // Adds up choices, not people: two voters who each pick two choices make 4 votes but 2
  // participants.
  const totalVoteCount = choiceResults.reduce((sum, { voteCount }) => sum + voteCount, 0);
  return {
    ...shown,
    result: { choiceResults, totalVoteCount, participantCount: earlierVoters + votes.length },
  };
}
