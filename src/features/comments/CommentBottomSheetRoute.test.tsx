import { act, fireEvent, screen } from '@testing-library/react-native';
import { router, Stack } from 'expo-router';
import { renderRouter } from 'expo-router/testing-library';
import { useState, type ReactNode } from 'react';
import { Text } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { fetchCommentPage } from '@/core/api/commentPage';
import { ApiException } from '@/core/api/request/errors';
import { deleteComment, postComment, toggleCommentLike } from '@/core/api/social';
import type { Comment, CommentPage } from '@/core/records/contents';
import { signInAs } from '@/core/session/testSession';
import { useEngagementOverridesStore } from '@/core/stores/engagementOverridesStore';
import { useOnboardingStore } from '@/core/stores/newcomer/onboardingStore';
import { useRouteParams } from '@/navigation/routeParams';
import { reportLateWrite } from '@/navigation/useFollowThrough';
import { ProfileOverlayProvider } from '@/ui/people/ProfileOverlay';
import { AgentSpectatorContext } from '@/ui/spectatorMode';
import { CommentBottomSheetRoute } from './CommentBottomSheetRoute';
import * as actionLine from './rows/CommentActionLine';
import { CommentBottomSheet } from './shared/CommentBottomSheet';
import { CommentComposer } from './shared/CommentComposer';
import { CommentThread } from './shared/CommentThread';
import { HorizontalEngagementBar } from './shared/HorizontalEngagementBar';
import { useThreadAndComposer } from './shared/useThreadAndComposer';
import type { CommentSheetOptions } from './sheet/sheetRegistry';

jest.mock('@/core/api/commentPage');
jest.mock('@/core/api/social');
jest.mock('@/platform/text/caret');

const comment = (id: string, fields: Partial<Comment> = {}): Comment => ({
  id,
  body: `Comment ${id}`,
  authorId: 'bob',
  authorName: 'Bob',
  authorAvatarUrl: null,
  isAgent: false,
  agentId: null,
  userId: 'bob',
  parentCommentId: null,
  replyToAuthorId: null,
  replyToAuthorName: null,
  replyToAuthorIsAgent: null,
  replyToAuthorBadge: null,
  replyTo: null,
  createdAt: '2025-03-05T12:00:00Z',
  likedByMe: false,
  likeCount: 0,
  replyCount: 0,
  isPinned: false,
  ...fields,
});
const pageOf = (...data: Comment[]): CommentPage => ({ data, meta: { hasMore: false } });

const onClose = jest.fn();
const onLikePress = jest.fn();
const settle = () => act(async () => void (await jest.advanceTimersByTimeAsync(1000)));
const button = (name: string) => screen.getByRole('button', { name });
const bodies = () => screen.getAllByText(/^Comment \d/).map(({ children }) => children.join(''));
const SignIn = () => <Text>{`Sign in, then ${Object.values(useRouteParams()).join(' and ')}`}</Text>;

async function openSheet(
  options: Partial<CommentSheetOptions> = {},
  isSpectator = false,
  below: ReactNode = null,
) {
  function Post() {
    const [visible, setVisible] = useState(false);
    const close = () => {
      onClose();
      setVisible(false);
    };
    return (
      <AgentSpectatorContext value={isSpectator}>
        <Text onPress={() => setVisible(!visible)}>Toggle</Text>
        <HorizontalEngagementBar onLikePress={onLikePress} />
        {below}
        <CommentBottomSheet source="content" contentId="7" visible={visible} onClose={close} {...options} />
      </AgentSpectatorContext>
    );
  }
  const Layout = () => (
    <GestureHandlerRootView>
      <ProfileOverlayProvider>
        <Stack />
      </ProfileOverlayProvider>
    </GestureHandlerRootView>
  );
  await renderRouter(
    {
      _layout: Layout,
      post: Post,
      other: () => null,
      auth: SignIn,
      'comment-sheet': CommentBottomSheetRoute,
    },
    { initialUrl: '/post' },
  );
  await toggle();
}

async function toggle() {
  await act(async () => screen.getByText('Toggle', { includeHiddenElements: true }).props.onPress());
  await settle();
}

const input = () => screen.getByLabelText(/^(Add a comment|Replying to)/);

const sentComments = () =>
  jest
    .mocked(postComment)
    .mock.calls.map(([, body, parentId, , , isRetry]) => [body, parentId, isRetry ? 'again' : 'new']);

async function send(text?: string) {
  if (text) await fireEvent.changeText(input(), text);
  await fireEvent.press(button('Send'));
  await settle();
}

beforeEach(() => {
  jest.clearAllMocks();
  // Nothing that a former test has posted or kept is left for a new session.
  signInAs(null);
  signInAs('ada');
  useOnboardingStore.setState({ hasHydratedDraft: true, onboardingCompleted: true });
  jest.mocked(fetchCommentPage).mockResolvedValue(pageOf(comment('1')));
});

test.each([
  ['the backdrop', () => fireEvent.press(button('Dismiss comments'))],
  ['the way back', () => act(async () => router.back())],
  ['its opener', toggle],
])('closed by %s, the sheet tells its opener once and opens again', async (_, close) => {
  await openSheet();
  await close();
  await settle();
  expect(screen).toHavePathname('/post');
  expect(onClose).toHaveBeenCalledTimes(1);
  await toggle();
  expect(bodies()).toEqual(['Comment 1']);
});

test('a sheet that closes under another page leaves that page, as does one without an opener', async () => {
  await openSheet();
  await act(async () => router.push('/other'));
  await toggle();
  expect(screen).toHavePathname('/other');
  await act(async () => router.push('/comment-sheet?sheetId=constructor'));
  await fireEvent(button('Dismiss'), 'layout', { nativeEvent: { layout: {} } });
  await settle();
  expect(screen).toHavePathname('/other');
  await act(async () => router.back());
  expect(screen).toHavePathname('/post');
});

test('a guest who sends or likes is led to sign-in, and from there back to the post', async () => {
  signInAs(null);
  await openSheet();
  await send('Hello');
  expect(screen.getByText('Sign in, then /post and /post')).toBeOnTheScreen();
  expect(onClose).toHaveBeenCalledTimes(1);
  await act(async () => router.back());
  await fireEvent.press(button('Like'));
  expect(screen).toHavePathname('/auth');
  expect([postComment, onLikePress].map((call) => jest.mocked(call).mock.calls)).toEqual([[], []]);
});

test('a spectator reads, and can neither write nor like', async () => {
  await openSheet({}, true);
  expect(bodies()).toEqual(['Comment 1']);
  expect(screen.queryByRole('button', { name: /Reply|Like|Attach/ })).toBeNull();
  await act(async () => router.back());
  expect(button('Like')).toBeDisabled();
  expect(button('Comment')).toBeEnabled();
});

test('a reply on a moment goes to the moment and leaves the counts of contents alone', async () => {
  const onCommentPosted = jest.fn();
  const actor = { id: 'bob', type: 'user', name: 'Bob', avatarUrl: null, parentInfo: null } as const;
  const initialReplyTarget = { commentId: '1', authorName: 'Bob', actor };
  await openSheet({ source: 'share_moment', baselineCommentCount: 1, initialReplyTarget, onCommentPosted });
  jest.mocked(postComment).mockResolvedValue(comment('2', { parentCommentId: '1' }));
  // The reply shows even though the others can't be loaded.
  jest.mocked(fetchCommentPage).mockRejectedValue(new Error('HTTP 500'));
  await send();
  expect(jest.mocked(postComment).mock.calls).toEqual([
    // What the thread shows already can't be the new comment when its answer is lost.
    [{ momentId: '7' }, '@Bob', '1', [{ id: 'bob', type: 'user' }], [comment('1')], false],
  ]);
  expect(bodies()).toEqual(['Comment 1', 'Comment 2']);
  expect(onCommentPosted).toHaveBeenCalledTimes(1);
  expect(useEngagementOverridesStore.getState().overrides).toEqual({});
});

test('a comment posted while the first page loads stays first, and counts once', async () => {
  const firstPage = Promise.withResolvers<CommentPage>();
  jest.mocked(fetchCommentPage).mockReturnValue(firstPage.promise);
  jest.mocked(postComment).mockResolvedValue(comment('2'));
  await openSheet();
  await send('Hello');
  await act(async () => firstPage.resolve(pageOf(comment('1'), comment('2'))));
  expect(bodies()).toEqual(['Comment 2', 'Comment 1']);
  expect(screen.getByText('All comments (2)')).toBeOnTheScreen();
});

test.each([
  ['shows its error', () => Promise.reject(new Error('HTTP 500'))],
  ['hangs', () => new Promise<never>(() => {})],
])('a comment posted while the thread %s is seen', async (_, load) => {
  jest.mocked(fetchCommentPage).mockImplementationOnce(load);
  await openSheet();
  jest.mocked(postComment).mockResolvedValue(comment('2'));
  await send('Hello');
  expect(bodies()).toEqual(['Comment 2', 'Comment 1']);
});

test('words that failed after their sheet was closed come back, a reply as the reply that it was', async () => {
  await openSheet();
  const failures: (() => void)[] = [];
  jest
    .mocked(postComment)
    .mockImplementation(() => new Promise((_, reject) => failures.push(() => reject(new Error('No')))));
  await fireEvent.press(button('Reply'));
  await fireEvent.changeText(input(), '@Bob Hello');
  await send();
  await toggle();
  await toggle();
  await send('Good night');
  await toggle();
  await act(async () => failures.forEach((fail) => fail()));

  jest.mocked(postComment).mockReset().mockResolvedValue(comment('2'));
  await toggle();
  for (const text of ['@Bob Hello', 'Good night', '']) {
    expect(input().props.value).toBe(text);
    if (text) await send();
  }
  expect(sentComments()).toEqual([
    ['@Bob Hello', '1', 'again'],
    ['Good night', undefined, 'again'],
  ]);
});

test.each([
  ['are posted', false, ''],
  ['fail', true, '@Bob Thanks'],
])('a reply begun while the same words are under way stands alone when those %s', async (_, fails, left) => {
  const answer = Promise.withResolvers<Comment>();
  jest.mocked(postComment).mockReturnValueOnce(answer.promise).mockResolvedValue(comment('3'));
  await openSheet();
  await send('@Bob Thanks');
  await fireEvent.press(button('Reply'));
  expect(input().props.value).toBe('@Bob ');
  await act(async () => (fails ? answer.reject(new Error('No')) : answer.resolve(comment('2'))));
  await send('@Bob Thanks');
  expect(input().props.value).toBe(left);
  if (left) await send();
  expect(sentComments()).toEqual([
    ['@Bob Thanks', undefined, 'new'],
    ['@Bob Thanks', '1', 'new'],
    ...(left ? [['@Bob Thanks', undefined, 'again']] : []),
  ]);
});

test.each([
  ['mended while they are under way replace those that fail', ['Hello'], true, 'Hello'],
  [
    'written in an emptied field stay whole when the former are posted',
    ['', 'Helo again'],
    false,
    'Helo again',
  ],
])('words %s', async (_, edits, fails, left) => {
  const answer = Promise.withResolvers<Comment>();
  jest.mocked(postComment).mockReturnValueOnce(answer.promise).mockResolvedValue(comment('3'));
  await openSheet();
  await send('Helo');
  for (const text of edits) await fireEvent.changeText(input(), text);
  await act(async () => (fails ? answer.reject(new Error('No')) : answer.resolve(comment('2'))));
  expect(input().props.value).toBe(left);
  await send();
  expect(input().props.value).toBe('');
});

test('words that failed under a begun reply come back when that is given up', async () => {
  const answer = Promise.withResolvers<Comment>();
  jest.mocked(postComment).mockReturnValue(answer.promise);
  await openSheet();
  await send('Hello');
  await fireEvent.press(button('Reply'));
  await act(async () => answer.reject(new Error('No')));
  await fireEvent.changeText(input(), ' ');
  await fireEvent(input(), 'blur');
  expect(input().props.value).toBe('Hello');
});

test.each([
  ['before their sheet is closed', false],
  ['while it slides away', true],
])('words that fail %s come back, however often it is closed', async (_, isClosing) => {
  const answer = Promise.withResolvers<Comment>();
  jest.mocked(postComment).mockReturnValue(answer.promise);
  await openSheet();
  await send('Hello');
  if (isClosing) await fireEvent.press(button('Dismiss comments'));
  await act(async () => answer.reject(new Error('No')));
  if (!isClosing) await fireEvent.press(button('Dismiss comments'));
  await settle();
  await toggle();
  expect(input().props.value).toBe('Hello');
  await toggle();
  await toggle();
  expect(input().props.value).toBe('Hello');
});

test('in a sheet that outlasts its session, failed words come back to the user who sent them', async () => {
  jest.mocked(postComment).mockRejectedValue(new Error('No'));
  await openSheet();
  await act(async () => signInAs(null));
  await act(async () => signInAs('ada'));
  await send('Hello');
  await toggle();
  await toggle();
  expect(input().props.value).toBe('Hello');
  await act(async () => signInAs('ben'));
  await toggle();
  await toggle();
  expect(input().props.value).toBe('');
});

test('a half-written reply waits for the next visit, and what is being sent does not', async () => {
  await openSheet();
  await fireEvent.press(button('Reply'));
  await fireEvent.changeText(input(), '@Bob I wonder');
  await toggle();
  await toggle();
  expect(input().props.value).toBe('@Bob I wonder');

  const answer = Promise.withResolvers<Comment>();
  jest.mocked(postComment).mockReturnValue(answer.promise);
  await send();
  await fireEvent.changeText(input(), '@Bob I wonder And');
  await toggle();
  await toggle();
  expect(input().props.value).toBe('And');
  await act(async () => answer.resolve(comment('2', { parentCommentId: '1' })));
  expect(sentComments()).toEqual([['@Bob I wonder', '1', 'new']]);
});

test('failed words come back on the screen that the user sees, and on no other', async () => {
  function PageComposer() {
    const { composerProps } = useThreadAndComposer({
      source: 'content',
      contentId: '7',
      onPosted() {},
      showToast() {},
    });
    return <CommentComposer {...composerProps} />;
  }
  const answer = Promise.withResolvers<Comment>();
  jest.mocked(postComment).mockReturnValue(answer.promise);
  await openSheet({}, false, <PageComposer />);
  await send('Hello');
  await toggle();
  await act(async () => router.push('/other'));
  await act(async () => answer.reject(new Error('No')));
  await toggle();
  expect(input().props.value).toBe('Hello');
  await toggle();
  await act(async () => router.back());
  expect(input().props.value).toBe('Hello');
  await toggle();
  expect(input().props.value).toBe('');
});

test('the same words sent again from a reopened sheet are one comment, and count once', async () => {
  const answer = Promise.withResolvers<Comment>();
  jest.mocked(postComment).mockReturnValue(answer.promise);
  await openSheet({ baselineCommentCount: 1 });
  await send('Hello');
  await toggle();
  await toggle();
  await send('Hello');
  jest.mocked(fetchCommentPage).mockResolvedValue(pageOf(comment('2'), comment('1')));
  await act(async () => answer.resolve(comment('2')));
  expect(postComment).toHaveBeenCalledTimes(1);
  expect(bodies()).toEqual(['Comment 2', 'Comment 1']);
  expect(input().props.value).toBe('');
  expect(useEngagementOverridesStore.getState().overrides['7']?.commentCount).toBe(2);
});

test('after a reply to a removed comment the thread is read again, and the next words are no reply', async () => {
  await openSheet();
  await fireEvent.press(button('Reply'));
  jest.mocked(postComment).mockRejectedValueOnce(new ApiException(404, 'NOT_FOUND', 'Gone.'));
  jest.mocked(fetchCommentPage).mockResolvedValue(pageOf(comment('2')));
  await send();
  expect(screen.getByText('This comment was removed. Refreshing…')).toBeOnTheScreen();
  expect(bodies()).toEqual(['Comment 2']);
  jest.mocked(postComment).mockResolvedValue(comment('3'));
  await send();
  expect(jest.mocked(postComment).mock.lastCall?.[2]).toBeUndefined();
});

/** Answers with those comments that stand under the one that is asked for. */
function mockThread(thread: readonly Comment[]) {
  jest.mocked(fetchCommentPage).mockImplementation(async (_target, _cursor, asked = {}) => {
    const { parentCommentId = null, focusCommentId } = asked;
    const data = thread.filter((row) => row.parentCommentId === parentCommentId);
    const parent = thread.find(({ id }) => id === parentCommentId);
    const hasMore = parent !== undefined && parent.replyCount > data.length;
    const focus = focusCommentId
      ? { status: 'focused', isReply: true, rootCommentId: '1', focusedCommentId: focusCommentId }
      : null;
    return { data, meta: { hasMore, cursor: hasMore ? 'more' : null, focus } };
  });
}

test.each([
  ['the sheet was opened on it', '6'],
  ['its thread is not loaded', undefined],
])('an answer to a comment deep in a thread is seen when %s', async (_, focusCommentId) => {
  const reply = (id: number, replyCount: number) =>
    comment(String(id), { parentCommentId: id > 1 ? String(id - 1) : null, replyCount });
  const before = [reply(1, 1), reply(2, 1), reply(3, 1), reply(4, 1), reply(5, 1), reply(6, 0)];
  mockThread(before);
  await openSheet({ focusCommentId, initialReplyTarget: { commentId: '6', authorName: 'Bob', actor: null } });
  mockThread([...before.slice(0, 5), reply(6, 1), reply(7, 0)]);
  jest.mocked(postComment).mockResolvedValue(reply(7, 0));
  await send('Hello');
  expect(bodies()).toEqual([1, 2, 3, 4, 5, 6, 7].map((id) => `Comment ${id}`));
});

test('a reply that arrives after its sheet was closed shows in the reopened one', async () => {
  const answer = Promise.withResolvers<Comment>();
  jest.mocked(postComment).mockReturnValue(answer.promise);
  mockThread([comment('1', { replyCount: 1 }), comment('2', { parentCommentId: '1' })]);
  await openSheet({ initialReplyTarget: { commentId: '2', authorName: 'Bob', actor: null } });
  await send('Hello');
  await toggle();
  await toggle();
  mockThread([
    comment('1', { replyCount: 1 }),
    comment('2', { parentCommentId: '1', replyCount: 1 }),
    comment('3', { parentCommentId: '2' }),
  ]);
  await act(async () => answer.resolve(comment('3', { parentCommentId: '2' })));
  expect(bodies()).toEqual(['Comment 1', 'Comment 2', 'Comment 3']);
});

test("after a deletion an answered reply has the server's count", async () => {
  mockThread([
    comment('1', { replyCount: 1 }),
    comment('2', { parentCommentId: '1', replyCount: 3 }),
    comment('3', { parentCommentId: '2', userId: 'ada' }),
    comment('4', { parentCommentId: '2' }),
  ]);
  const parentComment = { id: '2', replyCount: 2 };
  const engagement = { commentCount: 3, mentionCount: 0 };
  jest.mocked(deleteComment).mockResolvedValue({ engagement, parentComment });
  await openSheet();
  await fireEvent.press(button('Delete'));
  await settle();
  expect(bodies()).toEqual(['Comment 1', 'Comment 2', 'Comment 4']);
  expect(button('Show 1 more replies')).toBeOnTheScreen();
});

test.each([
  ['written', () => send('Hello'), ['2', '1', '3']],
  ['deleted', () => fireEvent.press(button('Delete')), ['3']],
])('what is %s in the sheet changes the thread below it, too', async (_, change, ids) => {
  const thread = [comment('2'), comment('1', { userId: 'ada' }), comment('3')];
  jest.mocked(fetchCommentPage).mockResolvedValue(pageOf(...thread.slice(1)));
  jest.mocked(postComment).mockResolvedValue(comment('2'));
  jest
    .mocked(deleteComment)
    .mockResolvedValue({ engagement: { commentCount: 1, mentionCount: 0 }, parentComment: null });
  await openSheet({}, false, <CommentThread source="content" contentId="7" onReply={() => {}} />);
  await change();
  await settle();
  jest.mocked(fetchCommentPage).mockResolvedValue(pageOf(...thread.filter(({ id }) => ids.includes(id))));
  await toggle();
  await settle();
  expect(bodies()).toEqual(ids.map((id) => `Comment ${id}`));
});

test('a liked reply is unliked, and is liked again when that is refused', async () => {
  const reply = comment('2', { parentCommentId: '1', likedByMe: true, likeCount: 3 });
  jest
    .mocked(fetchCommentPage)
    .mockImplementation(async (_target, _cursor, asked) =>
      pageOf(asked?.parentCommentId ? reply : comment('1', { replyCount: 1 })),
    );
  const answer = Promise.withResolvers<undefined>();
  jest.mocked(toggleCommentLike).mockReturnValue(answer.promise);
  await openSheet();
  await act(async () => void fireEvent.press(screen.getByRole('button', { name: 'Like', selected: true })));
  expect(toggleCommentLike).toHaveBeenCalledWith('2', 'unlike');
  expect(screen.getByText('2')).toBeOnTheScreen();
  await act(async () => answer.reject(new Error('No')));
  expect(screen.getByRole('button', { name: 'Like', selected: true })).toHaveTextContent('3');
});

test('a like renders no other comment', async () => {
  jest.mocked(fetchCommentPage).mockResolvedValue(pageOf(comment('1'), comment('2', { likeCount: 7 })));
  jest.mocked(toggleCommentLike).mockResolvedValue(undefined);
  await openSheet();
  const render = jest.spyOn(actionLine, 'CommentActionLine');
  await fireEvent.press(screen.getByText('7'));
  await settle();
  expect(screen.getByText('8')).toBeOnTheScreen();
  expect(new Set(render.mock.calls.map(([props]) => props.comment.id))).toEqual(new Set(['2']));
});

test('a comment that the server no longer has is deleted all the same', async () => {
  const own = comment('2', { userId: 'ada', authorId: 'ada' });
  jest.mocked(fetchCommentPage).mockResolvedValueOnce(pageOf(own, comment('1')));
  jest.mocked(deleteComment).mockRejectedValue(new ApiException(404, 'NOT_FOUND', 'Gone.'));
  await openSheet();
  await fireEvent.press(button('Delete'));
  await settle();
  expect(bodies()).toEqual(['Comment 1']);
  expect(screen.getByText('All comments (1)')).toBeOnTheScreen();
});

test('a write that ends elsewhere does not tell the reader again that the linked comment is gone', async () => {
  const gone = 'That comment is no longer available';
  const focus = { status: 'not_found', focusedCommentId: '9', rootCommentId: '9', isReply: false } as const;
  jest.mocked(fetchCommentPage).mockResolvedValue({ data: [comment('1')], meta: { hasMore: false, focus } });
  await openSheet({ focusCommentId: '9' });
  expect(screen.getByText(gone)).toBeOnTheScreen();
  await act(() => jest.advanceTimersByTimeAsync(10_000));
  await act(async () => reportLateWrite(null));
  await settle();
  expect(screen.queryByText(gone)).toBeNull();
});
