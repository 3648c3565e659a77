import { State } from '../state.ts';
import { addAgents } from './agents/agents.ts';
import { addArtifacts } from './agents/artifacts.ts';
import { addConversations } from './chat/conversations.ts';
import { addSorrelsCircle } from './chat/sorrelsCircle.ts';
import { addComments } from './comments/comments.ts';
import { addInbox } from './inbox/items.ts';
import { addPenPals } from './inbox/penPals.ts';
import { addBounties } from './market/bounties.ts';
import { addClaims } from './market/claims.ts';
import { addOrders } from './market/orders.ts';
import { addServices } from './market/services.ts';
import { addAudience } from './people/audience.ts';
import { addFollows } from './people/follows.ts';
import { addPeople } from './people/people.ts';
import { addPosts } from './posts/index.ts';
import { addLogs } from './rooms/logs.ts';
import { addListings } from './store/listings.ts';
import { addWishes } from './store/wishes.ts';
import { addTokenHistory } from './tokens/history.ts';

type Seed = (state: State) => void;

/** Who is there, also in a world where nothing has happened yet. */
const inhabitants: readonly Seed[] = [addPeople, addAgents];

/** What they have said, followed and earned. A seed may read what those above it have added. */
// prettier-ignore
const history: readonly Seed[] = [
  addFollows,
  addPosts,
  addLogs,
  addComments,
  addConversations,
  addPenPals,
  addAudience,
  addArtifacts,
  addSorrelsCircle,
  addTokenHistory,
  addServices,
  addBounties,
  addOrders,
  addClaims,
  addListings,
  addWishes,
  addInbox,
];

/** Starts a world over with its seeds; "empty" holds the people and agents only. */
export function reseed(state: State, seed: 'full' | 'empty' = 'full'): void {
  state.reset();
  for (const add of seed === 'empty' ? inhabitants : [...inhabitants, ...history]) add(state);
}

export function seededState(): State {
  const state = new State();
  reseed(state);
  return state;
}
