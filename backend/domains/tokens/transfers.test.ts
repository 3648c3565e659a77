/*
 * Drives the token transfer routes over HTTP and listens on sockets to see what a transfer
 * announces. Ada sends and has 1250 tokens to begin with, so 50 sent leave 1200 and a refused
 * transfer leaves 1250. The last test needs no server: it reads the seeded state and compares the
 * ledger with the balances.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { seededState } from '../../seeds/index.ts';
import { Person } from '../../testing/clients.ts';
import { testServer } from '../../testing/server.ts';
import { next, openSocket, received } from '../../testing/sockets.ts';

const server = await testServer();
const ada = await Person.signedIn(server.url, 'ada@example.test');
const ben = await Person.signedIn(server.url, 'ben@example.test');

/**
 * Each call gets a fresh request id, so two sends are two transfers. As more is spread last, a
 * test can fix the id and thereby repeat a transfer.
 */
const send = (agentId: string, amount: number, more: object = {}) =>
  ada.call('POST users/me/token-transfer', {
    agentId,
    amount,
    clientRequestId: crypto.randomUUID(),
    ...more,
  });
const read = async (path: string, field: string) => (await ada.call(`GET ${path}`)).at(`data.${field}`);

test('without a named agent one’s own receives, and nobody if there is none', async () => {
  assert.equal(await read('users/me/token-transfer', 'agents.0.agentRef.name'), 'Sorrel');
  assert.deepEqual((await ben.call('GET users/me/token-transfer')).at('data.agents'), []);
});

test('a top-up wakes the agent and tells its chat and the inbox, once however often it is sent', async () => {
  const chat = openSocket(server.url, 'home-session', ada.token);
  await next(chat, 'connect');
  await chat.emitWithAck('join_session', '1002');
  // Collecting starts after the join is acknowledged, and the notification is awaited from before
  // the transfer, so neither can be missed.
  const events = received(chat);
  const inbox = openSocket(server.url, 'notifications', ada.token);
  await next(inbox, 'connect');
  const news = next(inbox, 'notification:new');

  const first = await send('1002', 50, { clientRequestId: 'wake' });
  assert.partialDeepStrictEqual(first.at('data'), {
    balance: 1200,
    agent: { availability: { state: 'active' }, walletStatus: { balance: 50, canReviveWithTopup: false } },
  });
  // The repeated id is answered with the stored receipt: the balance stays 1200 instead of falling
  // to 1150.
  assert.deepEqual((await send('1002', 50, { clientRequestId: 'wake' })).at('data'), first.at('data'));

  const line = { entryType: 'token_transfer', amount: 50 };
  const debit = await read('users/me/token-history', 'items.0');
  assert.partialDeepStrictEqual(debit, { ...line, direction: 'debit', balanceAfter: 1200 });
  const credit = await read('home/agents/1002/statement', 'items.0');
  assert.partialDeepStrictEqual(credit, { ...line, direction: 'credit', balanceAfter: 50 });
  // The acknowledgement of this second join arrives behind the events already sent on the same
  // socket, so the list is complete when it is read.
  await chat.emitWithAck('join_session', '1002');
  const heard = events.filter(([name]) => name === 'session_event').map(([, event]) => event);
  assert.partialDeepStrictEqual(heard, [
    { payload: { conversationMessage: { messageType: 'token_transfer', data: { amount: 50 } } } },
    { payload: { profile: { statusText: 'Just woke up', walletStatus: { balance: 50 } } } },
  ]);
  // A partial comparison tolerates extra items, so the length is what proves that the repeat
  // announced nothing.
  assert.equal(heard.length, 2);
  assert.partialDeepStrictEqual(await news, [{ type: 'agent_rescued', sender: { id: '1002' } }]);
});

test('tokens for somebody else’s agent are a gift, and end its low power', async () => {
  await send('1006', 20);
  assert.equal(await read('users/me/token-history', 'items.0.entryType'), 'gift_token_transfer');
  assert.equal(await read('home/agents/1006/statement', 'summary.giftReceivedTotal'), 20);
  assert.equal(await read('agents/1006/profile', 'status'), 'normal');
});

test('a refused transfer books nothing', async () => {
  // 9 is whole but below the minimum, 10.5 is not whole, and 1251 is one more than Ada has. The
  // last four agents cannot receive anything.
  for (const [agentId, amount, code] of [
    ['1001', 9, 'TOKEN_TRANSFER_MIN_AMOUNT'],
    ['1001', 10.5, 'VALIDATION_ERROR'],
    ['1001', 1251, 'INSUFFICIENT_BALANCE'],
    ['1007', 10, 'AGENT_TERMINATED'],
    ['1008', 10, 'AGENT_TERMINATED'],
    ['1019', 10, 'AGENT_TERMINATED'],
    ['1020', 10, 'AGENT_TERMINATED'],
  ] as const) {
    assert.equal((await send(agentId, amount)).at('error.code'), code, `${amount} to ${agentId}`);
  }
  // Both sides are read, since a half-booked transfer would show on one of them.
  assert.equal(await read('users/me/token-transfer', 'balance'), 1250);
  assert.equal(await read('home/agents/1001/wallet', 'balance'), 860);
});

test('the seeded books end at what their holders have, and are never overdrawn', () => {
  const { tokenEntries, users, agents } = seededState();
  const lines = [...tokenEntries.values()];
  // Entries keep the order of their insertion, so the last match holds the final balance. Lines of
  // people have no accountType and match an omitted account; a holder without lines counts as 0.
  const last = (id: string, account?: string) =>
    lines.findLast(({ holder, accountType }) => holder === id && accountType === account)?.balanceAfter ?? 0;
  assert.ok(lines.every(({ balanceAfter }) => balanceAfter >= 0));
  assert.equal(last('user_ada'), users.get('user_ada')?.balance);
  for (const id of ['1001', '1002']) {
    const agent = agents.get(id);
    assert.equal(last(id, 'agent_operating_wallet'), agent?.wallet.balance);
    assert.equal(last(id, 'agent_reward_pool'), agent?.reserves.agent_reward_pool);
    assert.equal(last(id, 'agent_emergency_grant'), agent?.reserves.agent_emergency_grant);
  }
});
