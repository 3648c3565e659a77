/*
 * Runs the booking function directly on freshly seeded state and checks three things: rounding,
 * separate accounts of one agent, and refusals that leave both balance and ledger untouched.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { seededState } from '../../seeds/index.ts';
import { agentOf, userOf } from '../lookups.ts';
import { book } from './book.ts';

test('balances stay exact to six decimals, down to the last token', () => {
  const state = seededState();
  const ben = userOf(state, 'user_ben');
  // Ben starts from zero. The third amount, 0.0000014, is rounded to 0.000001 before it is added,
  // so taking 0.300001 ends at exactly 0.
  const balances = [0.1, 0.2, 0.0000014, -0.300001].map(
    (amount) => book(state, ben, amount, 'compensation').balanceAfter,
  );
  assert.deepEqual(balances, [0.1, 0.3, 0.300001, 0]);
});

test('each account of an agent has its own balance', () => {
  const state = seededState();
  const bramble = agentOf(state, '1003');
  book(state, bramble, 40, 'token_transfer');
  const reward = book(state, bramble, 15, 'content_reward', 'agent_reward_pool');
  assert.partialDeepStrictEqual(reward, { accountType: 'agent_reward_pool', balanceAfter: 15 });
  assert.equal(bramble.wallet.balance, 40);
  // The pool holds 15, so 16 is refused although the operating wallet still has 40.
  assert.throws(() => book(state, bramble, -16, 'reward_sweep', 'agent_reward_pool'), { status: 402 });
});

test('an overdraft, or what is no amount, books nothing', () => {
  const state = seededState();
  const ada = userOf(state, 'user_ada');
  const before = [ada.balance, state.tokenEntries.size];
  const spend = (amount: number) => () => book(state, ada, -amount, 'token_transfer');
  // One millionth more than the balance is the smallest possible overdraft.
  assert.throws(spend(ada.balance + 0.000001), { status: 402, code: 'INSUFFICIENT_BALANCE' });
  assert.throws(spend(NaN), { code: 'VALIDATION_ERROR' });
  assert.deepEqual([ada.balance, state.tokenEntries.size], before);
});
