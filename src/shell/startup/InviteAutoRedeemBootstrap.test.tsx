/*
 * Plays invite codes through two users against a mocked request that stays open until the test
 * answers it. The user is a mutable object which the mocked hook copies on each render, so signing
 * in means changing it and rendering again. What the pending-invite store holds after an answer
 * shows whether the code was kept or cleared.
 */
import { act, render } from '@testing-library/react-native';
import { usePendingActivationInviteStore } from '@/core/stores/newcomer/pendingActivationInviteStore';
import { InviteAutoRedeemBootstrap } from './InviteAutoRedeemBootstrap';

const mockUser = { initialized: true, isAuthenticated: false, identity: null as string | null };
// Jest hoists this call above the imports, and its factory may refer to outer variables only if
// their names start with `mock`.
jest.mock('@/core/session/identity', () => ({
  useAuthIdentity: () => ({ ...mockUser }),
  currentSessionEpoch: () => mockUser.identity,
}));

/** Pending requests, which the test answers. */
const mockRequests: { code: string; answer(granted: boolean): void }[] = [];
jest.mock('@/core/api/account', () => ({
  submitInviteCode: (code: string) =>
    new Promise((resolve, reject) => {
      const answer = (granted: boolean) =>
        granted ? resolve({ inviteGranted: true }) : reject(new Error('refused'));
      mockRequests.push({ code, answer });
    }),
}));

it('tries each code once for each user, and clears only the one that was redeemed', async () => {
  const { rerender } = await render(<InviteAutoRedeemBootstrap />);
  const signIn = async (identity: string) => {
    Object.assign(mockUser, { isAuthenticated: true, identity });
    await rerender(<InviteAutoRedeemBootstrap />);
  };
  const park = (code: string) => act(() => usePendingActivationInviteStore.getState().setInviteCode(code));
  const parked = () => usePendingActivationInviteStore.getState().inviteCode;
  const answer = (index: number, granted: boolean) => act(async () => mockRequests[index]?.answer(granted));

  await park('FIRST');
  expect(mockRequests).toHaveLength(0);
  await signIn('ada');
  // The same user again: a repeated request would show up in the list checked at the end.
  await signIn('ada');
  await answer(0, false);
  expect(parked()).toBe('FIRST');

  await signIn('ben');
  await park('SECOND');
  // This answers the second user's request for FIRST. SECOND was parked meanwhile, so the success
  // must not clear it.
  await answer(1, true);
  expect(parked()).toBe('SECOND');
  await answer(2, true);
  expect(parked()).toBeNull();
  expect(mockRequests.map(({ code }) => code)).toEqual(['FIRST', 'FIRST', 'SECOND']);
});
