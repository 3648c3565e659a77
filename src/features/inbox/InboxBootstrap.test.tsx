/*
 * Feeds unread summaries into the real store and counts the chimes that the mounted component
 * plays. Connection, refresh and sound are mocked, so the summaries come from the test alone.
 */
import { act, render } from '@testing-library/react-native';
import { wait } from '@/core/commands/wait';
import { setInboxUnreadSummary, useInboxUnreadSummaryStore } from '@/core/stores/inboxUnreadSummaryStore';
import { InboxBootstrap } from './InboxBootstrap';
import { playMessageEntryAlert } from './live/messageChime';

/**
 * Changed in place by the test; the mocked hook hands out a copy at each render, so a change shows
 * only once something renders the component again.
 */
const mockUser = { initialized: true, isAuthenticated: true, identity: 'ada', sessionEpoch: 1 };
jest.mock('@/core/session/identity', () => ({ useAuthIdentity: () => ({ ...mockUser }) }));
jest.mock('./live/refreshInboxUnreadSummary', () => ({ refreshInboxUnreadSummary: async () => null }));
jest.mock('./live/useNotifications', () => ({ useNotifications: () => ({ connected: true }) }));
jest.mock('./live/messageChime', () => ({ playMessageEntryAlert: jest.fn() }));

it('chimes when likes and saves rise, but not over the first count of the next user', async () => {
  const { rerender } = await render(<InboxBootstrap />);
  // User and count change inside one act, so the component meets the new user together with the
  // new count. The result is the running total of chimes, not those of this step.
  const chimesAfter = async (likesSaves: number, user?: Partial<typeof mockUser>) => {
    await act(async () => {
      Object.assign(mockUser, user);
      setInboxUnreadSummary({
        total: likesSaves,
        unreadHomeMessageCount: 0,
        messageInboxUnreadSummary: { likesSaves, newFollowers: 0, commentsMentions: 0, system: 0 },
        conversationEntryUnreadSummary: null,
      });
    });
    // It waits until the phone is idle.
    await wait(5);
    return jest.mocked(playMessageEntryAlert).mock.calls.length;
  };
  // With no summary the count is 0, so 3 is a rise, 2 is a fall and 5 is a rise again: totals 1, 1
  // and 2.
  expect([await chimesAfter(3), await chimesAfter(2), await chimesAfter(5)]).toEqual([1, 1, 2]);

  // Signing out resets the summary and forgets the count to compare with. The 4 is therefore
  // silent, Ben's 9 merely sets his starting point, and 10 against 9 chimes.
  mockUser.isAuthenticated = false;
  await rerender(<InboxBootstrap />);
  expect(useInboxUnreadSummaryStore.getState().summary).toBeNull();
  expect(await chimesAfter(4)).toBe(2);
  expect(await chimesAfter(9, { isAuthenticated: true, identity: 'ben', sessionEpoch: 2 })).toBe(2);
  expect(await chimesAfter(10)).toBe(3);
});
