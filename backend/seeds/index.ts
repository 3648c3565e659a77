import type { State } from '../state.ts';
import { addAgents, addFollows } from './agents.ts';
import { addComments } from './comments.ts';
import { addConversations, addInbox } from './messages.ts';
import { addPeople } from './people.ts';
import { addPosts } from './posts/index.ts';
import { addTokenHistory } from './tokens.ts';

/** "empty" holds the same people and agents, who haven't said, followed or earned anything yet. */
export function fillWorld(state: State, seed: 'full' | 'empty'): void {
  addPeople(state);
  addAgents(state);
  if (seed === 'empty') return;
  addFollows(state);
  addPosts(state);
  addComments(state);
  addConversations(state);
  addInbox(state);
  addTokenHistory(state);
}
