// npm test: runs all checks, in parallel where they are independent, and prints one summary.
import { stripVTControlCharacters } from 'node:util';
import { build } from './builds.ts';
import { journeys } from './journeys.ts';
import { generateNativeProject } from './nativeProject.ts';
import { run, type Finished } from './processes.ts';
import { appTests, nodeTests } from './unitTests.ts';

interface Count {
  passed: number;
  failed: number;
}
const total: Count = { passed: 0, failed: 0 };
const failures: string[] = [];

/** Reads the numbers of tests from the output; a check without tests counts as one. */
function count({ succeeded, output }: Finished): Count {
  const summary = stripVTControlCharacters(output);
  const found = (...patterns: RegExp[]) =>
    patterns.map((pattern) => Number(pattern.exec(summary)?.[1] ?? 0)).reduce((sum, each) => sum + each);
  const passed = found(/^Tests:.*?(\d+) passed/m, /^ℹ pass (\d+)/m, /^ +(\d+) passed/m, /^ +(\d+) flaky/m);
  const failed = found(/^Tests:.*?(\d+) failed/m, /^ℹ fail (\d+)/m, /^ +(\d+) failed/m);
  return succeeded ? { passed: passed || 1, failed } : { passed, failed: failed || 1 };
}

async function check(name: string, work: () => Promise<Finished>): Promise<boolean> {
  const begun = performance.now();
  const finished = await work().catch((error: unknown) => ({ succeeded: false, output: String(error) }));
  const seconds = ((performance.now() - begun) / 1000).toFixed(1);
  const { passed, failed } = count(finished);
  total.passed += passed;
  total.failed += failed;
  const tests = passed + failed > 1 ? `  ${passed} of ${passed + failed}` : '';
  console.log(`${finished.succeeded ? '✓' : '✗'} ${name.padEnd(16)} ${seconds.padStart(6)} s${tests}`);
  if (!finished.succeeded) failures.push(name);
  // Flaky tests deserve a look, too.
  if (!finished.succeeded || / flaky$/m.test(finished.output)) console.log(finished.output);
  return finished.succeeded;
}

const program = (command: string) => {
  const [name = '', ...args] = command.split(' ');
  return () => run(name, args, { quiet: true });
};

const begun = performance.now();

/** Each build uses all cores, so they run one after the other. */
async function bundles(): Promise<boolean> {
  const isWebBuilt = await check('web build', () => build('web'));
  await check('Android bundle', () => build('android'));
  await check('native project', generateNativeProject);
  return isWebBuilt;
}

async function sources(): Promise<void> {
  await Promise.all([
    check('types', program('tsc --noEmit')),
    check('lint', program('eslint . --max-warnings 0')),
    check('format', program('prettier --check .')),
  ]);
  await check('unit tests', () => appTests([], true));
  await check('backend tests', () => nodeTests([], true));
}

const [isWebBuilt] = await Promise.all([bundles(), sources()]);
// The browser tests run alone: their timeouts are as short as a user's patience.
await check('journeys', async () =>
  isWebBuilt ? journeys([], true) : { succeeded: false, output: 'There is no web build to try.' },
);

const minutes = ((performance.now() - begun) / 60_000).toFixed(1);
console.log(
  failures.length > 0
    ? `\nFailed after ${minutes} minutes: ${failures.join(', ')}`
    : `\nAll is well after ${minutes} minutes.`,
);
console.log(`${total.passed} passed, ${total.failed} failed`);
process.exitCode = failures.length > 0 ? 1 : 0;
