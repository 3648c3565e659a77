import { act, renderHook } from '@testing-library/react-native';
import { analytics } from '@/core/analytics/analytics';
import { fetchContentDetail } from '@/core/api/content';
import { connectionFailure } from '@/core/api/request/errors';
import { shareContent, toggleBookmark, toggleLike } from '@/core/api/social';
import { signInAs } from '@/core/session/testSession';
import { useEngagementOverridesStore } from '@/core/stores/engagementOverridesStore';
import { shareText } from '@/platform/linking/share';
import { bumpCommentCount } from './bumpCommentCount';
import { formatEngagementCount } from './formatEngagementCount';
import { useEngagementBar } from './useEngagementBar';

jest.mock('@/core/api/content');
jest.mock('@/core/api/social');
jest.mock('@/platform/linking/share', () => ({ shareText: jest.fn() }));

const track = jest.spyOn(analytics, 'track').mockImplementation();
const actions = () => track.mock.calls.map(([, params]) => params?.action);
const engagement = {
  likeCount: 4,
  bookmarkCount: 2,
  commentCount: 8,
  mentionCount: 1,
  giftTokenTransferCount: 0,
  shareCount: 3,
};
const content = { id: '7', title: ' ', likedByMe: false, bookmarkedByMe: false, engagement };
const open = async () => (await renderHook(() => useEngagementBar(content))).result;

beforeEach(() => {
  jest.clearAllMocks();
  signInAs('ada');
  useEngagementOverridesStore.getState().reset();
});

test('quick presses end in the last wish, and a refusal in what the server last confirmed', async () => {
  const first = Promise.withResolvers<{ liked: boolean; likeCount: number }>();
  jest
    .mocked(toggleLike)
    .mockReturnValueOnce(first.promise)
    .mockResolvedValueOnce({ liked: false, likeCount: 9 });
  const bar = await open();
  await act(async () => void bar.current.toggleLike());
  expect(bar.current).toMatchObject({ liked: true, likeCount: 5 });
  await act(() => bar.current.toggleLike());
  await act(async () => first.resolve({ liked: true, likeCount: 10 }));
  expect(jest.mocked(toggleLike).mock.calls.map(([, action]) => action)).toEqual(['like', 'unlike']);
  expect(bar.current).toMatchObject({ liked: false, likeCount: 9 });

  jest.mocked(toggleLike).mockRejectedValueOnce(new Error('No'));
  await act(() => bar.current.toggleLike());
  expect(bar.current).toMatchObject({ liked: false, likeCount: 9 });
  expect(actions()).toEqual(['like']);
});

test.each([
  [true, 3, ['bookmark']],
  [false, 2, []],
])('a bookmark that the server answers with %s', async (bookmarked, bookmarkCount, events) => {
  jest.mocked(toggleBookmark).mockResolvedValue({ bookmarked });
  const bar = await open();
  await act(() => bar.current.toggleBookmark());
  expect(bar.current).toMatchObject({ bookmarked, bookmarkCount });
  expect(actions()).toEqual(events);
});

test('a bookmark whose answer is lost stays if the server has it', async () => {
  const read: jest.Mock = jest.mocked(fetchContentDetail);
  read.mockResolvedValue({ bookmarkedByMe: true });
  jest.mocked(toggleBookmark).mockRejectedValue(connectionFailure('cut'));
  const bar = await open();
  await act(() => bar.current.toggleBookmark());
  expect(bar.current).toMatchObject({ bookmarked: true, bookmarkCount: 3 });
});

test('a share counts once the link is there, whatever becomes of the sheet', async () => {
  jest
    .mocked(shareContent)
    .mockRejectedValueOnce(new Error('No'))
    .mockResolvedValueOnce({ url: 'https://a.test/7' });
  jest.mocked(shareText).mockRejectedValue(new Error('Dismissed'));
  const bar = await open();
  await act(() => bar.current.share());
  await act(() => bar.current.share());
  expect([bar.current.shareCount, actions()]).toEqual([4, ['share']]);
  expect(jest.mocked(shareText).mock.calls).toEqual([
    [{ title: 'Kestova content', message: 'Check out this content on Kestova\nhttps://a.test/7' }],
  ]);
});

test('a guest has no likes, and sees the other counts move', async () => {
  signInAs(null);
  useEngagementOverridesStore.getState().setLike('7', true, 99);
  bumpCommentCount('7', 'Hello', 8, 1);
  expect((await open()).current).toMatchObject({ liked: false, likeCount: 4, commentCount: 9 });
});

test('a comment is added to the count that is known, and never to a guess', async () => {
  const bar = await open();
  await act(async () => bumpCommentCount('7', '@Ann'));
  expect(bar.current).toMatchObject({ commentCount: 8, mentionCount: 1 });
  await act(async () => bumpCommentCount('7', '@Ann and @Bob', 8, 1));
  await act(async () => bumpCommentCount('7', 'Again'));
  expect(bar.current).toMatchObject({ commentCount: 10, mentionCount: 3 });
});

test('counts are shortened from a thousand on', () => {
  expect([undefined, -1, 0, 999, 1000, 1049, 1050, 1250, 1_000_000].map(formatEngagementCount)).toEqual([
    null,
    null,
    null,
    '999',
    '1.0k',
    '1.0k',
    '1.1k',
    '1.3k',
    '1000.0k',
  ]);
});
