/*
 * Runs the hook with a mocked `postComment`, sends a comment and then a reply to it, and checks
 * that the thread gets no comment to focus on.
 */
import { act, renderHook } from '@testing-library/react-native';
import { postComment } from '@/core/api/social';
import type { Comment } from '@/core/records/contents';
import { useThreadAndComposer } from './useThreadAndComposer';

jest.mock('@/core/api/social', () => ({ postComment: jest.fn() }));

test('an answer to a comment that the user has just written leaves the thread where it is', async () => {
  const { result } = await renderHook(() =>
    useThreadAndComposer({ source: 'content', contentId: '1', onPosted: () => {}, showToast: () => {} }),
  );
  const send = async (id: string, parentId?: string) => {
    jest.mocked(postComment).mockResolvedValueOnce({ id, parentCommentId: parentId ?? null } as Comment);
    await act(async () => result.current.composerProps.onSend(id, parentId, [], false));
  };
  await send('price');
  // No page was loaded, so the hook knows `price` only from its own send; otherwise
  // `focusCommentId` would become `correction`.
  await send('correction', 'price');
  expect(result.current.threadProps.focusCommentId).toBeUndefined();
});
