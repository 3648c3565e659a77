/*
 * Checks that a live notification doesn't discard a first page still loading. The real list and
 * notification store run together, while the server's answers are held back by hand.
 */
import { act, renderHook } from '@testing-library/react-native';
import { fetchMessageInbox } from '@/core/api/notification';
import type { MessageInboxItem } from '@/core/records/inbox';
import { useNotificationStore } from '../live/notificationStore';
import { useMessageInboxTabViewModel } from './useMessageInboxTabViewModel';

jest.mock('@/core/api/notification');
// With the gate fixed at `load`, only the `active` option could pause the list.
jest.mock('@/core/lists/useSignedInGate', () => ({ useSignedInGate: () => 'load' }));
jest.mock('@/navigation/useOnFocusReturn', () => ({ useOnFocusReturn: () => undefined }));

const like = (id: string): MessageInboxItem => ({ id, type: 'new_like', read: false, timestamp: '' });

test('notifications that arrive while the first page loads do not start it anew', async () => {
  // Each request adds its resolver here, so the length counts requests and the test chooses when
  // one is answered.
  const answers: (() => void)[] = [];
  jest.mocked(fetchMessageInbox).mockImplementation(
    () =>
      new Promise((resolve) => {
        answers.push(() => resolve({ data: [like('1')], meta: { cursor: null, hasMore: false } }));
      }),
  );
  const { result } = await renderHook(() =>
    useMessageInboxTabViewModel({ active: true, agentId: null, category: null, onScopesUpdate: () => {} }),
  );
  await act(async () => useNotificationStore.getState().addNotification({ id: '2', read: false }));
  expect(answers).toHaveLength(1);
  // Only the first request is answered, so the row with id 1 must come from it.
  await act(async () => answers[0]?.());
  expect(result.current.list.items.map(({ id }) => id)).toEqual(['1']);
  // What has arrived meanwhile is read afterwards.
  expect(answers).toHaveLength(2);
});
