/** @jest-environment ./jest.backend.js */

// The journeys run in a browser, which loads the `.web` modules and forgives what would crash a phone. Here
// the whole app runs with its Android modules against the local backend; only native code is mocked.
import { getClerkInstance } from '@clerk/expo';
import { cleanup, fireEvent, render, screen } from '@testing-library/react-native/pure';
import { ExpoRoot, router, unstable_useIsNavigating as useIsNavigating, usePathname } from 'expo-router';
import { globSync } from 'node:fs';
import { join } from 'node:path';
import { setTimeout as sleep } from 'node:timers/promises';
import { format } from 'node:util';
import { useEffect } from 'react';
import { useDebugSettingsStore } from '@/core/stores/debugSettingsStore';
import { useAiDataSharingStore } from '@/features/chat/consent/aiDataSharingStore';
import { storage } from '@/platform/storage';
import * as rootLayout from '@/routes/_layout';
import { galleryPictures, type Picture } from '../../scripts/galleryAddresses.ts';

jest.mock('@/platform/localOrigin', () => ({ localOrigin: () => globalThis.backend }));
jest.mock('@/platform/text/fonts', () => ({ loadFonts: async () => undefined }));
jest.mock('expo-secure-store', () => {
  const secrets = new Map<string, string>();
  return {
    getItemAsync: async (key: string) => secrets.get(key) ?? null,
    setItemAsync: async (key: string, value: string) => void secrets.set(key, value),
    deleteItemAsync: async (key: string) => void secrets.delete(key),
  };
});
jest.mock('expo-crypto', () => ({
  ...jest.requireActual('expo-crypto'),
  randomUUID: () => jest.requireActual('node:crypto').randomUUID(),
}));
jest.mock('expo-video', () => ({
  VideoView: 'VideoView',
  useVideoPlayer: () =>
    jest.requireActual('react').useState(() => ({
      status: 'readyToPlay',
      playing: false,
      currentTime: 0,
      play() {},
      pause() {},
      async replaceAsync() {},
      addListener: () => ({ remove() {} }),
    }))[0],
}));
jest.mock('react-native-webview', () => ({
  WebView({ onLoadEnd }: { onLoadEnd(): void }) {
    jest.requireActual('react').useEffect(onLoadEnd, []);
    return null;
  },
}));

const ROOT = join(__dirname, '../..');
const ROUTES = join(ROOT, 'src/routes');
/** The limit is a number of polls, not a time: on a busy machine each poll takes longer. */
const MOST_LOOKS = 2000;
const LOOK_INTERVAL_MS = 15;
/** A response often triggers the next request, so the app must be idle in several polls in a row. */
const QUIET_LOOKS = 3;
// In a fresh clone the first run transpiles the whole app, while the bundler uses the same processors.
jest.setTimeout(400_000);

/** Each route is opened from here, the lightest of the tabs. */
const START = '/explore';
/** Routes that redirect. */
const LEADS_TO: Readonly<Record<string, string>> = {
  index: '/world',
  'sso-callback': '/world',
  // It closes itself unless a message waits for the user's consent.
  'ai-data-sharing-dialog': START,
};

/** The current path; null during a navigation. */
let place: string | null = null;
const errors: string[] = [];
const requests = new Set<unknown>();

function WatchedLayout() {
  const path = usePathname();
  const isNavigating = useIsNavigating();
  useEffect(() => {
    place = isNavigating ? null : path;
  }, [path, isNavigating]);
  return <rootLayout.default />;
}

/** Stands in for the bundler's `require.context` of the routes folder. */
const routes = Object.assign(
  (file: string) =>
    file === './_layout.tsx'
      ? { ...rootLayout, default: WatchedLayout }
      : jest.requireActual(join(ROUTES, file)),
  {
    keys: () => globSync('**/*.{ts,tsx}', { cwd: ROUTES }).map((file) => `./${file}`),
    resolve: (file: string) => file,
    id: 'routes',
  },
);

const watchedFetch: typeof fetch = async (...request) => {
  requests.add(request);
  try {
    return await network(...request);
  } finally {
    requests.delete(request);
  }
};

const spinners = () => screen.container.queryAll(({ type }) => type === 'ActivityIndicator');

/** Waits until the app shows `path` without a running request or a spinner, or has logged an error. */
async function comeToRest(path: string) {
  const atRest = { place: path, requests: 0, spinners: 0 };
  const look = () => ({ place, requests: requests.size, spinners: spinners().length });
  let quietLooks = 0;
  for (let looks = 0; looks < MOST_LOOKS && quietLooks < QUIET_LOOKS && errors.length === 0; looks++) {
    await sleep(LOOK_INTERVAL_MS);
    quietLooks = JSON.stringify(look()) === JSON.stringify(atRest) ? quietLooks + 1 : 0;
  }
  expect(errors.splice(0)).toEqual([]);
  expect(look()).toEqual(atRest);
}

function expectContent() {
  expect(screen.queryAllByText(/\S/).length).toBeGreaterThan(0);
  // Shown both after a failed load and by the error boundary.
  expect(screen.queryAllByText('Retry').length).toBe(0);
}

async function opens({ route, address }: Pick<Picture, 'route' | 'address'>) {
  const link = address.replaceAll('{origin}', encodeURIComponent(backend));
  router.push(link);
  await comeToRest(LEADS_TO[route] ?? decodeURI(new URL(link, backend).pathname));
  expectContent();
}

beforeAll(async () => {
  expect(navigator.product).toBe('ReactNative');
  Object.defineProperty(globalThis, 'fetch', { value: watchedFetch, configurable: true });
  // Responses and timers update the app outside `act`, as on a phone.
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false });
  jest
    .spyOn(console, 'error')
    .mockImplementation((...parts) => void errors.push(format(...parts).slice(0, 1000)));
  for (const level of ['info', 'warn'] as const) jest.spyOn(console, level).mockImplementation();
  await storage.multiSet({
    AUTH_VERSION: 'PRODUCTION_CUSTOM_V1',
    '@popups/seen_welcome_home': 'true',
    '@popups/seen_inner_world': 'true',
    '@popups/seen_native_desktop_widget_guide': 'true',
    '@popups/last_shown_date': new Date().toLocaleDateString('sv'),
  });
  useDebugSettingsStore.getState().unlockScreen();
  // Transpiling a route only when it opens could take longer than the app's own timeouts.
  routes.keys().forEach((file) => routes(file));
  await render(<ExpoRoot context={routes} location="/" />);
  await comeToRest('/auth');
});
afterAll(cleanup);

const pictures = galleryPictures(ROOT);

describe('a guest', () => {
  test.each(pictures.filter(({ isForGuests }) => isForGuests))('opens $route', opens);
});

describe('Ada', () => {
  beforeAll(async () => {
    const clerk = getClerkInstance();
    const attempt = await clerk.client?.signIn.create({ identifier: 'ada@example.test' });
    const done = await attempt?.attemptFirstFactor({ strategy: 'email_code', code: '424242' });
    await clerk.setActive({ session: done?.createdSessionId });
    await comeToRest('/world');
  });
  beforeEach(async () => {
    router.dismissTo(START);
    await comeToRest(START);
  });

  // Without an opener the comment sheet closes itself in `onLayout`, which Jest never calls.
  test.each(pictures.filter(({ route, isForGuests }) => !isForGuests && route !== 'comment-sheet'))(
    'opens $route',
    opens,
  );

  test('opens the comment sheet from a post', async () => {
    await opens({ route: 'content/[id]/immersive', address: '/content/2815/immersive' });
    await fireEvent.press(screen.getByRole('button', { name: /comment/i }));
    await comeToRest('/comment-sheet');
    expectContent();
  });

  test('opens the question about sharing data for a waiting message', async () => {
    void useAiDataSharingStore.getState().beginRequest();
    router.push('/ai-data-sharing-dialog');
    await comeToRest('/ai-data-sharing-dialog');
    expectContent();
  });
});
