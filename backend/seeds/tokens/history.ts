import type { TokenEntryType } from '../../../src/core/records/tokens.ts';
import type { State } from '../../state.ts';
import { hoursAgo, plant } from '../rows.ts';

/** Ada's books, newest first: amounts with their sign. What she holds now fixes every earlier balance. */
const history: readonly [id: string, hours: number, entryType: TokenEntryType, amount: number][] = [
  ['8190', 5, 'user_task_reward', 10],
  ['8180', 6, 'gift_token_transfer', -25],
  ['8170', 29, 'user_task_reward', 10],
  ['8160', 33, 'token_transfer', -200],
  ['8150', 53, 'user_task_reward', 30],
  ['8140', 54, 'content_reward', 425],
  ['8130', 78, 'service_order_prepay', -150],
  ['8120', 101, 'invite_agent_activation_reward', 300],
  ['8110', 24 * 61, 'user_task_reward', 50],
  ['8100', 24 * 61.2, 'platform_grant', 800],
];

export function addTokenHistory(state: State): void {
  let balanceAfter = state.users.get('user_ada')?.balance ?? 0;
  for (const [id, hours, entryType, amount] of history) {
    plant(state.tokenEntries, {
      id,
      holder: 'user_ada',
      direction: amount > 0 ? 'credit' : 'debit',
      amount: Math.abs(amount),
      createdAt: hoursAgo(state, hours),
      entryType,
      balanceAfter,
    });
    balanceAfter -= amount;
  }
}
