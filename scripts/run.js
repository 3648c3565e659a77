// Runs one of the project's scripts: node scripts/run.js scripts/start.ts
// package.json calls it with `exec`: a shell in between would not pass on the signal that stops npm.
// It runs before the first install, so it needs nothing but Node 20. The scripts use the project's own Node.
import { spawn, spawnSync } from 'node:child_process';
import { existsSync, readdirSync, readFileSync, statSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { fileURLToPath } from 'node:url';

const root = fileURLToPath(new URL('..', import.meta.url));
const programs = join(root, 'node_modules', '.bin');
const projectNode = join(programs, 'node');
const withoutPrograms = process.env.PATH.split(delimiter).filter((folder) => folder !== programs);

/** Why an install is needed; undefined if all packages of the lock file are installed, with their patches. */
function whatIsMissing() {
  const installedList = join(root, 'node_modules', '.package-lock.json');
  if (!existsSync(installedList)) return 'nothing is installed yet';
  const packagesIn = (file) => JSON.parse(readFileSync(file, 'utf8')).packages;
  const installed = packagesIn(installedList);
  for (const [path, { version, optional }] of Object.entries(packagesIn(join(root, 'package-lock.json')))) {
    const isSkipped = path === '' || (optional && !installed[path]);
    if (!isSkipped && installed[path]?.version !== version) return `${path} ${version} is missing`;
  }
  const changedAt = (path) => statSync(path).mtimeMs;
  const patches = join(root, 'patches');
  const newPatch = readdirSync(patches).find(
    (name) => changedAt(join(patches, name)) > changedAt(installedList),
  );
  if (newPatch) return `${newPatch} is newer than the packages`;
  return existsSync(projectNode) ? undefined : 'the project has no Node of its own yet';
}

const reason = whatIsMissing();
if (reason) {
  console.log(`Installing packages: ${reason}.`);
  // npm replaces node_modules, which holds the project's own Node, so it must run on the system's.
  const env = { ...process.env, PATH: withoutPrograms.join(delimiter) };
  const { status, error } = spawnSync('npm', ['ci', '--loglevel=error'], {
    cwd: root,
    env,
    stdio: 'inherit',
  });
  const failure = error?.message ?? (status === 0 ? whatIsMissing() : 'npm says why above');
  if (failure) {
    console.error(`The packages could not be installed: ${failure}.`);
    process.exit(1);
  }
}

const script = spawn(projectNode, process.argv.slice(2), {
  cwd: root,
  env: { ...process.env, PATH: [programs, ...withoutPrograms].join(delimiter) },
  stdio: 'inherit',
});
for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) process.on(signal, () => script.kill(signal));
script.on('exit', (code, signal) => process.exit(code ?? (signal ? 1 : 0)));
