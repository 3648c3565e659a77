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

/** The app's tests on Jest. A name that fits no test at all is an error. */
export function appTests(names: readonly string[], quiet: boolean): Promise<Finished> {
  const mayBeNone = nodeTestFiles(names).length > 0;
  // The sign-in library leaves timers behind that would keep a small run from ending.
  return run('jest', ['--forceExit', `--passWithNoTests=${mayBeNone}`, ...names], { quiet });
}
