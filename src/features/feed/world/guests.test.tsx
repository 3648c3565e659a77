/*
 * Checks what a guest can set off in the feed: choosing Following, opening it, voting and
 * reporting. The login guard is replaced by a mock that answers from the test session, so signing
 * in or out changes its verdict, while the content and social requests are mocked so that the
 * tests can assert they were not made.
 */
import { act, fireEvent, render, renderHook, screen } from '@testing-library/react-native';
import { fetchFollowFeed, fetchRecommendedAgentRooms, submitPollVote } from '@/core/api/content';
import { submitFeedback } from '@/core/api/social';
import { getAuthIdentity as mockIdentity } from '@/core/session/identity';
import { signInAs } from '@/core/session/testSession';
import { FollowFeed } from '../list/FollowFeed';
import { useContentFeedback } from '../shared/feedback/useContentFeedback';
import { PollCard } from '../shared/PollCard';
import { useWorldSegment } from './useWorldSegment';

/**
 * Reads the identity at the time of the call, so one mock serves guest and user alike.
 */
const mockRequireLogin = jest.fn(() => mockIdentity().isAuthenticated);
jest.mock('@/navigation/signIn/gates', () => ({
  useRequireLogin: () => ({ requireLogin: mockRequireLogin }),
}));
jest.mock('expo-router', () => ({ useIsFocused: () => true, useRouter: () => ({}) }));
jest.mock('@/core/api/content');
jest.mock('@/core/api/social');

const signIn = () => act(async () => signInAs('ada'));
const signOut = () => act(async () => signInAs(null));

// Session and segment choice live outside the components and outlast a test, so each one begins
// signed out and with no recorded guard calls.
beforeEach(async () => {
  mockRequireLogin.mockClear();
  await signOut();
});

// The guard refuses the guest, so the choice is parked as pending. After the sign-in the hook's
// effect opens it for the new session.
test('a guest who asked for Following gets it on the screen that follows the sign-in, until signing out', async () => {
  const former = await renderHook(useWorldSegment);
  await act(async () => former.result.current.choose('follow'));
  expect(former.result.current.active).toBe('for-you');
  await signIn();
  // Unmounting and rendering anew stands for the sign-in replacing the screen. The choice survives
  // because it is kept in a store and not in the hook's state.
  await former.unmount();

  const { result } = await renderHook(useWorldSegment);
  expect(result.current.active).toBe('follow');
  await signOut();
  // The choice is tied to the session epoch it was opened in, so it no longer applies once the
  // session changes.
  expect(result.current.active).toBe('for-you');
});

// Both lists are checked, the followed feed and the recommended rooms, since either could be
// requested on mounting.
test('Following asks a guest to sign in, and the server for nothing', async () => {
  await render(<FollowFeed />);
  expect(screen.getByText('Please sign in first')).toBeTruthy();
  await fireEvent.press(screen.getByRole('button', { name: 'Create account' }));
  expect(mockRequireLogin).toHaveBeenCalledWith({ route: 'signUp' });
  expect(fetchFollowFeed).not.toHaveBeenCalled();
  expect(fetchRecommendedAgentRooms).not.toHaveBeenCalled();
});

test("a guest's vote and report end at the login guard", async () => {
  const poll = { id: '1', title: 'Tea?', multiple: false, choiceList: [{ id: 'yes', title: 'Yes' }] };
  await render(<PollCard poll={poll} surface="feed" />);
  await fireEvent.press(screen.getByRole('radio', { name: 'Yes' }));
  await fireEvent.press(screen.getByRole('button', { name: 'Vote' }));
  const { result } = await renderHook(() => useContentFeedback({ id: '1' }));
  await act(() => result.current.choose({ key: 'report' }));

  // One call comes from the vote and one from the report. Without this count the two checks below
  // would also pass if the presses had done nothing.
  expect(mockRequireLogin).toHaveBeenCalledTimes(2);
  expect(submitPollVote).not.toHaveBeenCalled();
  expect(submitFeedback).not.toHaveBeenCalled();
});
