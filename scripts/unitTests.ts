import { globSync } from 'node:fs';
import { ROOT, run, type Finished } from './processes.ts';

/** The app's tests on Jest. Names are parts of file paths. */
export const appTests = (names: readonly string[], quiet: boolean): Promise<Finished> =>
  // The sign-in library leaves timers behind that would keep a small run from ending.
  run('jest', ['--passWithNoTests', '--forceExit', ...names], { quiet });

/** The tests of the backend and of these scripts on Node's own runner. */
export async function nodeTests(names: readonly string[], quiet: boolean): Promise<Finished> {
  const files = globSync(['backend/**/*.test.ts', 'scripts/**/*.test.ts'], { cwd: ROOT }).filter(
    (file) => names.length === 0 || names.some((name) => file.includes(name)),
  );
  if (files.length === 0) return { succeeded: true, output: '' };
  return run('node', ['--test', ...files], { quiet });
}
