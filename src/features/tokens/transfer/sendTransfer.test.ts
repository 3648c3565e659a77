import { ApiException, connectionFailure } from '@/core/api/request/errors';
import { createTokenTransfer } from '@/core/api/tokens';
import { sendTransfer } from './sendTransfer';

let mockCount = 0;
jest.mock('@/core/api/request/randomId', () => ({ randomId: () => `id-${++mockCount}` }));
jest.mock('@/core/api/tokens', () => ({ createTokenTransfer: jest.fn() }));

const answers = {
  booked: () => Promise.resolve(undefined),
  lost: () => Promise.reject(connectionFailure('cut')),
  timedOutAtGateway: () => Promise.reject(new ApiException(504, 'INTERNAL_ERROR', '<html>')),
  refused: () => Promise.reject(new ApiException(409, 'CONFLICT', 'Not now.')),
  running: () => new Promise<undefined>(() => undefined),
};

/** Sends a transfer and gives its request id. */
async function send(answer: keyof typeof answers, request: Parameters<typeof sendTransfer>[0]) {
  jest.mocked(createTokenTransfer).mockImplementationOnce(answers[answer]);
  const sent = sendTransfer(request).catch(() => undefined);
  if (answer !== 'running') await sent;
  return jest.mocked(createTokenTransfer).mock.lastCall?.[0].clientRequestId;
}

test.each([
  [['booked'], false],
  [['refused'], false],
  [['lost'], true],
  [['timedOutAtGateway'], true],
  [['running'], true],
  [['lost', 'refused'], true],
  [['lost', 'booked'], false],
] as const)('after %j the same transfer keeps its id: %s', async (before, isKept) => {
  const request = { agentId: before.join(), amount: 10 };
  let former;
  for (const answer of before) former = await send(answer, request);
  expect((await send('booked', request)) === former).toBe(isKept);
});

test('another amount, another post or five minutes make another transfer', async () => {
  const request = { agentId: '1', amount: 10 };
  const ids = [
    await send('lost', request),
    await send('lost', { ...request, amount: 11 }),
    await send('lost', { ...request, contentId: '7' }),
  ];
  const clock = jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 5 * 60_000);
  ids.push(await send('lost', request));
  clock.mockRestore();
  expect(new Set(ids).size).toBe(4);
});
