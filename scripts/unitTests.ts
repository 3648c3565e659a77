import { globSync } from 'node:fs';
import { ROOT, run, type Finished } from './processes.ts';

/** The tests of the backend and of these scripts run on Node's own runner. Names are parts of file paths. */
const nodeTestFiles = (names: readonly string[]): readonly string[] =>
  globSync(['backend/**/*.test.ts', 'scripts/**/*.test.ts'], { cwd: ROOT }).filter(
    (file) => names.length === 0 || names.some((name) => file.includes(name)),
  );

export async function nodeTests(names: readonly string[], quiet: boolean): Promise<Finished> {
  const files = nodeTestFiles(names);
  return files.length > 0 ? run('node', ['--test', ...files], { quiet }) : { succeeded: true, output: '' };
}

/** Runs the app's tests with Jest. Names that match no test file at all are an error. */
export function appTests(names: readonly string[], quiet: boolean): Promise<Finished> {
  const mayBeNone = nodeTestFiles(names).length > 0;
  // The sign-in library leaves timers running, which would keep Jest from exiting after a small run.
  return run('jest', ['--forceExit', `--passWithNoTests=${mayBeNone}`, ...names], { quiet });
}
