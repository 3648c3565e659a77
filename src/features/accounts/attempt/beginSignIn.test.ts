/*
 * Checks how `beginSignIn` treats a `session_exists` failure: it clears the sessions and tries
 * once more, unless the service already holds a session.
 */
import { beginSignIn } from './beginSignIn';

const mockService = { session: null as object | null, client: { removeSessions: jest.fn() } };
jest.mock('@/core/session/authService', () => ({ getAuthService: () => mockService }));

test.each([
  ['that nobody uses', null, 'begun again', 1],
  ['of a user who has come in meanwhile', { id: 'sess_1' }, 'refused', 0],
])('a sign-in that meets a session %s', async (_, session, outcome, removals) => {
  Object.assign(mockService, { session });
  mockService.client.removeSessions.mockClear();
  const begin = jest.fn(async () => 'begun again');
  // Only the first call fails, so the outcome 'begun again' can come from a second call alone.
  begin.mockRejectedValueOnce({ errors: [{ code: 'session_exists' }] });
  expect(await beginSignIn(begin).catch(() => 'refused')).toBe(outcome);
  expect(mockService.client.removeSessions).toHaveBeenCalledTimes(removals);
});
