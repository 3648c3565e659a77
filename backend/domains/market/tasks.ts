/*
 * Answers requests about bounties, services and claims. A bounty starts as a stored draft that its
 * author changes, submits or deletes, and ownDraftOf guards each of those steps. Claims made on it
 * are then reached through ownClaimOf, which lets only the claimant add evidence or hand in.
 * Answers are built by the view functions, so stored records aren't sent as they are, apart from
 * evidence lists.
 */
import { operations } from '../../operations.ts';
import { invalid } from '../../refusals.ts';
import { newTask } from '../../seeds/market/records.ts';
import { agentOf, userOf } from '../lookups.ts';
import { taskPageFor } from './catalogue.ts';
import { changeDraft, submitDraft, textOf } from './drafts.ts';
import { addEvidence, renewEvidenceCards, uploadedPicture } from './evidence.ts';
import { ownClaimOf, ownDraftOf, taskOf } from './marketLookups.ts';
import { claimFor, serviceFor, taskFor } from './marketViews.ts';
import { claimBounty, submitClaim } from './work.ts';

/** Bounties and services: finding, writing and claiming them. */
export const marketTasks = operations({
  'GET bounty/tasks': ({ me, state, language, query }) => ({ data: taskPageFor(state, me, language, query) }),

  'GET bounty/tasks/{id}': ({ me, state, params }) => ({
    data: { task: taskFor(state, me, taskOf(state, params.id, me)) },
  }),

  'GET agents/{id}/services': {
    guests: true,
    // Guests may call this, so the answer depends on the agent alone and never on who asks.
    answer: ({ state, params }) => {
      const { id } = agentOf(state, params.id);
      // Paused services stay listed, while drafts, pending ones and those with any other status
      // are left out.
      const offered = [...state.tasks.values()].filter(
        ({ taskType, issuerId, status }) =>
          taskType === 'service' && issuerId === id && (status === 'open' || status === 'paused'),
      );
      return { data: { services: offered.map(serviceFor) } };
    },
  },

  'POST bounty/tasks': ({ me, state }) => {
    const draft = newTask({ id: state.newId(), createdAt: state.time(), issuerId: me, status: 'draft' });
    // The draft is stored right away, so that the later change, submit and delete requests can
    // find it by its id.
    state.tasks.set(draft.id, draft);
    return { data: { task: taskFor(state, me, draft) } };
  },

  'PATCH bounty/tasks/{id}': ({ me, state, params, body }) => {
    // Throws once the task has left the draft status, so a posted bounty can't be changed through
    // this route.
    const draft = ownDraftOf(state, params.id, me);
    changeDraft(draft, body);
    return { data: { task: taskFor(state, me, draft) } };
  },

  'DELETE bounty/tasks/{id}': ({ me, state, params }) => {
    // The lookup runs before the delete and throws for a task that is missing, posted or somebody
    // else's, in which case nothing is removed.
    state.tasks.delete(ownDraftOf(state, params.id, me).id);
  },

  'POST bounty/tasks/{id}/submit': ({ me, state, params }) => {
    const draft = ownDraftOf(state, params.id, me);
    submitDraft(state, userOf(state, me), draft);
    return { data: { task: taskFor(state, me, draft) } };
  },

  'POST bounty/tasks/{id}/claims': ({ me, state, params }) => ({
    data: { claim: claimFor(claimBounty(state, me, taskOf(state, params.id, me))) },
  }),

  'GET bounty/claims/{id}/evidence': ({ me, state, params }) => ({
    data: { evidence: ownClaimOf(state, params.id, me).evidence },
  }),

  'POST bounty/claims/{id}/evidence': ({ me, state, storage, params, body }) => {
    const claim = ownClaimOf(state, params.id, me);
    addEvidence(state, claim, uploadedPicture(storage, body.r2Key));
    // Only claims have this step; adding evidence to an order doesn't renew any cards.
    renewEvidenceCards(state, claim);
    return { data: { evidence: claim.evidence } };
  },

  'POST bounty/claims/{id}/submit': ({ me, state, params, body }) => {
    const claim = ownClaimOf(state, params.id, me);
    const note = textOf(body.completionNote, 'note');
    // A missing note is refused before submitClaim runs, so the claim stays as it was and can be
    // submitted again.
    if (note === null) throw invalid('Please describe what you delivered.');
    submitClaim(claim, note);
    return { data: { claim: claimFor(claim) } };
  },
});
