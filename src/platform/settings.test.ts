/*
 * Evaluates the real `app.config` under a made-up environment, passes the settings it yields to
 * `readSettings` and checks both results. The host written into links has to be the one registered
 * with Android and iOS, so the tests compare them in one build.
 */
import type { ExpoConfig } from 'expo/config';
import { readSettings } from './settings';

const LOCAL_BACKEND = 'http://localhost:4000';

function build(environment: Record<string, string>) {
  jest.replaceProperty(process, 'env', { NODE_ENV: 'test', ...environment });
  // The config is evaluated once per module registry. Without the reset, a case would get the
  // config built from the environment of the case before it.
  jest.resetModules();
  const config = jest.requireActual<{ default: ExpoConfig }>('../../app.config').default;
  return { config, settings: readSettings(config.extra?.settings, LOCAL_BACKEND) };
}

// Also puts back `process.env` and `process.argv`, which `replaceProperty` has changed.
afterEach(() => jest.restoreAllMocks());

test.each<[Record<string, string>, string]>([
  [{ KESTOVA_AUTH_PUBLISHABLE_KEY: 'pk_live_x' }, 'kestova.example'],
  [{ KESTOVA_API_BASE: 'https://api.example.com' }, 'kestova.example'],
  [
    { KESTOVA_API_BASE: 'https://api.example.com', KESTOVA_WEB_ORIGIN: 'https://example.com/' },
    'example.com',
  ],
])('a build with %j writes its links for the host that it registers', (environment, host) => {
  const { config, settings } = build(environment);
  // The third case sets its origin with a trailing slash, which `readSettings` strips.
  expect(settings.webOrigin).toBe(`https://${host}`);
  expect(config.android?.intentFilters?.[0]?.data).toContainEqual({ scheme: 'https', host, path: '/invite' });
  expect(config.ios?.associatedDomains).toContain(`applinks:${host}`);
});

test.each([
  [{}, 'applinks:kestova.onelink.example'],
  [
    { KESTOVA_API_BASE: 'https://api.example.com', KESTOVA_SHORT_LINK_HOST: 'go.example.com' },
    'applinks:go.example.com',
  ],
  [{ KESTOVA_API_BASE: 'https://api.example.com' }, undefined],
])('a build with %j opens short links of %s', (environment, domain) => {
  const { config } = build(environment);
  // The first domain is that of the web links. A build with its own API but no short link host has
  // no second one, and one intent filter less.
  expect(config.ios?.associatedDomains?.[1]).toBe(domain);
  expect(config.android?.intentFilters).toHaveLength(domain ? 2 : 1);
});

test("a release build ends if it doesn't know its services", () => {
  jest.replaceProperty(process, 'argv', ['node', '/scripts/getAppConfig.js']);
  const release = { NODE_ENV: 'production', KESTOVA_API_BASE: 'https://api.example.com' };
  // `toThrow` looks for a part of the message, so more may follow `KESTOVA_AUTH_`.
  expect(() => build(release)).toThrow('needs KESTOVA_WEB_ORIGIN, KESTOVA_MEDIA_ORIGIN, KESTOVA_AUTH_');
});

test('a build without settings uses the web site of the local backend', () => {
  expect(build({}).settings.webOrigin).toBe(LOCAL_BACKEND);
});
