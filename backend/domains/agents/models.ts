/*
 * Lets an owner read and change the model tier of an agent. A change is stored on the agent and
 * also written into the choice cards of the owner's conversation with it, if there is one.
 */
import type { AgentModel } from '../../../src/core/records/home.ts';
import { operations } from '../../operations.ts';
import { invalid } from '../../refusals.ts';
import type { Agent } from '../../state/agents.ts';
import { findConversation } from '../chat/conversations.ts';
import { ownAgentOf } from '../lookups.ts';
import { STATS_MAX_VALUE, TIERS } from './tiers.ts';

/** What a card holds once its owner has let the agent decide. */
const SKIPPED = 'balanced_by_skip';

const modelOf = ({ id, modelTier }: Agent): AgentModel => ({
  agentId: id,
  modelTier,
  modelDisplayName: TIERS.find(({ tier }) => tier === modelTier)?.displayName ?? null,
  options: { options: TIERS, statsMaxValue: STATS_MAX_VALUE },
});

/** Which model an agent thinks with: its owner's business. */
export const models = operations({
  'GET agents/{id}/model': ({ me, state, params }) => ({ data: modelOf(ownAgentOf(state, params.id, me)) }),

  'PATCH agents/{id}/model': ({ me, state, params, body: { tier } }) => {
    const agent = ownAgentOf(state, params.id, me);
    // Null is a valid choice, while a missing tier matches nothing and is refused. The check
    // precedes the assignment, so a refusal changes nothing.
    if (tier !== null && !TIERS.some((known) => known.tier === tier))
      throw invalid('There is no such model.');
    agent.modelTier = tier;
    for (const message of findConversation(state, me, agent.id)?.messages ?? []) {
      // Only a card without an answer is filled in. Null becomes the skip mark, as the card would
      // otherwise stay open.
      if (message.messageType === 'model_choice_card') message.data.selectedTier ??= tier ?? SKIPPED;
    }
    return { data: modelOf(agent) };
  },
});
