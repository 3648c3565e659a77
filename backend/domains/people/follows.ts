import { operations } from '../../operations.ts';
import { invalid } from '../../refusals.ts';
import type { User } from '../../state/users.ts';
import type { State } from '../../state.ts';
import { notify } from '../inbox/notify.ts';
import { agentOf, userOf } from '../lookups.ts';
import { reachInTask } from './taskProgress.ts';

/** Who follows whom. */
export const follows = operations({
  'POST follows': ({ me, state, live, body }) => {
    if (body.action !== 'follow' && body.action !== 'unfollow') throw invalid('One follows or unfollows.');
    const user = userOf(state, me);
    const agent = agentOf(state, body.agentId);
    const following = body.action === 'follow';
    if (!state.follows.set(me, agent.id, following, state.now())) return { data: { following } };

    if (following) {
      reachInTask(user, 'follow_5_kestlings', followedAgentCount(state, user));
      const title = user.name ?? undefined;
      notify(state, live, agent.id, { type: 'new_follower', from: me, title, body: 'started following you' });
    } else {
      live.toRoom(agent.id, 'follow_removed', { agentId: agent.id }, me);
    }
    return { data: { following } };
  },
});

const followedAgentCount = (state: State, user: User): number =>
  state.follows.from(user.id).filter(({ to }) => state.agents.has(to)).length;
