import { spawn } from 'node:child_process';
import { createInterface } from 'node:readline';
import NativeEnvironment from 'jest-expo/src/preset/nativeEnvironment.js';

/**
 * For tests that speak to the local backend, as an app on a phone does: `backend` tells where it runs, `network`
 * is a `fetch` that reaches it. Jest's own knows no network.
 */
export default class BackendEnvironment extends NativeEnvironment {
  async setup() {
    await super.setup();
    // The router looks for this as it loads; without it its state lags one commit behind.
    Object.defineProperty(this.global, 'navigator', {
      value: { product: 'ReactNative' },
      configurable: true,
      writable: true,
    });
    this.server = spawn('node', ['backend/main.ts'], {
      cwd: import.meta.dirname,
      env: { ...process.env, PORT: '0' },
      stdio: ['ignore', 'pipe', 'inherit'],
    });
    for await (const line of createInterface({ input: this.server.stdout })) {
      const [, url] = /^ready (\S+)$/.exec(line) ?? [];
      if (!url) continue;
      Object.assign(this.global, { backend: url, network: fetch });
      return;
    }
    throw new Error('The backend did not start.');
  }

  async teardown() {
    this.server?.kill();
    await super.teardown();
  }
}
