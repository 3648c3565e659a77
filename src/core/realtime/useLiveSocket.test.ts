/*
 * Runs the hook against a fake keeper that opens no connection but records its options and logs
 * when it is opened and closed. The tests change the shared mock user and rerender, or call the
 * recorded callbacks as a real keeper would. User, log and keeper list outlive each test, so the
 * order of the tests matters.
 */
import { act, renderHook } from '@testing-library/react-native';
import type { SocketKeeperOptions } from './socketKeeper';
import { useLiveSocket } from './useLiveSocket';

/**
 * Jest hoists the mock factories above the imports and accepts outer variables in them only if
 * their names begin with `mock`.
 */
const mockUser = { isAuthenticated: true, identity: 'user_1', sessionEpoch: 1 };
jest.mock('@/core/session/identity', () => ({
  useAuthIdentity: () => ({ ...mockUser }),
  currentSessionEpoch: () => mockUser.sessionEpoch,
}));
jest.mock('@/core/session/token', () => ({ getAuthTokenAsync: async () => 'token' }));

const mockLog: string[] = [];
const mockKeepers: SocketKeeperOptions[] = [];
jest.mock('./socketKeeper', () => ({
  SocketKeeper: class {
    readonly leave: unknown;
    constructor(options: SocketKeeperOptions) {
      mockKeepers.push(options);
      this.leave = options.leave;
      // The template joins the packet with a comma, so ['join_session', '7'] is logged as "open
      // join_session,7".
      mockLog.push(`open ${options.join}`);
    }
    close() {
      mockLog.push(`close ${this.leave}`);
    }
  },
}));

it('ends the connection of a user or room before it opens the next', async () => {
  const { rerender } = await renderHook(
    (agentId: string) =>
      useLiveSocket('home-session', {
        room: { key: agentId, join: ['join_session', agentId], leave: ['leave_session', agentId] },
        on: {},
      }),
    { initialProps: '7' },
  );
  // The room object is new but the key is still "1:user_1:7", so nothing is logged; only '8'
  // replaces the keeper.
  await rerender('7');
  await rerender('8');

  Object.assign(mockUser, { identity: 'user_2', sessionEpoch: 2 });
  await expect(mockKeepers[1]?.token()).resolves.toBeNull(); // the token is another user's by now
  await rerender('8');
  await expect(mockKeepers[2]?.token()).resolves.toBe('token');

  Object.assign(mockUser, { isAuthenticated: false, identity: null, sessionEpoch: 3 });
  await rerender('8');
  expect(mockLog).toEqual([
    'open join_session,7',
    'close leave_session,7',
    'open join_session,8',
    'close leave_session,8',
    'open join_session,8',
    'close leave_session,8',
  ]);
  // Signs the user in again; otherwise the key would be null in the next test and no keeper would
  // open.
  Object.assign(mockUser, { isAuthenticated: true, identity: 'user_1', sessionEpoch: 4 });
});

it('hands events to the handlers of the latest render', async () => {
  const heard: string[] = [];
  const { result, rerender } = await renderHook(
    (name: string) =>
      useLiveSocket('agent-room', {
        room: { key: '7' },
        on: { follow_removed: ({ agentId }) => heard.push(`${name} ${agentId}`) },
        onConnected: (again) => heard.push(`${name} ${again ? 'again' : 'first'}`),
      }),
    { initialProps: 'old' },
  );
  await rerender('new');
  // The rerender kept the key, so this keeper dates from the 'old' render, yet its callbacks must
  // reach the 'new' handlers.
  const keeper = mockKeepers.at(-1);
  await act(async () => {
    keeper?.onConnected(true);
    keeper?.onEvent('follow_removed', { agentId: '7' });
    // Every object has a member of this name, and calling it would throw.
    keeper?.onEvent('__proto__', {});
  });
  expect(heard).toEqual(['new again', 'new 7']);
  expect(result.current.connected).toBe(true);
  await act(async () => keeper?.onDisconnected());
  expect(result.current.connected).toBe(false);
});
