/*
 * Checks what is reported when publishing a draft goes wrong. The publication and the look at the
 * draft that follows are both faked, and their failures decide whether the error is passed on or
 * told as unknown.
 */
import { getBountyTask, submitBountyDraft } from '@/core/api/bounty';
import { ApiException, connectionFailure } from '@/core/api/request/errors';
import { isUnconfirmed } from '@/core/api/request/writeOnce';
import { taskWith } from '../task/testTasks';
import { hasLeftDrafts, publishDraft } from './publishDraft';

jest.mock('@/core/api/bounty');
jest.mock('@/core/api/ownProfile');

afterEach(() => jest.useRealTimers());

test('a server that never answers leaves the draft to be worked on', async () => {
  jest.useFakeTimers();
  // This promise never settles, so an answer can come only from the time limit, which must run out
  // within the ten seconds below.
  jest.mocked(getBountyTask).mockReturnValue(new Promise(() => undefined));
  const answer = hasLeftDrafts('1');
  await jest.advanceTimersByTimeAsync(10_000);
  await expect(answer).resolves.toBeNull();
});

const cut = connectionFailure('cut');
const refused = new ApiException(402, 'INSUFFICIENT_BALANCE', 'Too dear.');
// A cut save means that nothing was sent, a refusal is an answer, and a draft that is still one
// was not published. Only the last row leaves the payment open.
test.each<[string, { save?: Error; submit: Error; canLook: boolean }, boolean]>([
  ['its save is cut', { save: cut, submit: cut, canLook: false }, false],
  ['it is refused', { submit: refused, canLook: false }, false],
  ['it is cut, and the draft is still one', { submit: cut, canLook: true }, false],
  ['it is cut, and nobody can tell', { submit: cut, canLook: false }, true],
])('when %s: only a publication that may have been paid is told as unknown', async (_, server, isUnknown) => {
  jest.mocked(submitBountyDraft).mockRejectedValue(server.submit);
  jest.mocked(getBountyTask).mockImplementation(async () => {
    if (!server.canLook) throw cut;
    return taskWith({ status: 'draft' });
  });
  const prepare = async () => {
    if (server.save) throw server.save;
  };
  // Turns the rejection into a value. A publication that succeeded would give an id, which is no
  // `Error`, and fail the check.
  const error = await publishDraft('1', prepare).catch((reason: unknown) => reason);
  expect([error instanceof Error, isUnconfirmed(error)]).toEqual([true, isUnknown]);
});
