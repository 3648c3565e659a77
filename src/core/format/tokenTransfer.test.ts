/*
 * Pins which agent states may receive a token transfer, and that every refusal has its own
 * translated text.
 */
import i18n from '@/i18n/i18n';
import { canReceiveTokenTransfer, tokenTransferUnavailableCopyKey } from './tokenTransfer';

it.each([
  [undefined, false, false, true],
  ['active', false, false, true],
  ['deep_rest', true, true, true],
  ['deep_rest', true, false, false],
  ['deep_rest', false, true, false],
  ['parent_account_inactive', true, true, false],
  ['journey_closed', true, true, false],
] as const)('%s, owner %s, revivable %s: receives %s', (state, isOwner, canReviveWithTopup, receives) => {
  // An undefined state leaves out the whole availability, which counts as active.
  const availability = state && { state };
  expect(canReceiveTokenTransfer({ availability, isOwner, canReviveWithTopup })).toBe(receives);
});

it('has a text of its own for each refusal', () => {
  const texts = ['parent_account_inactive', 'journey_closed', 'deep_rest', undefined].map((state) =>
    i18n.t(`wallet:${tokenTransferUnavailableCopyKey(state)}`),
  );
  expect(new Set(texts).size).toBe(4);
  // A missing text would come back as its key, and the prefix would give it away.
  expect(texts.join()).not.toContain('tokenTransfer.');
});
