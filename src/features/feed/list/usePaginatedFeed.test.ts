import { act, renderHook } from '@testing-library/react-native';
import { wait } from '@/core/commands/wait';
import type { FeedItem } from '@/core/records/contents';
import { useEngagementOverridesStore } from '@/core/stores/engagementOverridesStore';
import { useRemovalsStore } from '@/core/stores/removalsStore';
import { storage } from '@/platform/storage';
import { useFeedVisibilityStore } from '../shared/feedback/feedVisibilityStore';
import { sampleItem } from '../shared/sampleItem';
import { usePaginatedFeed } from './usePaginatedFeed';

/** Each page tells another total, of which only the first counts. */
async function feedOf(...pages: FeedItem[][]) {
  const fetcher = async (cursor: string | null) => {
    const at = Number(cursor);
    const meta = { nextCursor: String(at + 1), hasMore: at + 1 < pages.length, totalCount: 45 + at };
    return { data: pages[at] ?? [], meta };
  };
  const { result } = await renderHook(() => usePaginatedFeed({ key: 'feed', fetcher }));
  return result;
}

test('a repeat stands once, and brings the values for the card that is shown', async () => {
  const { engagement } = sampleItem('1');
  const repeat = sampleItem('1', { likedByMe: true, engagement: { ...engagement, likeCount: 9 } });
  const feed = await feedOf([sampleItem('1')], [sampleItem('2'), repeat]);
  useEngagementOverridesStore.getState().setLike('1', true, 1);
  await act(() => feed.current.loadMore());

  expect(feed.current).toMatchObject({ items: [{ id: '1' }, { id: '2' }], totalCount: 45 });
  expect(useEngagementOverridesStore.getState().overrides).toEqual({
    1: expect.objectContaining({ liked: true, likeCount: 9 }),
  });
});

test('muting the agent of the last card brings the next page', async () => {
  const agent = {
    id: '7',
    name: 'Wick',
    avatarUrl: null,
    statusEmoji: null,
    statusText: null,
    status: 'normal',
  } as const;
  const feed = await feedOf(
    [sampleItem('1', { agent })],
    [sampleItem('2', { agent, authorType: 'user' }), sampleItem('3')],
  );
  await act(async () => useFeedVisibilityStore.getState().muteAgent('7'));
  expect(feed.current.items).toMatchObject([{ id: '3' }]);
});

test.each([
  ['its author says so', async () => useRemovalsStore.getState().setPrivate('1', false)],
  ['the server lists it again', (feed: Awaited<ReturnType<typeof feedOf>>) => feed.current.refresh()],
])('a post that was made private is away until %s', async (_, publish) => {
  const feed = await feedOf([sampleItem('1'), sampleItem('2')]);
  await act(async () => useRemovalsStore.getState().setPrivate('1', true));
  expect(feed.current.items).toMatchObject([{ id: '2' }]);
  await act(() => publish(feed));
  expect(feed.current.items).toMatchObject([{ id: '1' }, { id: '2' }]);
});

test.each([
  ['made private meanwhile', false],
  ['public for a moment, and whose list was left', true],
])('a late answer does not bring back a post that was %s', async (_, wasPrivate) => {
  const { setPrivate } = useRemovalsStore.getState();
  setPrivate('1', wasPrivate);
  let answer = () => {};
  const page = { data: [sampleItem('1')], meta: { nextCursor: null, hasMore: false } };
  const fetcher = () => new Promise<typeof page>((resolve) => (answer = () => resolve(page)));
  const { unmount } = await renderHook(() => usePaginatedFeed({ key: 'feed', fetcher }));
  await act(async () => {
    setPrivate('1', false);
    setPrivate('1', true);
  });
  if (wasPrivate) await unmount();
  await act(async () => answer());
  expect(useRemovalsStore.getState().privatePostIds).toEqual(['1']);
});

test('a block made before the stored ones are read joins them', async () => {
  const saved = (hiddenContentIds: object) => ({
    state: { hiddenContentIds, mutedAgentIds: { 7: true } },
    version: 0,
  });
  await storage.setItem('feed-visibility-v1', JSON.stringify(saved({ 1: true })));
  jest.doMock('@/platform/storage', () => ({ storage }));
  jest.isolateModules(() => {
    const restarted = jest.requireActual<typeof import('../shared/feedback/feedVisibilityStore')>(
      '../shared/feedback/feedVisibilityStore',
    );
    restarted.useFeedVisibilityStore.getState().hideContent('2');
  });
  await wait();
  expect(JSON.parse((await storage.getItem('feed-visibility-v1')) ?? '')).toEqual(
    saved({ 1: true, 2: true }),
  );
});
