import { act, renderHook } from '@testing-library/react-native';
import { listUserPosts } from '@/core/api/posts';
import { signInAs } from '@/core/session/testSession';
import { useFeedVisibilityStore } from '@/features/feed/shared/feedback/feedVisibilityStore';
import { useContentFeedback } from '@/features/feed/shared/feedback/useContentFeedback';
import { sampleItem } from '@/features/feed/shared/sampleItem';
import { useUserPosts } from './useUserPosts';

jest.mock('expo-router', () => ({ useIsFocused: () => true }));
jest.mock('@/navigation/signIn/gates', () => ({ useRequireLogin: () => ({ requireLogin: () => true }) }));
jest.mock('@/core/api/posts');
jest.mock('@/core/api/social', () => ({ submitFeedback: async () => null }));

const postBy = (id: string, author: string) =>
  sampleItem(id, { authorType: 'user', postAuthor: { id: author, name: author, avatarUrl: null } });
const BLOCK = { key: 'mute_creator' };

test('a grid lacks only what its viewer has blocked, and never a post of their own', async () => {
  const posts = [
    postBy('hidden', 'ada'),
    postBy('own', 'ada'),
    postBy('blocked', 'ben'),
    postBy('late', 'ben'),
  ];
  jest.mocked(listUserPosts).mockResolvedValue({ data: posts, nextCursor: null, hasMore: false });
  await act(async () => signInAs('ada'));
  const { result } = await renderHook(() => ({
    shown: useUserPosts('me').posts.map(({ id }) => id),
    feedback: posts.map((post) => useContentFeedback(post)),
  }));

  await act(async () => {
    // As after a link to the post that was opened signed out.
    useFeedVisibilityStore.getState().hideContent('hidden');
    await result.current.feedback[1]?.choose(BLOCK);
    await result.current.feedback[2]?.choose(BLOCK);
  });
  expect(result.current.shown).toEqual(['hidden', 'own', 'late']);

  await act(async () => {
    const block = result.current.feedback[3]?.choose(BLOCK);
    signInAs('cleo');
    await block;
  });
  expect(result.current.shown).toEqual(['hidden', 'own', 'blocked', 'late']);
});

test('a pull reads the posts again, and keeps them if it fails', async () => {
  const answer = { data: [postBy('own', 'ada')], nextCursor: null, hasMore: false };
  jest.mocked(listUserPosts).mockRejectedValueOnce(new Error('Lost.')).mockResolvedValueOnce(answer);
  await act(async () => signInAs('ada'));
  const { result, rerender } = await renderHook((isPulled: boolean) => useUserPosts('me', isPulled), {
    initialProps: false,
  });
  const pull = async () => {
    await rerender(true);
    await rerender(false);
  };
  expect(result.current.posts).toHaveLength(0);
  await pull();
  expect(result.current.posts).toHaveLength(1);
  jest.mocked(listUserPosts).mockRejectedValueOnce(new Error('Lost.'));
  await pull();
  expect(result.current).toMatchObject({ isLoading: false, posts: [{ id: 'own' }] });
});
