// npm start: the app as it is being written and the local backend, both at one address.
import { spawn } from 'node:child_process';
import { createInterface } from 'node:readline';
import { endWithUs, freePort, ROOT } from './processes.ts';

/** Starts a program that runs until we end and hands over each line that it prints. */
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
// From here on this ends only when it is told to.
process.exitCode = 0;

const metroPort = await freePort(BUNDLE_PORT);
const metroUrl = `http://localhost:${metroPort}`;
const unread: string[] = [];
await new Promise<void>((resolve) => {
  let isReady = false;
  const metro = ['start', '--port', String(metroPort), '--localhost'];
  keepRunning('expo', metro, { EXPO_NO_TELEMETRY: '1' }, (line) => {
    if (isReady) {
      // The app's console has these, and there are enough of them to bury the address below.
      if (!/ INFO +\[push\]/.test(line)) console.log(line);
      return;
    }
    unread.push(line);
    if (!line.includes('Logs for your project')) return;
    isReady = true;
    resolve();
  });
  // What it says while it starts matters only if it never does.
  process.on('exit', () => isReady || console.error(unread.join('\n')));
});

const backend = ['--watch', '--watch-preserve-output', 'backend/main.ts'];
keepRunning('node', backend, { PORT: String(port), METRO_URL: metroUrl }, (line) => {
  const [, address] = /^ready (\S+)$/.exec(line) ?? [];
  console.log(address ? introduction(address) : line);
});
// If this fails, the browser asks once more.
bundleAhead().catch(() => {});

/** From ports of a phone to ours: its browser opens the same address, its app the ones it always opens. */
const phonePorts = new Map([
  [port, port],
  [BACKEND_PORT, port],
  [BUNDLE_PORT, metroPort],
]);

const introduction = (address: string) => `
Kestova runs at ${address}

A phone on a cable opens the same address after
${[...phonePorts].map(([theirs, ours]) => `  adb reverse tcp:${theirs} tcp:${ours}`).join('\n')}
`;

/** Has the first bundle made while the developer still reaches for the browser. */
async function bundleAhead(): Promise<void> {
  const page = await (await fetch(metroUrl)).text();
  const [, script] = /<script src="([^"]+)"/.exec(page) ?? [];
  if (script) await (await fetch(metroUrl + script.replaceAll('&amp;', '&'))).arrayBuffer();
}
