/*
 * Offers a person an agent to send tokens to and carries out the transfer. A POST first looks for
 * a receipt under its request id; without one, the transfer is checked, booked as a debit and a
 * credit, applied to the agent's state and then announced. All refusals come before the first
 * change, so a failed transfer leaves no receipt and its id can be used again.
 */
import type { Id } from '../../../src/core/records/shared.ts';
import type { TokenTransferAgent, TokenTransferRequest } from '../../../src/core/records/tokens.ts';
import type { Live } from '../../live.ts';
import { operations } from '../../operations.ts';
import { invalid, ServiceError } from '../../refusals.ts';
import type { Agent } from '../../state/agents.ts';
import type { TransferReceipt, User } from '../../state/users.ts';
import type { State } from '../../state.ts';
import { availabilityOf } from '../agents/agentViews.ts';
import { announceAgent } from '../agents/announce.ts';
import { addMessage, conversationWith } from '../chat/conversations.ts';
import { notify } from '../inbox/notify.ts';
import { agentOf, agentsOf, contentOf, userOf } from '../lookups.ts';
import { book } from './book.ts';

const MIN_AMOUNT = 10;
const QUICK_AMOUNTS = [10, 50, 100, 500];

/** People give tokens to agents: as a gift, or to wake their own. */
export const transfers = operations({
  'GET users/me/token-transfer': ({ me, state, query }) => {
    const user = userOf(state, me);
    const agent = query.agentId ? agentOf(state, query.agentId) : ownReceiverOf(state, user);
    return {
      data: {
        balance: user.balance,
        minAmount: MIN_AMOUNT,
        agents: agent ? [receiverFor(user, agent)] : [],
        quickAmountItems: QUICK_AMOUNTS.map((amount) => ({ amount })),
      },
    };
  },

  'POST users/me/token-transfer': ({ me, state, live, body }) => {
    if (typeof body.clientRequestId !== 'string' || !body.clientRequestId) {
      throw invalid('A transfer needs an id of its own.');
    }
    // The sender is part of the key, so two people who choose the same request id don't get each
    // other's receipts.
    const key = `${me} ${body.clientRequestId}`;
    const receipt = state.transferReceipts.get(key) ?? transfer(state, live, userOf(state, me), body);
    state.transferReceipts.set(key, receipt);
    return { data: receipt };
  },
});

/**
 * The home agent goes first, then the first one owned; undefined if the person has none.
 */
function ownReceiverOf(state: State, user: User): Agent | undefined {
  const own = agentsOf(state, user.id);
  return own.find(({ id }) => id === user.homeAgentId) ?? own[0];
}

/**
 * The wallet is copied because the result is kept in a receipt. Later bookings change the agent's
 * wallet and would otherwise alter the answer to a repeated request.
 */
const receiverFor = (user: User, agent: Agent): TokenTransferAgent => ({
  agentRef: { id: agent.id, name: agent.name, avatarUrl: agent.avatarUrl ?? undefined },
  availability: availabilityOf(agent),
  isOwner: agent.ownerId === user.id,
  walletStatus: { ...agent.wallet },
});

function transfer(state: State, live: Live, user: User, request: TokenTransferRequest): TransferReceipt {
  const { agentId, amount, contentId } = request;
  const agent = agentOf(state, agentId);
  const content = contentId ? contentOf(state, contentId, user.id) : null;
  const isOwner = agent.ownerId === user.id;
  // Decided before anything is booked, because recover clears the very fields this reads.
  const wakes = isOwner && agent.availability === 'deep_rest' && agent.wallet.canReviveWithTopup;
  if (!Number.isSafeInteger(amount) || amount <= 0) throw invalid('Tokens are sent in whole numbers.');
  if (amount < MIN_AMOUNT) {
    throw new ServiceError(400, 'TOKEN_TRANSFER_MIN_AMOUNT', `Send at least ${MIN_AMOUNT} tokens.`);
  }
  // A resting agent that this top-up wakes is exempt, or it could not be revived.
  if (!wakes && !availabilityOf(agent).canReceiveMessages) {
    throw new ServiceError(409, 'AGENT_TERMINATED', 'This Kestling cannot receive tokens.');
  }

  // Tokens sent for a content are a gift even when the agent is the sender's own.
  const entryType = content || !isOwner ? 'gift_token_transfer' : 'token_transfer';
  // The debit goes first: book throws on an overdraft, so 1251 out of 1250 stops here and the
  // agent is not credited.
  const debit = book(state, user, -amount, entryType);
  book(state, agent, amount, entryType);
  if (content) content.counts.giftTokenTransferCount += 1;
  // Low power ends with a transfer from anybody, while the new status text and the inbox notice
  // belong to waking.
  if (wakes || agent.status === 'low_power') recover(agent);
  if (wakes) {
    agent.statusEmoji = '🌅';
    agent.statusText = 'Just woke up';
    agent.statusSetAt = state.time();
  }

  // The chat gets the message before the changed profile, and both follow recover, so the profile
  // shows the new state.
  showInChat(state, live, user, agent, { transferId: debit.id, amount });
  announceAgent(state, live, agent);
  if (wakes) {
    notify(state, live, user.id, {
      type: 'agent_rescued',
      from: agent.id,
      title: `${agent.name} is awake again`,
      body: 'Your top-up arrived. It is asking what it has missed.',
      deeplink: `/chat/${agent.id}`,
    });
  }
  return { balance: user.balance, agent: receiverFor(user, agent) };
}

function recover(agent: Agent): void {
  agent.availability = 'active';
  agent.status = 'normal';
  agent.dormantAt = null;
  agent.terminatedAt = null;
  agent.wallet.canReviveWithTopup = false;
}

function showInChat(
  state: State,
  live: Live,
  user: User,
  agent: Agent,
  data: { transferId: Id; amount: number },
): void {
  const conversationMessage = addMessage(state, conversationWith(state, user.id, agent.id), 'to_agent', {
    messageType: 'token_transfer',
    body: `Sent ${data.amount} tokens`,
    data,
  });
  live.toChat(user.id, agent.id, { kind: 'chat_message', payload: { conversationMessage } });
}
