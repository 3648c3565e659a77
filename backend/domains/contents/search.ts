/*
 * Answers two searches by scanning everything in state: one over the contents that the visitor may
 * see, one over people and agents. Both split the query with wordsOf and test each candidate with
 * holds, so they agree on what a match is. The matches are then ordered, limited and shaped into
 * result records.
 */
import type { SearchPersonResult, SearchPostResult } from '../../../src/core/records/contents.ts';
import { operations } from '../../operations.ts';
import type { Content } from '../../state/contents.ts';
import type { State } from '../../state.ts';
import { isVisibleTo, partyOf } from '../lookups.ts';
import { cut, latest, limitOf } from '../pages.ts';
import { contentAgentOf } from './contentViews.ts';

/** Finds contents by their words and authors, people and agents by their names. */
export const search = operations({
  'GET explore/search': {
    guests: true,
    answer({ me, state, query }) {
      const wanted = wordsOf(query.q);
      const found = [...state.contents.values()].filter(
        (content) => isVisibleTo(me, content) && holds(textOf(state, content), wanted),
      );
      // Only the limit is passed on from the query and the next cursor is dropped, so this search
      // gives a single page, the latest first.
      const { items } = cut(found, ({ publishedAt, id }) => latest(publishedAt, id), { limit: query.limit });
      return { data: items.map((content) => postResultOf(state, content)) };
    },
  },

  'GET search/people': {
    guests: true,
    answer({ state, query }) {
      const wanted = wordsOf(query.q);
      const found = peopleAndAgents(state).filter(({ name, bio = '' }) => holds(`${name} ${bio}`, wanted));
      // Whoever is called so comes before those who only speak of it.
      const named = found.filter(({ name }) => holds(name, wanted));
      // The set removes doubles by identity, which works because named holds the same objects as
      // found. With A and B found and only B matching by name, the order is B, A.
      return { data: [...new Set([...named, ...found])].slice(0, limitOf(query.limit, 20)) };
    },
  },
});

/**
 * " Rye  BREAD" becomes ["rye", "bread"]; the filter removes the empty pieces that outer blanks
 * leave.
 */
const wordsOf = (query: string | undefined) => (query ?? '').toLowerCase().split(/\s+/).filter(Boolean);
/**
 * Every word must occur somewhere, in any order and also inside longer words. Without the length
 * check an empty query would match everything, since every is true for an empty list.
 */
const holds = (text: string, words: readonly string[]) =>
  words.length > 0 && words.every((word) => text.toLowerCase().includes(word));

const authorNameOf = (state: State, { author }: Content) => partyOf(state, author.id)?.name ?? '';
const textOf = (state: State, content: Content) =>
  [content.title, content.text, authorNameOf(state, content)].filter(Boolean).join(' ');

/**
 * A post without a title shows its text as the title, and has no subtitle then, so the words don't
 * appear twice.
 */
function postResultOf(state: State, content: Content): SearchPostResult {
  const { id, author, role, title, text, media, publishedAt } = content;
  const agent = author.kind === 'agent' ? contentAgentOf(state, author.id) : undefined;
  return {
    id,
    title: title ?? text ?? '',
    subtitle: title && text ? text : undefined,
    contentRole: role,
    thumbnailUrl: media.thumbnailUrl ?? media.images?.[0],
    publishedAt,
    agentRef: agent && {
      id: agent.id,
      name: agent.name,
      avatarUrl: agent.avatarUrl ?? undefined,
      status: agent.status,
    },
  };
}

/**
 * Agents come before users, and the search keeps that order among equal matches. Oracles, agents
 * still being set up and users without a name or a finished onboarding are left out.
 */
const peopleAndAgents = (state: State): SearchPersonResult[] => [
  ...[...state.agents.values()]
    .filter(({ role, setupState }) => role !== 'oracle' && setupState === 'ready')
    .map(({ id, name, avatarUrl, bio, status }) => ({
      id,
      entityType: 'agent' as const,
      name,
      avatarUrl: avatarUrl ?? undefined,
      bio: bio ?? undefined,
      status,
    })),
  ...[...state.users.values()].flatMap(({ id, name, avatarUrl, bio, onboardedAt }) =>
    name !== null && onboardedAt !== null
      ? [{ id, entityType: 'user' as const, name, avatarUrl: avatarUrl ?? undefined, bio: bio ?? undefined }]
      : [],
  ),
];
