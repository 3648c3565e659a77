// npm start: the app with fast refresh, and the local backend, both at one address.
import { spawn } from 'node:child_process';
import { createInterface } from 'node:readline';
import { endWithUs, freePort, ROOT } from './processes.ts';

/** Starts a program that runs as long as this script, and passes each line of its output to `onLine`. */
function keepRunning(
  program: string,
  args: readonly string[],
  env: Record<string, string>,
  onLine: (line: string) => void,
): void {
  const child = spawn(program, args, {
    cwd: ROOT,
    env: { ...process.env, ...env },
    stdio: ['ignore', 'pipe', 'pipe'],
  });
  endWithUs(child);
  for (const input of [child.stdout, child.stderr]) createInterface({ input }).on('line', onLine);
  child.on('exit', () => {
    console.error(`${program} has ended.`);
    process.exit(1);
  });
}

/** Where the app on a phone looks for the backend and, in development, for its bundle. */
const BACKEND_PORT = 4000;
const BUNDLE_PORT = 8081;

const port = Number(process.env.PORT || BACKEND_PORT);
if ((await freePort(port)) !== port) {
  console.error(`Port ${port} is in use. Choose another one with PORT.`);
  process.exit(1);
}
// From here on the script runs until it is stopped, which counts as a success.
process.exitCode = 0;

const metroPort = await freePort(BUNDLE_PORT);
const metroUrl = `http://localhost:${metroPort}`;
const unread: string[] = [];
await new Promise<void>((resolve) => {
  let isReady = false;
  const metro = ['start', '--port', String(metroPort), '--localhost'];
  keepRunning('expo', metro, { EXPO_NO_TELEMETRY: '1' }, (line) => {
    if (isReady) {
      // The app's notes are in its own console, too; here they would bury the address below.
      if (!/^\w* +INFO /.test(line)) console.log(line);
      return;
    }
    unread.push(line);
    if (!line.includes('Logs for your project')) return;
    isReady = true;
    resolve();
  });
  // Metro's output until then is shown only if it fails to start.
  process.on('exit', () => isReady || console.error(unread.join('\n')));
});

const backend = ['--watch', '--watch-preserve-output', 'backend/main.ts'];
keepRunning('node', backend, { PORT: String(port), METRO_URL: metroUrl }, (line) => {
  const [, address] = /^ready (\S+)$/.exec(line) ?? [];
  console.log(address ? introduction(address) : line);
});
// If this fails, the browser's own request starts the bundling.
bundleAhead().catch(() => {});

/** From ports of a phone to ports here: its browser opens the same address, the app its fixed ports. */
const phonePorts = new Map([
  [port, port],
  [BACKEND_PORT, port],
  [BUNDLE_PORT, metroPort],
]);

const introduction = (address: string) => `
Kestova runs at ${address} (the first page takes a moment)

A phone on a cable opens the same address after
${[...phonePorts].map(([theirs, ours]) => `  adb reverse tcp:${theirs} tcp:${ours}`).join('\n')}
`;

/** Requests the bundle now, so that it is ready when the developer opens the page. */
async function bundleAhead(): Promise<void> {
  const page = await (await fetch(metroUrl)).text();
  const [, script] = /<script src="([^"]+)"/.exec(page) ?? [];
  if (script) await (await fetch(metroUrl + script.replaceAll('&amp;', '&'))).arrayBuffer();
}
