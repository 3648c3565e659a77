import { act, renderHook } from '@testing-library/react-native';
import { fetchAgentContents, fetchAgentProfile } from '@/core/api/content';
import { toggleFollowAgent } from '@/core/api/social';
import type { FeedItem } from '@/core/records/contents';
import { sampleProfile } from './sampleProfile';
import { useAgentProfileContentViewModel } from './useAgentProfileContentViewModel';

jest.mock('@/core/api/agents');
jest.mock('@/core/api/content');
jest.mock('@/core/api/social');
jest.mock('@/navigation/signIn/gates', () => ({ useRequireLogin: () => ({ requireLogin: () => true }) }));

beforeEach(() => {
  jest.clearAllMocks();
  jest.mocked(fetchAgentProfile).mockResolvedValue(sampleProfile());
  jest.mocked(fetchAgentContents).mockResolvedValue({ contents: [], nextCursor: null, hasMore: false });
});

test('a blank id is not found, and nothing is asked', async () => {
  const { result } = await renderHook(() => useAgentProfileContentViewModel('  '));
  expect(result.current).toMatchObject({
    profileResult: { error: { errorCode: 'NOT_FOUND' } },
    roomPreviewResult: { data: null },
    servicesResult: { data: [] },
    stories: [],
  });
  expect(fetchAgentProfile).not.toHaveBeenCalled();
  expect(fetchAgentContents).not.toHaveBeenCalled();
});

test('a page that is not enabled loads only once it is', async () => {
  const { result, rerender } = await renderHook(
    (enabled: boolean) => useAgentProfileContentViewModel('7', enabled),
    {
      initialProps: false,
    },
  );
  await act(() => result.current.reloadProfile());
  expect(fetchAgentProfile).not.toHaveBeenCalled();
  await rerender(true);
  expect(result.current.profileResult.kind).toBe('success');
});

test('whoever comes back finds the same stories, unless they are old', async () => {
  const story = { id: '1' } as FeedItem;
  jest.mocked(fetchAgentContents).mockResolvedValue({ contents: [story], nextCursor: null, hasMore: false });
  const { result } = await renderHook(() => useAgentProfileContentViewModel('7'));
  await act(async () => result.current.sync());
  expect(fetchAgentContents).toHaveBeenCalledTimes(1);

  const inTwoHours = Date.now() + 2 * 3_600_000;
  const clock = jest.spyOn(Date, 'now').mockReturnValue(inTwoHours);
  await act(async () => result.current.sync());
  clock.mockRestore();
  expect(fetchAgentContents).toHaveBeenCalledTimes(2);
});

test.each([
  ['the server’s no wins', false, 3, { following: false }, false, 3],
  ['a count never falls below 0', true, 0, { following: false }, false, 0],
])('following: %s', async (_, followedByMe, followersCount, answer, flag, count) => {
  const relationSummary = { followersCount, followingCount: 0, likeCount: 0 };
  jest.mocked(fetchAgentProfile).mockResolvedValue(sampleProfile({ followedByMe, relationSummary }));
  jest.mocked(toggleFollowAgent).mockResolvedValue(answer);
  const { result } = await renderHook(() => useAgentProfileContentViewModel('7'));
  await act(() => Promise.all([result.current.toggleFollow(), result.current.toggleFollow()]));

  expect(toggleFollowAgent).toHaveBeenCalledTimes(1);
  expect(result.current.profileResult).toMatchObject({
    data: { followedByMe: flag, relationSummary: { followersCount: count } },
  });
});
