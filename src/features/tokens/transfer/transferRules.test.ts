import type { TokenTransferAgent } from '@/core/records/tokens';
import { checkTransferAmount, isReviveMode, unavailableKeyOf } from './transferRules';

test.each([
  ['', 10, null, null],
  ['00', 10, null, 'invalidAmount'],
  ['-5', 10, null, 'invalidAmount'],
  ['12a', 10, null, 'invalidAmount'],
  ['1e1', 10, null, 'invalidAmount'],
  ['9007199254740992', 10, null, 'invalidAmount'],
  ['9', 10, null, 'minimumAmount'],
  ['40', 50, null, 'minimumAmount'],
  ['31', 10, null, 'insufficientBalance'],
  [' 10 ', 10, 10, null],
  ['30', 10, 30, null],
  ['007', undefined, 7, null],
])('%j of a balance of 30, at least %s', (text, minAmount, amount, problem) => {
  expect(checkTransferAmount(text, { balance: 30, minAmount })).toEqual({ amount, problem });
});

test.each([
  ['active', true, true, false, null],
  ['deep_rest', true, true, true, null],
  ['deep_rest', true, false, false, 'tokenTransfer.errors.deepRestParentOnly'],
  ['deep_rest', false, true, false, 'tokenTransfer.errors.deepRestParentOnly'],
  ['journey_closed', true, true, false, 'tokenTransfer.errors.journeyClosed'],
] as const)('%s, own: %s, can be woken: %s', (state, isOwner, canReviveWithTopup, revives, refusal) => {
  const agent: TokenTransferAgent = {
    agentRef: { id: '1', name: 'Tuppence' },
    availability: { state, canReceiveMessages: false },
    isOwner,
    walletStatus: { balance: 0, canReviveWithTopup },
  };
  expect([isReviveMode(agent), unavailableKeyOf(agent)]).toEqual([revives, refusal]);
});
