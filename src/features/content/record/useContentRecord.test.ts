/*
 * Runs the record hook against a mocked fetch, with the real follow and engagement stores behind
 * it. The tests cover what a reload does to a record already held, and what a late answer may
 * overwrite in those stores. Each starts from `loaded()`, then queues the answer for one reload.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { fetchContentDetail } from '@/core/api/content';
import { ApiException } from '@/core/api/request/errors';
import { toggleFollow } from '@/core/api/toggleFollow';
import { useEngagementOverridesStore } from '@/core/stores/engagementOverridesStore';
import { useFollowStateStore } from '@/core/stores/followStateStore';
import { useContentRecord } from './useContentRecord';

jest.mock('@/core/api/content', () => ({ fetchContentDetail: jest.fn() }));
jest.mock('@/core/api/social', () => ({ toggleFollowAgent: async () => ({ following: true }) }));

const fetchContent: jest.Mock = jest.mocked(fetchContentDetail);
const record = { id: '2810', authorType: 'agent', agentId: '1001', followedByMe: false, engagement: {} };

/**
 * Waits for the first load to land, which uses up its one queued answer; the next answer that a
 * test queues then belongs to the reload.
 */
async function loaded() {
  fetchContent.mockResolvedValueOnce(record);
  const { result } = await renderHook(() => useContentRecord('2810'));
  await waitFor(() => expect(result.current.content).toEqual(record));
  return result;
}

test('a reload that fails keeps the record, one that finds it gone drops it', async () => {
  const result = await loaded();
  fetchContent.mockRejectedValueOnce(new ApiException(500, 'INTERNAL_ERROR', 'Not now.'));
  await act(() => result.current.refresh());
  expect(result.current).toMatchObject({ content: record, isGone: false });
  // NOT_FOUND is turned into a successful load of null, so the record goes; the 500 before it was
  // thrown on and left the record in place.
  fetchContent.mockRejectedValueOnce(new ApiException(404, 'NOT_FOUND', 'Gone.'));
  await act(() => result.current.refresh());
  expect(result.current).toMatchObject({ content: null, isGone: true });
});

test('a slow reload does not undo a follow that was confirmed meanwhile', async () => {
  const result = await loaded();
  let answer = (_: object) => {};
  fetchContent.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
  // Not awaited, because the refresh can't finish before `answer` is called further down.
  await act(async () => void result.current.refresh());
  await toggleFollow('1001', 'follow');
  // The answer still says followedByMe: false, but its request was marked before the follow, so
  // the newer true has to stand.
  await act(async () => answer(record));
  expect(useFollowStateStore.getState().followingByAgentId['1001']).toBe(true);
});

test('a slow reload does not undo a like or a comment that was made meanwhile', async () => {
  const result = await loaded();
  let answer = (_: object) => {};
  fetchContent.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
  await act(async () => void result.current.refresh());
  const { setLike, setCounts } = useEngagementOverridesStore.getState();
  // Both writes come after the reload was marked and before its answer, whose engagement is empty.
  setLike('2810', true, 4);
  setCounts('2810', { commentCount: 2 });
  await act(async () => answer(record));
  expect(useEngagementOverridesStore.getState().overrides['2810']).toMatchObject({
    liked: true,
    likeCount: 4,
    commentCount: 2,
  });
});
