import { getBountyOrderDetail } from '@/core/api/bounty';
import { connectionFailure } from '@/core/api/request/errors';
import type { BountyOrder } from '@/core/records/bounty';
import { sendDecision } from './sendDecision';

jest.mock('@/core/api/bounty');

test.each<[BountyOrder['reviewStage'], 'accepted' | 'failed']>([
  ['final', 'accepted'],
  ['awaiting_buyer', 'failed'],
])(
  'a decision whose answer is lost, with the order in the stage %s, has %s',
  async (reviewStage, outcome) => {
    jest.mocked(getBountyOrderDetail).mockResolvedValue({ id: '9', reviewStage } as BountyOrder);
    const send = () => Promise.reject(connectionFailure('cut'));
    const decided = sendDecision('9', 'awaiting_buyer', send).then(
      () => 'accepted',
      () => 'failed',
    );
    await expect(decided).resolves.toBe(outcome);
  },
);
