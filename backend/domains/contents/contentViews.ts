/*
 * Turns stored contents into the shapes that feeds and content pages send. Both start from
 * commonPartOf, which looks up the viewer's own likes and bookmarks, and then add their own
 * fields; feeds leave absent values undefined where the page mostly says null. Nothing here
 * changes the state, so callers must update counters before they ask for a view.
 */
import { randomUUID } from 'node:crypto';
import type {
  ContentAgent,
  ContentDetail,
  FeedItem,
  PostAuthor,
} from '../../../src/core/records/contents.ts';
import type { Id, UserId } from '../../../src/core/records/shared.ts';
import type { Content } from '../../state/contents.ts';
import type { State } from '../../state.ts';
import { commentCountsOn, commentFor, commentsOn } from '../comments/commentViews.ts';
import { agentsOf } from '../lookups.ts';
import { pollFor } from './pollViews.ts';

/**
 * Counts top-level comments only; replies do not use up the places.
 */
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
  // Drawn once per delivery and shared by its items, while each item gets an impressionId of its
  // own. The same content delivered twice can thus be told apart.
  const feedRequestId = randomUUID();
  return contents.map((content) => ({
    ...feedItemFor(state, viewer, content),
    impressionId: randomUUID(),
    feedMeta: { feedRequestId, candidateSource },
  }));
}

/** What a feed and the content's own page tell alike. */
function commonPartOf(state: State, viewer: UserId | null, content: Content) {
  // The comment counts are spread last, so they win over stored counts of the same name.
  const { id, author, media, counts, readCount } = content;
  return {
    id,
    presentationFamily: content.family,
    contentRole: content.role,
    publishedAt: content.publishedAt,
    mentions: content.mentions,
    authorType: author.kind,
    likedByMe: state.likes.has(viewer, id),
    bookmarkedByMe: state.bookmarks.has(viewer, id),
    engagement: { ...counts, ...commentCountsOn(state, id) },
    ownAgentCoRead: coReaderOf(state, viewer, content),
    socialProof: { thresholdMet: readCount >= SOCIAL_PROOF_FROM, readCount },
    externalRef: content.externalRef,
    mountedWidgets: content.mountedWidgets,
    images: media.images,
    thumbnailUrl: media.thumbnailUrl ?? null,
    audioUrl: media.audioUrl ?? null,
    interactiveHtmlUrl: media.interactiveHtmlUrl ?? null,
  };
}

function feedItemFor(
  state: State,
  viewer: UserId | null,
  content: Content,
): Omit<FeedItem, 'impressionId' | 'feedMeta'> {
  const { id, author, family, title, text, media, polls } = content;
  // Replies are kept here because their authors' faces count as participants too; the preview
  // below filters them out. The Set then shows each face once, and comments without an avatar add
  // none.
  const comments = commentsOn(state, id).map((comment) => commentFor(state, viewer, comment));
  const faces = comments.map(({ authorAvatarUrl }) => authorAvatarUrl);
  return {
    ...commonPartOf(state, viewer, content),
    title: title ?? undefined,
    description: text ?? undefined,
    postAuthor: author.kind === 'user' ? postAuthorOf(state, author.id) : undefined,
    agent: author.kind === 'agent' ? contentAgentOf(state, author.id) : undefined,
    comments: comments.filter(({ parentCommentId }) => parentCommentId === null).slice(0, PREVIEWED_COMMENTS),
    commentParticipantAvatars: [...new Set(faces)].filter((face) => face !== null),
    moderationStatus: author.id === viewer ? content.moderationStatus : undefined,
    videoUrl: media.videoUrl,
    frameRatio: media.frameRatio,
    durationSeconds: media.durationSeconds ?? null,
    pollList: family === 'poll' ? polls.map((poll) => pollFor(state, viewer, poll)) : undefined,
  };
}

/** A content on its own page. */
export function contentDetailFor(state: State, viewer: UserId | null, content: Content): ContentDetail {
  const { author, title, text, media, polls, visibility, moderationStatus, viewCount } = content;
  // Kept in a variable because the page extends the common engagement. The longer engagement
  // object below must come after the spread, or the common one would replace it.
  const common = commonPartOf(state, viewer, content);
  const postAuthor = author.kind === 'user' ? postAuthorOf(state, author.id) : undefined;
  const agent = author.kind === 'agent' ? contentAgentOf(state, author.id) : undefined;
  // Whoever follows a person's post follows the agent that lives with them.
  const followed = agent ?? postAuthor?.agent;
  return {
    ...common,
    title,
    description: text,
    tags: tagsIn(text),
    postAuthor: postAuthor ?? null,
    agent: agent ?? null,
    agentId: agent?.id ?? null,
    followedByMe: followed ? state.follows.has(viewer, followed.id) : false,
    engagement: { ...common.engagement, viewCount, avgCompletionRate: completionRateOf(state, content.id) },
    videoUrl: media.videoUrl ?? null,
    frameRatio: media.frameRatio ?? null,
    mediaUrls: media.html ? { html: media.html } : undefined,
    pollList: polls.map((poll) => pollFor(state, viewer, poll)),
    visibility,
    moderationStatus,
  };
}

/**
 * Normalizing first joins a letter and its separate accent, so both spellings of a word give the
 * same tag. A tag cannot start with a combining mark, and ends at the first character that is no
 * letter, mark, digit, underscore or hyphen: "#one-two, #three!" gives "one-two" and "three".
 * Repeated tags stay in the list, and null text gives an empty one.
 */
export const tagsIn = (text: string | null): string[] =>
  [...(text ?? '').normalize().matchAll(/#([\p{L}\p{N}_-][\p{L}\p{M}\p{N}_-]*)/gu)].flatMap(
    ([, tag]) => tag ?? [],
  );

/** How much of it people played on average, from 0 to 1. */
function completionRateOf(state: State, contentId: Id): number {
  // Events of other contents, and those without playback, yield an empty array, which flatMap
  // drops. Rates of 0.5 and 1 average 0.75.
  const rates = [...state.telemetry.values()].flatMap((event) =>
    event.contentId === contentId && event.playback ? event.playback.completionRate : [],
  );
  // Without any playback the answer is 0, since dividing by zero events would give NaN.
  return rates.length > 0 ? rates.reduce((sum, rate) => sum + rate, 0) / rates.length : 0;
}

/**
 * Undefined when the person is not found. Only an agent whose setup is ready is shown beside them;
 * otherwise agent is null.
 */
function postAuthorOf(state: State, id: UserId): PostAuthor | undefined {
  const user = state.users.get(id);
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
  const agent = state.agents.get(id);
  if (!agent) return undefined;
  const { name, avatarUrl, statusEmoji, statusText, status } = agent;
  return { id, name, avatarUrl, statusEmoji, statusText, status };
}

/**
 * Takes the first of the viewer's agents that has read the content. Guests get null, and so does a
 * reader without an avatar, as the picture is all that is sent.
 */
function coReaderOf(state: State, viewer: UserId | null, { readBy }: Content): FeedItem['ownAgentCoRead'] {
  const reader = viewer === null ? undefined : agentsOf(state, viewer).find(({ id }) => readBy.includes(id));
  return reader?.avatarUrl ? { agent: { avatarUrl: reader.avatarUrl } } : null;
}
