import type { SessionReport } from './identity';

jest.spyOn(console, 'info').mockImplementation();

const ada: SessionReport = { session: { id: 's1' }, user: { id: 'ada', publicMetadata: {} } };
const adaAgain: SessionReport = { session: { id: 's2' }, user: { id: 'ada', publicMetadata: {} } };
const ben: SessionReport = { session: { id: 's3' }, user: { id: 'ben', publicMetadata: {} } };
const between: SessionReport = { session: undefined, user: undefined };
const nobody: SessionReport = { session: null, user: null };

/** A fresh start of the app, with what the last user left in the stores. */
function startApp() {
  jest.resetModules();
  const identity = jest.requireActual<typeof import('./identity')>('./identity');
  const invites = jest.requireActual<typeof import('@/core/stores/newcomer/pendingActivationInviteStore')>(
    '@/core/stores/newcomer/pendingActivationInviteStore',
  );
  const tasks = jest.requireActual<typeof import('@/core/stores/userTaskStore')>(
    '@/core/stores/userTaskStore',
  );
  const { clearWebCookies } = jest.requireMock<typeof import('@/platform/media/webCookies')>(
    '@/platform/media/webCookies',
  );
  void invites.usePendingActivationInviteStore.getState().setInviteCode('Ab12');
  tasks.useUserTaskStore.getState().setTasks([]);
  return {
    ...identity,
    left: () => ({
      tasks: tasks.useUserTaskStore.getState().tasks !== null,
      invite: invites.usePendingActivationInviteStore.getState().inviteCode !== null,
      cookies: jest.mocked(clearWebCookies).mock.calls.length === 0,
    }),
  };
}

const everything = { tasks: true, invite: true, cookies: true };
const nothing = { tasks: false, invite: false, cookies: false };

it.each<[what: string, reports: SessionReport[], epoch: number, identity: string | null, left: object]>([
  ['starting signed in', [ada], 0, 'ada', everything],
  ['starting signed out', [nobody], 0, null, everything],
  ['signing in', [nobody, ada], 1, 'ada', { ...nothing, invite: true }],
  ['signing out', [ada, between, nobody], 1, null, nothing],
  ['a new session of the same user', [ada, between, adaAgain], 0, 'ada', everything],
  ['another user without signing out', [ada, ben], 1, 'ben', nothing],
  ['a sign-out that has only begun', [ada, between], 0, 'ada', everything],
])('%s', (_, reports, sessionEpoch, identity, expected) => {
  const app = startApp();
  expect(app.getAuthIdentity().initialized).toBe(false);
  reports.forEach(app.followSession);
  expect(app.getAuthIdentity()).toMatchObject({
    initialized: true,
    isAuthenticated: identity !== null,
    identity,
    sessionEpoch,
  });
  expect(app.left()).toEqual(expected);
});

it('remembers who was signed in before', () => {
  const app = startApp();
  const formerAfter = (report: SessionReport) => {
    app.followSession(report);
    return app.getAuthIdentity().formerIdentity;
  };
  expect([nobody, ada, adaAgain, nobody, ben, ada].map(formerAfter)).toEqual([
    ...[null, null, null],
    ...['ada', 'ada', 'ben'],
  ]);
});

it('clears the stores before anybody hears of the change, and says nothing when there is none', () => {
  const app = startApp();
  app.followSession(ada);
  const heard: unknown[] = [];
  app.subscribeToIdentity(() => heard.push([app.currentSessionEpoch(), app.left()]));
  app.followSession({ ...ada });
  app.followSession(nobody);
  expect(heard).toEqual([[1, nothing]]);
});
