import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { fetchCommentPage } from '@/core/api/commentPage';
import { connectionFailure } from '@/core/api/request/errors';
import type { Comment } from '@/core/records/contents';
import { CommentThread } from './CommentThread';

jest.mock('@/core/api/commentPage', () => ({ fetchCommentPage: jest.fn() }));
jest.mock('expo-router', () => ({ useIsFocused: () => true }));
jest.mock('./CommentItem', () => ({ CommentItem: () => null }));

test('a further page that fails is asked for once while the list stays at its end', async () => {
  jest.useFakeTimers();
  const fetchPage = jest.mocked(fetchCommentPage);
  const data = [{ id: '1', replyCount: 0 } as Comment];
  fetchPage.mockResolvedValueOnce({ data, meta: { cursor: 'next', hasMore: true, totalCount: 40 } });
  fetchPage.mockImplementation(
    () => new Promise((_, reject) => setTimeout(() => reject(connectionFailure('lost')), 500)),
  );
  await render(<CommentThread source="content" contentId="2810" onReply={() => undefined} />);

  const list = screen.getByTestId('comment-thread');
  const layout = { x: 0, y: 0, width: 360, height: 600 };
  await fireEvent(list, 'layout', { nativeEvent: { layout } });
  for (let time = 0; time < 30; time++) {
    // A phone reports the new height whenever a part of the content has come or gone: header, rows or footer.
    const [content] = list.children;
    const parts = typeof content === 'object' ? content.children.length : 0;
    await fireEvent(list, 'contentSizeChange', 360, 100 * parts);
    await act(() => jest.advanceTimersByTimeAsync(100));
  }
  expect(fetchPage).toHaveBeenCalledTimes(2);
  jest.useRealTimers();
});
