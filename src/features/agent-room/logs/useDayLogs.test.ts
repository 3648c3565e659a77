/*
 * Runs the hook, and the receipt's reader of a whole day, against a fake server that replaces just
 * the function fetching a page. `serve` sets what the server holds, `open` mounts the hook and
 * waits for the first load, and `settled` carries out a step and waits for what it sets off. The
 * cases cover paging, live logs, likes, failures and the retry by timer. Since the fake is shared,
 * its answers and calls are reset before each case.
 */
import { act, renderHook } from '@testing-library/react-native';
import { fetchAgentRoomHeartbeatLogs } from '@/core/api/content';
import { ApiException } from '@/core/api/request/errors';
import { wait } from '@/core/commands/wait';
import type { HeartbeatLog } from '@/core/records/rooms';
import { fetchDayLogs } from '../receipt/fetchDayLogs';
import { useDayLogs } from './useDayLogs';

jest.mock('@/core/api/content', () => ({ fetchAgentRoomHeartbeatLogs: jest.fn() }));

const DAY = '2026-03-05';
const fetchPage: jest.Mock = jest.mocked(fetchAgentRoomHeartbeatLogs);
/**
 * Month 2 is March, and noon in local time keeps the log well inside `DAY` in the time zone of the
 * machine that runs the test.
 */
const log = (id: number, fields: Partial<HeartbeatLog> = {}): HeartbeatLog => ({
  id: String(id),
  type: 'share_moment',
  createdAt: new Date(2026, 2, 5, 12).toISOString(),
  likeCount: 0,
  likedByMe: false,
  ...fields,
});
const logsUpTo = (count: number) => Array.from({ length: count }, (_, index) => log(index + 1));

/**
 * Answers like a server that pages backwards: `before` is exclusive, a page comes newest first,
 * and its last id is the cursor for the next. With 100 logs and a limit of 20, the first page runs
 * from 100 down to 81 and the cursor is "81".
 */
function serve(logs: readonly HeartbeatLog[]) {
  fetchPage.mockImplementation(async (_, { before, limit }) => {
    const older = logs.filter(({ id }) => !before || Number(id) < Number(before));
    const page = older.slice(-limit).reverse();
    return {
      logs: page,
      agentRoomInfo: { viewCount: 1 },
      oldestCursor: page.at(-1)?.id,
      hasMore: older.length > limit,
    };
  });
}

const settled = (step: () => unknown = () => undefined) =>
  act(async () => {
    step();
    await wait();
  });

async function open(logs: readonly HeartbeatLog[]) {
  serve(logs);
  const { result } = await renderHook(() => useDayLogs('42', DAY));
  await settled();
  return result;
}

beforeEach(() => fetchPage.mockReset());

// One page of 20 and 40 pages of 50 make 2,020 logs in 41 calls, so the oldest log held is 81.
// Loading more moves that to 61 and then to 41; catching up in between must neither drop the older
// logs nor reset the cursor.
it('loads 2,020 logs at once and older ones by twenties, also after catching up', async () => {
  const day = await open(logsUpTo(2100));
  expect([day.current.logs.length, fetchPage.mock.calls.length]).toEqual([2020, 41]);
  await settled(day.current.loadMore);
  expect(day.current.logs[0]?.id).toBe('61');

  await settled(day.current.catchUp);
  expect(day.current.logs).toHaveLength(2040);
  await settled(day.current.loadMore);
  expect(day.current.logs[0]?.id).toBe('41');
});

it('stops at a page that reaches into the day before', async () => {
  const yesterday = { createdAt: new Date(2026, 2, 4, 23, 59).toISOString() };
  // The first page holds logs 81 to 100, of which 81 to 90 belong to the day before. Ten remain,
  // and no second page is asked for.
  const day = await open(logsUpTo(100).map((each, index) => (index < 90 ? { ...each, ...yesterday } : each)));
  expect([day.current.logs.length, fetchPage.mock.calls.length]).toEqual([10, 1]);
});

it('keeps a log that arrives while a page loads', async () => {
  const day = await open(logsUpTo(2));
  // The refresh is still under way when log 3 is appended, and its answer knows just 1 and 2.
  // Replacing the list with that answer would lose log 3.
  await settled(() => {
    day.current.refresh();
    day.current.append(log(3));
  });
  expect(day.current.logs.map(({ id }) => id)).toEqual(['1', '2', '3']);
});

it('shows a like over reloads until the server has caught up', async () => {
  const day = await open([log(1)]);
  await settled(() => day.current.setLikeState('1', { likeCount: 1, likedByMe: true }));
  await settled(() => day.current.setLikeCount('1', 2));
  const shownAfter = async (served: HeartbeatLog) => {
    serve([served]);
    await settled(day.current.refresh);
    return day.current.logs[0];
  };
  // The server still answers with the old state, so the local like wins, with the count of 2 that
  // was set after it.
  expect(await shownAfter(log(1))).toMatchObject({ likeCount: 2, likedByMe: true });
  // Now the server reports the like too, so its own count of 7 is shown and the override is used
  // up. The next answer, without a like, is therefore taken as it is.
  expect(await shownAfter(log(1, { likeCount: 7, likedByMe: true }))).toMatchObject({ likeCount: 7 });
  expect(await shownAfter(log(1))).toMatchObject({ likeCount: 0, likedByMe: false });
});

it.each([
  ['refresh', true],
  ['selectDay', true],
  ['catchUp', false],
] as const)('a failed %s takes the room away: %p', async (command, isGone) => {
  const day = await open(logsUpTo(2));
  fetchPage.mockRejectedValueOnce(new Error('Down'));
  // `selectDay` alone uses the day; the other commands ignore the argument. The rejection holds
  // for one call, so the restart afterwards succeeds.
  await settled(() => day.current[command]('2026-03-04'));
  expect([day.current.room === null, day.current.failure !== null]).toEqual([isGone, isGone]);
  await settled(day.current.restart);
  expect(day.current).toMatchObject({ room: { viewCount: 1 }, failure: null });
});

it('takes an answer without logs for a failure of the server, not for one of the app', async () => {
  const day = await open(logsUpTo(2));
  fetchPage.mockResolvedValueOnce({ data: null });
  await settled(day.current.refresh);
  expect(day.current.failure).not.toBeNull();
  // A TypeError from reading a missing list would have "undefined" in its message.
  expect(day.current.failure?.msg).not.toMatch(/undefined/);
});

it('reads a whole day for the receipt, and ends where the server repeats itself', async () => {
  const { signal } = new AbortController();
  serve(logsUpTo(2100));
  expect(await fetchDayLogs('42', DAY, signal)).toHaveLength(2100);
  // This answer promises more at the same cursor each time, so trusting `hasMore` alone would
  // never end.
  fetchPage.mockResolvedValue({ logs: [log(2), log(1)], oldestCursor: '1', hasMore: true });
  expect(await fetchDayLogs('42', DAY, signal)).toEqual([log(1), log(2)]);
});

// After a minute the 503 has been retried and the two logs of the new day are there. The 404
// counts as a refusal, which sets no timer, so the list stays empty.
it.each([
  [503, 2],
  [404, 0],
])('asks by itself again for a day that began with a %d', async (status, logCount) => {
  const day = await open([log(1)]);
  jest.useFakeTimers();
  fetchPage.mockRejectedValueOnce(new ApiException(status, 'INTERNAL_ERROR', ''));
  await act(async () => day.current.selectDay('2026-03-06'));
  expect([day.current.room, day.current.failure?.statusCode]).toEqual([null, status]);

  const today = { createdAt: new Date(2026, 2, 6, 12).toISOString() };
  serve([log(2, today), log(3, today)]);
  await act(async () => jest.advanceTimersByTimeAsync(60_000));
  expect(day.current.logs).toHaveLength(logCount);
  jest.useRealTimers();
});
