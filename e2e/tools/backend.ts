import { spawn } from 'node:child_process';
import { join } from 'node:path';
import { createInterface } from 'node:readline';
import { writeArgument } from '../../backend/controls/switchArguments.ts';
import type { Controls } from '../../src/core/records/controls.ts';

const ROOT = join(import.meta.dirname, '../..');

/** A backend process of one's own, which serves the web build on a free port. */
export class Backend {
  readonly url: string;
  readonly stop: () => void;

  private constructor(url: string, stop: () => void) {
    this.url = url;
    this.stop = stop;
  }

  static async start(webRoot = join(ROOT, 'dist/web')): Promise<Backend> {
    const server = spawn('node', [join(ROOT, 'backend/main.ts')], {
      env: { ...process.env, PORT: '0', WEB_ROOT: webRoot },
      stdio: ['ignore', 'pipe', 'inherit'],
    });
    for await (const line of createInterface({ input: server.stdout })) {
      const [, url] = /^ready (\S+)$/.exec(line) ?? [];
      if (url) return new Backend(url, () => server.kill());
    }
    throw new Error('The backend did not start.');
  }

  /** Turns one of the backend's switches: `control('next', { path: 'users/me/agents', status: 500 })`. */
  async control<Name extends keyof Controls>(
    name: Name,
    ...[argument]: Parameters<Controls[Name]>
  ): Promise<ReturnType<Controls[Name]>> {
    const response = await fetch(`${this.url}/control/${name}`, {
      method: 'POST',
      body: argument === undefined ? undefined : writeArgument(argument),
    });
    const text = await response.text();
    if (!response.ok) throw new Error(`The switch ${name} failed: ${text}`);
    return JSON.parse(text || 'null');
  }

  /** What the app has asked for since the journey began. */
  requests = (match?: Parameters<Controls['requests']>[0]): Promise<ReturnType<Controls['requests']>> =>
    this.control('requests', match);
}
