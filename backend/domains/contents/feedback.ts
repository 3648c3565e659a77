import type { Id, UserId } from '../../../src/core/records/shared.ts';
import { operations } from '../../operations.ts';
import { invalid, notFound } from '../../refusals.ts';
import type { Content } from '../../state/contents.ts';
import type { State } from '../../state.ts';
import { agentOf, contentOf, isVisibleTo, userOf } from '../lookups.ts';

/** What a person would rather not see. A report goes to moderators, of whom there are none here. */
export const feedback = operations({
  'POST feedback': ({ me, state, body }) => {
    const { action, ...named } = body;
    if (!['not_interested', 'mute_creator', 'report'].includes(action)) {
      throw invalid('This kind of feedback is not known.');
    }
    const { id, creatorId } = targetOf(state, me, named);
    if (action !== 'report' && creatorId !== me) {
      state.unwanted.set(me, action === 'mute_creator' ? creatorId : id, true, state.now());
    }
    return { data: null };
  },
});

/** Feeds show what everybody may see, less what the viewer has turned away. */
export const belongsInFeedOf = (state: State, viewer: UserId | null, content: Content): boolean =>
  isVisibleTo(null, content) &&
  !state.unwanted.has(viewer, content.id) &&
  !state.unwanted.has(viewer, content.author.id);

interface Named {
  content_id?: Id;
  comment_id?: Id;
  agent_id?: Id;
  target_user_id?: UserId;
}

/** People and agents count as their own creators. */
function targetOf(state: State, me: UserId, named: Named): { id: string; creatorId: string } {
  const { content_id, comment_id, agent_id, target_user_id } = named;
  const [id, another] = [content_id, comment_id, agent_id, target_user_id].filter(Boolean);
  if (!id || another) throw invalid('Feedback is about one post, comment, Kestling or person.');
  if (content_id) return { id, creatorId: contentOf(state, id, me).author.id };
  if (agent_id) return { id, creatorId: agentOf(state, id).id };
  if (target_user_id) return { id, creatorId: userOf(state, id).id };
  const comment = state.comments.get(id);
  if (!comment) throw notFound('This comment is not here any more.');
  return { id, creatorId: comment.author.id };
}
