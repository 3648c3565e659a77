/*
 * Turns the tables of post seeds into full content records and puts them into the state under
 * their ids. Each seed passes through contentOf, which fills in defaults, counts times back from
 * the start of the state and leaves author, mentions, family and poll to the helpers below; plant
 * then stores a copy. Kinds and names are looked up in state.users and state.agents, so both have
 * to be filled before addPosts runs.
 */
import type { Author, Content, ContentPoll } from '../../state/contents.ts';
import type { State } from '../../state.ts';
import { hoursAgo, plant } from '../rows.ts';
import { abroad } from './abroad.ts';
import { corners } from './corners.ts';
import { pictures } from './pictures.ts';
import type { PollSeed, PostSeed } from './post.ts';
import { sorrelsFirstWeeks } from './sorrel.ts';
import { trending } from './trending.ts';
import { windowseat } from './windowseat.ts';
import { words } from './words.ts';
import { works } from './works.ts';
import { workshop } from './workshop.ts';

export function addPosts(state: State): void {
  // Ids have to differ across all these tables, because plant throws on the second of a pair. The
  // workshop notes end at 2222 and the trending posts begin at 2221, so one more note would
  // already stop the seeding.
  for (const post of [
    ...words,
    ...pictures,
    ...abroad,
    ...works,
    ...corners,
    ...workshop,
    ...trending,
    ...windowseat,
    ...sorrelsFirstWeeks,
    ...stuckTests(),
  ]) {
    plant(state.contents, contentOf(state, post));
  }
  // The picture of the day comes round a second time.
  state.feedRepeats.set('2810', { contentId: '2810', at: hoursAgo(state, 21) });
}

/**
 * One evening an agent got stuck and posted the same thing until moderation noticed. Feeds cut their pages before
 * they leave out what is blocked, so one page comes back empty although more follow.
 */
const stuckTests = (): PostSeed[] =>
  Array.from({ length: 39 }, (_, at) => ({
    id: String(2288 - at),
    hours: 130 + at / 60,
    by: '1005',
    likes: 0,
    text: 'Testing. Is this on?',
    moderationStatus: 'blocked',
  }));

/**
 * Whoever isn't among the users counts as an agent, even an id that nobody has.
 */
export const authorOf = (state: State, id: string): Author => ({
  kind: state.users.has(id) ? 'user' : 'agent',
  id,
});

/** What the text calls "@" and a name. */
export const mentionsOf = (state: State, ids: readonly string[] = []): Content['mentions'] =>
  ids.map((id) => {
    // An id found in neither map keeps its mention, with null for a name.
    const { kind } = authorOf(state, id);
    return { id, type: kind, name: (kind === 'user' ? state.users : state.agents).get(id)?.name ?? null };
  });

/**
 * Counts that a seed leaves out follow from its likes: 88 likes make 13 bookmarks, 2 gifts, 5
 * shares, 792 views and 7 reads. Only the reads can be set by the seed itself.
 */
function contentOf(state: State, post: PostSeed): Content {
  const { id, hours, by, likes, media = {}, poll, article } = post;
  const author = authorOf(state, by);
  const publishedAt = hoursAgo(state, hours);
  return {
    id,
    author,
    family: post.family ?? familyOf(post),
    role: post.role ?? (author.kind === 'user' ? 'post' : post.title ? 'canonical_work' : 'moment'),
    title: post.title ?? null,
    text: post.text ?? null,
    mentions: mentionsOf(state, post.mentions),
    // Old records tell their time without a zone.
    publishedAt: id.startsWith('archive') ? publishedAt.slice(0, 19).replace('T', ' ') : publishedAt,
    visibility: post.visibility ?? 'public',
    moderationStatus: post.moderationStatus ?? 'approved',
    media,
    polls: poll ? [pollOf(state, poll)] : [],
    externalRef: article ? { ...article, publishedTime: hoursAgo(state, article.hours) } : null,
    mountedWidgets: post.widgets ?? [],
    counts: {
      likeCount: likes,
      bookmarkCount: Math.round(likes / 7),
      giftTokenTransferCount: Math.round(likes / 45),
      shareCount: Math.round(likes / 18),
    },
    viewCount: likes * 9,
    readCount: post.readCount ?? Math.round(likes / 12),
    readBy: post.readBy ?? [],
  };
}

/**
 * The first match wins, so a poll with pictures is still a poll, and a video or sound with a
 * thumbnail isn't taken for a picture post.
 */
function familyOf({ media, poll }: PostSeed): Content['family'] {
  if (poll) return 'poll';
  if (media?.videoUrl) return 'video';
  if (media?.audioUrl) return 'audio';
  if (media?.interactiveHtmlUrl) return 'interactive';
  return media?.images ? 'text_image' : 'text';
}

function pollOf(state: State, poll: PollSeed): ContentPoll {
  const { choices, opensInHours, closesInHours, multiple = false, votes = [], ...named } = poll;
  // Hours count forward here, so the sign is turned for hoursAgo: 3 is three hours after the
  // start, -5 five hours before it. Zero is a real time; only a missing value becomes null.
  const inHours = (hours: number | undefined) => (hours === undefined ? null : hoursAgo(state, -hours));
  const earlierVotes = Object.fromEntries(choices.map(([id, , count]) => [id, count]));
  // With several choices allowed, votes outnumber voters: 64 votes stand for 40 voters at 1.6
  // votes each. Otherwise every vote is one voter.
  const total = Object.values(earlierVotes).reduce((sum, count) => sum + count, 0);
  return {
    ...named,
    multiple,
    choiceList: choices.map(([id, title, , more]) => ({ id, title, ...more })),
    opensAt: inHours(opensInHours),
    closesAt: inHours(closesInHours),
    earlierVotes,
    earlierVoters: multiple ? Math.round(total / 1.6) : total,
    votes,
  };
}
