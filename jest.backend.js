import { spawn } from 'node:child_process';
import { createInterface } from 'node:readline';
import NativeEnvironment from 'jest-expo/src/preset/nativeEnvironment.js';

/**
 * Test environment with a local backend of its own. The global `backend` is its URL, and `network` a `fetch`
 * that reaches it, which Jest's own can't.
 */
export default class BackendEnvironment extends NativeEnvironment {
  async setup() {
    await super.setup();
    // expo-router reads this when it loads. Without it, the router's state lags one commit behind.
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
