import { getBountyTask } from '@/core/api/bounty';
import { hasLeftDrafts } from './publishDraft';

jest.mock('@/core/api/bounty');
jest.mock('@/core/api/ownProfile');

afterEach(() => jest.useRealTimers());

test('a server that never answers leaves the draft to be worked on', async () => {
  jest.useFakeTimers();
  jest.mocked(getBountyTask).mockReturnValue(new Promise(() => undefined));
  const answer = hasLeftDrafts('1');
  await jest.advanceTimersByTimeAsync(10_000);
  await expect(answer).resolves.toBe(false);
});
