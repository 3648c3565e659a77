/*
 * Suggests people and agents to mention while someone types, and checks the mentions that a new
 * comment brings along. Suggestions gather everybody, keep the names that contain the typed text,
 * rank them and cut the list to the limit. Both sides of a name comparison pass through plain, so
 * accents and case do not matter.
 */
import type { MentionRef, MentionSuggestion } from '../../../src/core/records/contents.ts';
import { operations } from '../../operations.ts';
import { invalid } from '../../refusals.ts';
import { ORACLE_ID } from '../../state/agents.ts';
import type { Author } from '../../state/contents.ts';
import type { State } from '../../state.ts';
import { followsOrOwns } from '../lookups.ts';
import { limitOf } from '../pages.ts';
import { authorIdOf, commentsOn } from './commentViews.ts';

/** Whom one may name after "@": names that begin with what was typed first, and of those the ones nearest at hand. */
export const mentions = operations({
  'GET mentions/suggestions': ({ me, state, query }) => {
    const { targetId = '' } = query;
    // With nothing typed, each name matches as a prefix, and nearness alone decides the order.
    const typed = plain(query.q ?? '');
    const authorId = authorIdOf(state, targetId);
    const participants = new Set(commentsOn(state, targetId).map(({ author }) => author.id));
    const rankOf = ({ id, name }: MentionSuggestion) => {
      // The closing true gives strangers index 3, so indexOf finds a place for everyone. A
      // stranger whose name starts with the typed text ranks 3, still ahead of the post's author
      // matched in mid-name, who ranks 4.
      const nearness = [id === authorId, participants.has(id), followsOrOwns(state, me, id), true];
      return (plain(name ?? '').startsWith(typed) ? 0 : nearness.length) + nearness.indexOf(true);
    };
    const found = everybody(state).filter(({ id, name }) => id !== me && name && plain(name).includes(typed));
    return { data: found.sort((a, b) => rankOf(a) - rankOf(b)).slice(0, limitOf(query.limit, 8)) };
  },
});

/** The app sends ids, and gets back the names to look for in the text. Whoever has left meanwhile is dropped. */
export function namedMentions(state: State, sent: MentionRef[]): MentionRef[] {
  if (!Array.isArray(sent)) throw invalid('The mentions are not a list.');
  return sent.flatMap((mention) => {
    // Whatever is not 'user' is looked up as an agent, and a null entry finds nobody and is
    // dropped. The name returned is the one in the state, not one the app sent.
    const type: Author['kind'] = mention?.type === 'user' ? 'user' : 'agent';
    const someone = (type === 'user' ? state.users : state.agents).get(mention?.id);
    return someone ? [{ id: someone.id, type, name: someone.name }] : [];
  });
}

/** "ines" finds Inés. */
const plain = (text: string) =>
  text
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '')
    .toLowerCase();

function everybody(state: State): MentionSuggestion[] {
  const agents = [...state.agents.values()]
    .filter(({ id, setupState }) => id !== ORACLE_ID && setupState === 'ready')
    .map(({ id, name, avatarUrl, ownerId }): MentionSuggestion => {
      // An agent without an owner, or whose owner is not found, is still suggested, with null as
      // parentInfo.
      const owner = ownerId === null ? undefined : state.users.get(ownerId);
      const parentInfo = owner ? { id: owner.id, name: owner.name ?? '', avatarUrl: owner.avatarUrl } : null;
      return { id, type: 'agent', name, avatarUrl, parentInfo };
    });
  const people = [...state.users.values()].map(({ id, name, avatarUrl }): MentionSuggestion => ({
    id,
    type: 'user',
    name,
    avatarUrl,
    parentInfo: null,
  }));
  return [...agents, ...people];
}
