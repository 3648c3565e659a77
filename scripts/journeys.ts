import { rmSync } from 'node:fs';
import { join } from 'node:path';
import { browserOptions } from '../e2e/tools/browser.ts';
import { ROOT, run, type Finished } from './processes.ts';

/** Runs the journeys against the web build that is there. Arguments are those of the test runner: names, `-g title`. */
export async function journeys(args: readonly string[], quiet: boolean): Promise<Finished> {
  // Looks for the browser once, for all workers.
  browserOptions();
  // Each run has a folder of its own for pictures and traces: the runner empties it when it starts.
  const folder = join(ROOT, 'build', `journeys-${process.pid}`);
  const finished = await run('playwright', ['test', '--config', 'e2e', '--output', folder, ...args], {
    quiet,
  });
  // The trace of a first try that failed is the only way to learn why.
  if (finished.succeeded && !/ flaky$/m.test(finished.output))
    rmSync(folder, { recursive: true, force: true });
  return finished;
}
