import { after, beforeEach } from 'node:test';
import { startServer, type RunningServer } from '../server.ts';

/** A server for the tests of one file; each of them finds it as it was at the start. */
export async function testServer(): Promise<RunningServer> {
  const server = await startServer({ port: 0, quiet: true });
  beforeEach(() => server.controls.reset());
  after(() => server.close());
  return server;
}
