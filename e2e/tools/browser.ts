import { chromium, type LaunchOptions } from '@playwright/test';
import { spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';

/** The shell without a window comes first: it needs a third less of the processor. */
const NAMES = [
  'chromium-headless-shell',
  'chromium',
  'chromium-browser',
  'google-chrome',
  'google-chrome-stable',
];
/** Without the fonts, emoji and the names of Chinese and Japanese are boxes. */
const SYSTEM_PACKAGES = ['chromium-headless-shell', 'fonts-noto-color-emoji', 'fonts-noto-cjk'];

/** Installs with a program of the system, which must not stop to ask. What it prints is shown only if it fails. */
function install(program: string, ...args: string[]): boolean {
  const { status, error, stdout, stderr } = spawnSync(program, args, {
    env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
    stdio: ['ignore', 'pipe', 'pipe'],
    encoding: 'utf8',
    maxBuffer: Infinity,
  });
  if (status !== 0)
    console.error(`${program} ${args.join(' ')} failed:\n${error?.message ?? stdout + stderr}`);
  return status === 0;
}

/** The first browser on the path that runs: some systems put a mere note there of how to get one. */
function findOnPath(): string | undefined {
  const folders = (process.env.PATH ?? '').split(delimiter);
  return NAMES.flatMap((name) => folders.map((folder) => join(folder, name))).find(
    (path) => existsSync(path) && spawnSync(path, ['--version']).status === 0,
  );
}

/**
 * Looks for a browser and, where there is none, installs one: the system's package if we may, else Playwright's own.
 * Processes started from here on find it in their environment.
 */
function ensureBrowser(): string {
  const there = findOnPath();
  if (there) return there;
  if (existsSync(chromium.executablePath())) return chromium.executablePath();
  console.log('Installing a browser.');
  const isRoot = process.getuid?.() === 0;
  if (isRoot && existsSync('/usr/bin/apt-get')) {
    install('apt-get', 'update', '-qq');
    install('apt-get', 'install', '-qq', '-y', '--no-install-recommends', ...SYSTEM_PACKAGES);
    const installed = findOnPath();
    if (installed) return installed;
  }
  if (install('playwright', 'install', 'chromium')) return chromium.executablePath();
  throw new Error('No browser could be installed. Put Chromium on the path.');
}

/** How journeys, pictures and measurements start their browser. */
export function browserOptions(): LaunchOptions {
  const executablePath = (process.env.JOURNEY_BROWSER ??= ensureBrowser());
  return {
    executablePath,
    args: [
      // The sign-in service's library believes an automated browser to be offline.
      '--disable-blink-features=AutomationControlled',
      '--use-fake-device-for-media-stream',
      '--use-fake-ui-for-media-stream',
      '--autoplay-policy=no-user-gesture-required',
      '--disable-background-networking',
      '--disable-component-update',
      '--disable-sync',
      '--disable-quic',
      '--no-first-run',
    ],
  };
}
