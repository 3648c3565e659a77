import { defineConfig } from '@playwright/test';
import { browserOptions } from './tools/browser.ts';

/** People would not wait so long, but a machine that does much else at the same time may need it. */
const LONGEST_WAIT_MS = 20_000;

export default defineConfig({
  testMatch: '**/*.journey.ts',
  outputDir: '../build/journeys',
  fullyParallel: true,
  timeout: 4 * LONGEST_WAIT_MS,
  forbidOnly: Boolean(process.env.CI),
  retries: process.env.CI ? 1 : 0,
  reporter: 'list',
  expect: { timeout: LONGEST_WAIT_MS },
  use: {
    actionTimeout: LONGEST_WAIT_MS,
    viewport: { width: 390, height: 844 },
    isMobile: true,
    hasTouch: true,
    locale: 'en-US',
    screenshot: 'only-on-failure',
    trace: 'retain-on-failure',
    launchOptions: browserOptions(),
  },
});
