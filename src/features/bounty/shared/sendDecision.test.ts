import { getBountyOrderDetail } from '@/core/api/bounty';
import { connectionFailure } from '@/core/api/request/errors';
import type { BountyOrder } from '@/core/records/bounty';
import { sendDecision } from './sendDecision';

jest.mock('@/core/api/bounty');

const shown = { id: '9', reviewStage: 'awaiting_buyer', deliveryRecords: [{}] } as BountyOrder;

test.each<[string, Partial<BountyOrder>, 'accepted' | 'failed']>([
  ['has ended', { reviewStage: 'final', decidedBy: 'buyer' }, 'accepted'],
  [
    'was sent back and delivered anew',
    { deliveryRecords: [...shown.deliveryRecords, ...shown.deliveryRecords] },
    'accepted',
  ],
  ['still waits', {}, 'failed'],
  ['has ended by silence', { reviewStage: 'final', decidedBy: 'auto_silence' }, 'failed'],
])('when the answer to a decision is lost and the order %s, it has %s', async (_, change, outcome) => {
  jest.mocked(getBountyOrderDetail).mockResolvedValue({ ...shown, ...change });
  const decided = sendDecision(shown, () => Promise.reject(connectionFailure('cut'))).then(
    () => 'accepted',
    () => 'failed',
  );
  await expect(decided).resolves.toBe(outcome);
});
