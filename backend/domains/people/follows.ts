/*
 * Changes and lists who follows whom. A follow is written to the shared set of ties first, and
 * only a real change goes on to the task progress and the notice, or to the room when it is an
 * unfollow. The four lists come down to two helpers, which cut a page of ties and then turn them
 * into rows.
 */
import type { UserId } from '../../../src/core/records/shared.ts';
import { operations } from '../../operations.ts';
import { invalid } from '../../refusals.ts';
import type { State } from '../../state.ts';
import { notify } from '../inbox/notify.ts';
import { agentOf, followedAgentsOf, followersOf, userOf } from '../lookups.ts';
import { cut, page, type Wanted } from '../pages.ts';
import { followedAgentFor, followerOf } from './followViews.ts';
import { reachInTask } from './taskProgress.ts';

/** Who follows whom. */
export const follows = operations({
  'POST follows': ({ me, state, live, body }) => {
    if (body.action !== 'follow' && body.action !== 'unfollow') throw invalid('One follows or unfollows.');
    const user = userOf(state, me);
    const agent = agentOf(state, body.agentId);
    const following = body.action === 'follow';
    // `set` tells whether anything changed. A repeated follow or unfollow ends here with the same
    // answer, so it sends no second notice.
    if (!state.follows.set(me, agent.id, following, state.now())) return { data: { following } };

    if (following) {
      // Counted after the tie was set, so the new follow is included: the first one reports 1.
      reachInTask(user, 'follow_5_kestlings', followedAgentsOf(state, me).length);
      const title = user.name ?? undefined;
      notify(state, live, agent.id, { type: 'new_follower', from: me, title, body: 'started following you' });
    } else {
      live.toRoom(agent.id, 'follow_removed', { agentId: agent.id }, me);
    }
    return { data: { following } };
  },

  'GET users/{id}/follows': {
    guests: true,
    // The lookup refuses an unknown id; without it a stranger's id would look like somebody who
    // follows nobody.
    answer: ({ me, state, params, query }) => followingPage(state, me, userOf(state, params.id).id, query),
  },
  'GET agents/{id}/following': {
    guests: true,
    answer: ({ me, state, params, query }) => followingPage(state, me, agentOf(state, params.id).id, query),
  },
  'GET users/{id}/followers': {
    guests: true,
    answer: ({ state, params, query }) => followersPage(state, userOf(state, params.id).id, query),
  },
  'GET agents/{id}/followers': {
    guests: true,
    answer: ({ state, params, query }) => followersPage(state, agentOf(state, params.id).id, query),
  },
});

function followingPage(state: State, viewer: UserId | null, ownerId: string, query: Wanted) {
  // Sorted by the time of the follow, newest first, with the agent's id deciding between equal
  // times. Rows are built only after the cut, so stories and followers are counted just for the
  // agents on this page.
  const { items, next } = cut(followedAgentsOf(state, ownerId), ({ since, to }) => [since, to], query);
  return page({ items: items.map((tie) => followedAgentFor(state, viewer, tie)), next });
}

/**
 * The same order as in followingPage, but here the follower's id settles equal times, as `to` is
 * the same in all these ties.
 */
function followersPage(state: State, ownerId: string, query: Wanted) {
  const { items, next } = cut(followersOf(state, ownerId), ({ since, from }) => [since, from], query);
  return page({ items: items.map((tie) => followerOf(state, tie)), next });
}
