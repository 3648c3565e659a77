import { browserOptions } from './browser.ts';
import { run, type Finished } from './processes.ts';

/** Runs the journeys against the web build that is there. Arguments are those of the test runner: names, `-g title`. */
export function journeys(args: readonly string[], quiet: boolean): Promise<Finished> {
  // Looks for the browser once, for all workers.
  browserOptions();
  return run('playwright', ['test', '--config', 'e2e', ...args], { quiet });
}
