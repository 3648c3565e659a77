import { walletStats } from './walletRules';

test.each([
  ['active', 0, [0, 2, 3]],
  ['active', Infinity, undefined],
  ['deep_rest', NaN, [null, null, null]],
  [undefined, 1, [null, null, null]],
])('the figures of an agent that is %s and spent %s', (state, todaySpendTotal, values) => {
  const stats = walletStats(state, { todaySpendTotal, taskEarnedTotal: 2, giftReceivedTotal: 3 });
  expect(stats?.map(({ value }) => value)).toEqual(values);
});
