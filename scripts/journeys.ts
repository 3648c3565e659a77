import { rmSync } from 'node:fs';
import { join } from 'node:path';
import { browserOptions } from '../e2e/tools/browser.ts';
import { ROOT, run, type Finished } from './processes.ts';

/** Runs the browser tests against the existing web build. `args` are Playwright's: names, `-g title`. */
export async function journeys(args: readonly string[], quiet: boolean): Promise<Finished> {
  // Finds the browser once; the workers inherit the result.
  browserOptions();
  // Each run has its own folder for screenshots and traces, since Playwright empties the folder at the start.
  const folder = join(ROOT, 'build', `journeys-${process.pid}`);
  const finished = await run('playwright', ['test', '--config', 'e2e', '--output', folder, ...args], {
    quiet,
  });
  // Flaky tests keep their traces, which show why the first attempt failed.
  if (finished.succeeded && !/ flaky$/m.test(finished.output))
    rmSync(folder, { recursive: true, force: true });
  return finished;
}
