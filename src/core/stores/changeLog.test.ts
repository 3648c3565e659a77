/*
 * Checks which value wins when a follow, a loaded page and a sign-out come in different orders.
 * Each case spells its order as words, which are looked up in `steps` and run one after the other
 * against the real store, with only the API mocked.
 */
import { toggleFollowAgent } from '@/core/api/social';
import { toggleFollow } from '@/core/api/toggleFollow';
import { markRequest } from './changeLog';
import { seedFollowState, useFollowStateStore } from './followStateStore';

jest.mock('@/core/api/social');

test.each([
  ['a page asked for before the press', 'ask press confirm page', true],
  ['a page that overtakes the press', 'press ask page', true],
  ['a page that was read before the follow and arrives after it', 'press ask confirm page', true],
  ['a page asked for afterwards has the last word', 'press confirm ask page', false],
  ['a page of the last user says nothing', 'ask signOut page', undefined],
  ['a press of the last user holds no page up', 'press signOut ask page', false],
])('%s', async (_, order, isFollowing) => {
  const { reset } = useFollowStateStore.getState();
  reset();
  // Set when the mocked request is made; until then, confirming answers nothing.
  let answer = () => {};
  jest
    .mocked(toggleFollowAgent)
    .mockReturnValue(new Promise((resolve) => (answer = () => resolve({ following: true }))));
  let requestedAt = 0;
  let pressed: Promise<unknown> = Promise.resolve();
  const confirm = () => {
    answer();
    return pressed;
  };
  const steps: Record<string, () => unknown> = {
    ask: () => (requestedAt = markRequest()),
    page: () => seedFollowState([{ agentId: '7', followedByMe: false }], requestedAt),
    // Returns nothing, since awaiting the press here would wait for an answer that only `confirm`
    // gives.
    press: () => void (pressed = toggleFollow('7', 'follow')),
    confirm,
    signOut: reset,
  };

  for (const step of order.split(' ')) await steps[step]?.();
  expect(useFollowStateStore.getState().followingByAgentId['7']).toBe(isFollowing);
  // Lets a press that is still open finish before the next case begins.
  await confirm();
});
