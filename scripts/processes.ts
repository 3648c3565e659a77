import { spawn, type ChildProcess } from 'node:child_process';
import { createServer } from 'node:net';
import { join } from 'node:path';

export const ROOT = join(import.meta.dirname, '..');

interface RunOptions {
  /** Collects the program's output instead of showing it. */
  quiet?: boolean;
  cwd?: string;
  env?: Record<string, string>;
}

export interface Finished {
  succeeded: boolean;
  output: string;
}

/** Runs a program and waits for it to exit. The programs of installed packages are on the path. */
export function run(program: string, args: readonly string[], options: RunOptions = {}): Promise<Finished> {
  const { quiet = false, cwd = ROOT, env } = options;
  return new Promise((resolve, reject) => {
    const child = spawn(program, args, {
      cwd,
      env: { ...process.env, ...env },
      stdio: quiet ? ['ignore', 'pipe', 'pipe'] : 'inherit',
    });
    endWithUs(child);
    const printed: string[] = [];
    for (const stream of [child.stdout, child.stderr]) {
      stream?.setEncoding('utf8').on('data', (text: string) => printed.push(text));
    }
    child.on('error', reject);
    child.on('close', (code) => resolve({ succeeded: code === 0, output: printed.join('') }));
  });
}

const running = new Set<ChildProcess>();

/** Kills the process when this script exits, for whatever reason. */
export function endWithUs(child: ChildProcess): void {
  running.add(child);
  child.once('exit', () => running.delete(child));
}

process.on('exit', () => running.forEach((child) => child.kill()));
for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP'] as const) {
  // Scripts that run until they are stopped have set their exit code beforehand.
  process.on(signal, () => process.exit(process.exitCode ?? 1));
}

/** The first free port, counting up from `from`. */
export async function freePort(from: number): Promise<number> {
  const isFree = await new Promise<boolean>((resolve) => {
    const probe = createServer();
    probe.once('error', () => resolve(false));
    probe.listen(from, '127.0.0.1', () => probe.close(() => resolve(true)));
  });
  return isFree ? from : freePort(from + 1);
}
