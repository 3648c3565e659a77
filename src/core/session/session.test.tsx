/** @jest-environment ./jest.backend.js */

export {};
declare global {
  var backend: string;
  var network: typeof fetch;
}

/** What a phone keeps while the app is closed. */
const mockSecrets = new Map<string, string>();
jest.mock('expo-secure-store', () => ({
  getItemAsync: async (key: string) => mockSecrets.get(key) ?? null,
  setItemAsync: async (key: string, value: string) => void mockSecrets.set(key, value),
  deleteItemAsync: async (key: string) => void mockSecrets.delete(key),
}));
const mockStored = new Map<string, string>();
const mockStorage = {
  getItem: async (key: string) => mockStored.get(key) ?? null,
  setItem: async (key: string, text: string) => void mockStored.set(key, text),
  removeItem: async (key: string) => void mockStored.delete(key),
  multiGet: async (keys: string[]) =>
    Object.fromEntries(keys.map((key) => [key, mockStored.get(key) ?? null])),
  multiRemove: async (keys: string[]) => keys.forEach((key) => mockStored.delete(key)),
};
jest.mock('@/platform/storage', () => ({ storage: mockStorage }));
jest.mock('@/platform/localOrigin', () => ({ localOrigin: () => globalThis.backend }));

// In a fresh clone the first start transpiles all modules, while the app's bundles are being built.
jest.setTimeout(240_000);
const info = jest.spyOn(console, 'info').mockImplementation();
const told = (event: string) => info.mock.calls.filter(([line]) => line === `[auth-diag] ${event}`);

/** Lets the sign-in service answer as usual, with an error, or not at all. */
function setNetwork(state: 'up' | 'failing' | 'down') {
  const answer: typeof fetch = async (...request) => {
    if (state === 'down') throw new TypeError('Network request failed');
    return state === 'failing' ? new Response('{"errors":[]}', { status: 500 }) : network(...request);
  };
  Object.defineProperty(globalThis, 'fetch', { value: answer, configurable: true });
}

let closeApp = async () => {};
afterAll(() => closeApp());

/** The app as after a cold start: nothing is left but what the phone keeps. */
async function startApp() {
  await closeApp();
  jest.resetModules();
  info.mockClear();
  const { act, cleanup, render } = jest.requireActual<typeof import('@testing-library/react-native/pure')>(
    '@testing-library/react-native/pure',
  );
  closeApp = cleanup;
  const { Text } = jest.requireActual<typeof import('react-native')>('react-native');
  const { useSignIn } = jest.requireActual<typeof import('@clerk/expo')>('@clerk/expo');
  const { settings } = jest.requireActual<typeof import('@/platform/settings')>('@/platform/settings');
  const { ClerkAuthProvider } =
    jest.requireActual<typeof import('./ClerkAuthProvider')>('./ClerkAuthProvider');
  const identity = jest.requireActual<typeof import('./identity')>('./identity');
  const token = jest.requireActual<typeof import('./token')>('./token');
  const { beforeSignOut, signOut } = jest.requireActual<typeof import('./signOut')>('./signOut');

  let signIn: ReturnType<typeof useSignIn>['signIn'] | undefined;
  function Screen() {
    ({ signIn } = useSignIn());
    return <Text>{identity.useAuthIdentity().identity ?? 'nobody'}</Text>;
  }
  // Not earlier, because loading the modules above replaces `fetch`.
  setNetwork('up');
  const view = await render(
    <ClerkAuthProvider publishableKey={settings.auth.publishableKey} fallback={() => null}>
      <Screen />
    </ClerkAuthProvider>,
  );

  return {
    ...identity,
    ...token,
    shows: (text: string) => view.findByText(text, {}, { timeout: 120_000 }),
    signIn: () =>
      act(async () => {
        await signIn?.emailCode.sendCode({ emailAddress: 'ada@example.test' });
        await signIn?.emailCode.verifyCode({ code: '424242' });
        await token.finalizeAndAwaitToken({ finalize: async () => signIn?.finalize() ?? {} });
      }),
    beforeSignOut,
    /** Returns the error, if there was one. */
    async signOut(options?: { accountDeleted: boolean }): Promise<unknown> {
      let failure: unknown;
      await act(() => signOut(options).catch((error: unknown) => void (failure = error)));
      return failure;
    },
  };
}

beforeEach(() => {
  mockSecrets.clear();
  mockStored.clear();
});

const DRAFT = 'kestova-post-composer-draft-v1';

it('signs in although the auth version can’t be stored, and again after a restart, which leaves a draft', async () => {
  const setItem = jest.spyOn(mockStorage, 'setItem').mockRejectedValue(new Error('disk full'));
  const app = await startApp();
  await app.shows('nobody');
  expect(await app.getAuthTokenAsync()).toBeNull();
  await app.signIn();
  await app.shows('user_ada');
  expect(await app.getAuthTokenAsync()).toMatch(/^ey/);
  expect(app.currentSessionEpoch()).toBe(1);
  expect(told('auth_version.error')).toHaveLength(1);

  setItem.mockRestore();
  mockStored.set(DRAFT, '{"text":"Half a post","author":"user_ada"}');
  const restarted = await startApp();
  await restarted.shows('nobody');
  expect(told('auth_version.checked')).toMatchObject([[expect.anything(), { result: 'signed_out' }]]);
  expect(mockStored.get('AUTH_VERSION')).toBe('PRODUCTION_CUSTOM_V1');
  await (await startApp()).shows('nobody');
  expect(mockStored.has(DRAFT)).toBe(true);
});

it.each(['down', 'failing'] as const)(
  'stays signed in when signing out finds the service %s',
  async (state) => {
    const app = await startApp();
    await app.shows('nobody');
    await app.signIn();
    const steps: string[] = [];
    app.beforeSignOut(async () => {
      steps.push('unregister');
      return () => void steps.push('register');
    });
    app.beforeSignOut(() => {
      throw new Error('no badge');
    });

    setNetwork(state);
    expect(await app.signOut()).toBeInstanceOf(Error);
    expect(steps).toEqual(['unregister', 'register']);
    setNetwork('up');
    expect(app.getAuthIdentity()).toMatchObject({ identity: 'user_ada', sessionEpoch: 1 });
    expect(await app.getAuthTokenAsync()).toMatch(/^ey/);

    expect(await app.signOut()).toBeUndefined();
    await app.shows('nobody');
    expect(steps).toEqual(['unregister', 'register', 'unregister']);
    expect(await app.getAuthTokenAsync()).toBeNull();
  },
);

it('forgets a deleted account even when the service can’t be reached', async () => {
  const app = await startApp();
  await app.shows('nobody');
  await app.signIn();
  setNetwork('down');
  expect(await app.signOut({ accountDeleted: true })).toBeUndefined();
  await app.shows('nobody');
  await (await startApp()).shows('nobody');
});
