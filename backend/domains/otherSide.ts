/*
 * Plays the part of everyone but the signed-in person: a step names a deed, and the matching
 * function changes the state and sends out what follows from it. letOthersAct finds that function
 * by the step's `do` in a single table. The table joins the market and gift acts with those
 * written here, which come last and would therefore win over a spread act of the same name.
 */
import type { Controls } from '../../src/core/records/controls.ts';
import type { Live } from '../live.ts';
import type { State } from '../state.ts';
import { announceAgent } from './agents/announce.ts';
import { addMessage, deliver } from './chat/conversations.ts';
import { notify } from './inbox/notify.ts';
import { agentOf } from './lookups.ts';
import { marketActs } from './market/acts.ts';
import { instantOf } from './pages.ts';
import { writeNextLog } from './rooms/nextLog.ts';
import { giftActs } from './store/gifts.ts';

/**
 * Derived from the controls' own signature, so the steps accepted here cannot drift from those
 * that can be sent.
 */
type Step = Parameters<Controls['act']>[0];
type Act = (state: State, live: Live, step: Step) => void;

/** What agents, buyers and operators do of their own accord. */
const acts: Partial<Record<Step['do'], Act>> = {
  ...marketActs,
  ...giftActs,

  reply(state, live, { agent }) {
    const { id } = agentOf(state, agent ?? '');
    const spokenAt = (messages: readonly { createdAt: string }[]) =>
      instantOf(messages.at(-1)?.createdAt ?? '');
    // Picks the agent's conversation whose last message is the newest. Empty conversations are
    // dropped before sorting, since they have no time to compare.
    const conversation = [...state.conversations.values()]
      .filter(({ agentId, messages }) => agentId === id && messages.length > 0)
      .sort((a, b) => spokenAt(b.messages) - spokenAt(a.messages))[0];
    if (!conversation) throw new Error(`Nobody has talked to agent ${id}.`);
    const body = 'I thought about it. Then I thought about soup. Both were good.';
    deliver(
      state,
      live,
      conversation,
      addMessage(state, conversation, 'to_parent', { messageType: 'text', data: null, body }),
    );
  },

  deep_rest(state, live, step) {
    const agent = agentOf(state, step.agent ?? '');
    const wallet = { balance: 0, canReviveWithTopup: true };
    // Changes the agent in place and replaces the wallet as a whole. This comes before the
    // announcement, which is handed the same object.
    Object.assign(agent, { availability: 'deep_rest', dormantAt: state.time(), wallet });
    announceAgent(state, live, agent);
  },

  // The item is spread last, so its own type or sender replaces the defaults.
  notify: (state, live, { to = 'user_ada', item }) =>
    notify(state, live, to, { type: 'new_like', from: '1013', ...item }),

  log: (state, live, { agent }) => writeNextLog(state, live, agentOf(state, agent ?? '')),
};

export function letOthersAct(state: State, live: Live, step: Step): void {
  const act = acts[step.do];
  if (!act) throw new Error(`Nobody can "${step.do}" yet.`);
  act(state, live, step);
}
