import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo, Socket } from 'node:net';
import type { Controls } from '../src/core/records/controls.ts';
import { Analytics } from './analytics.ts';
import { SessionTokens } from './auth/sessionTokens.ts';
import { SignInService } from './auth/signInService.ts';
import { ScriptedAnswers } from './controls/scriptedAnswers.ts';
import { SwitchEndpoint, switchesOf } from './controls/switches.ts';
import { domains } from './domains/index.ts';
import { followsOrOwns } from './domains/lookups.ts';
import { allowOtherOrigins } from './http/cors.ts';
import { originOf, readExchange, send, targetOf, type Part } from './http/exchange.ts';
import { Live } from './live.ts';
import { Media } from './media.ts';
import { ServiceError } from './refusals.ts';
import { seededState } from './seeds/index.ts';
import { Services } from './services.ts';
import { ObjectStorage } from './storage/objectStorage.ts';
import { StorageEndpoint } from './storage/storageEndpoint.ts';
import { appInDevelopment, builtApp, noApp } from './web/webApp.ts';
import { Website } from './web/website.ts';

export interface ServerOptions {
  /** 0 takes any free one. */
  port: number;
  host?: string;
  /** Folder of the built web app, served on the same origin. */
  webRoot?: string;
  /** Address of the app's development server, which answers what the backend does not. */
  metroUrl?: string;
  /** Without it, failures of the backend itself are reported on the console. */
  quiet?: boolean;
}

export interface RunningServer {
  url: string;
  controls: Controls;
  close: () => Promise<void>;
}

/**
 * Starts the whole backend on one port: services, sockets, storage, media, web pages and hosted sign-in. Servers of
 * one process share nothing.
 */
export async function startServer(options: ServerOptions): Promise<RunningServer> {
  const { port, host = '127.0.0.1', webRoot, metroUrl, quiet = false } = options;
  const report = (request: string, error: unknown) => {
    if (!quiet) console.error(`${request} failed:`, error);
  };
  const state = seededState();
  const tokens = new SessionTokens((id) => state.userById(id) !== undefined);
  const live = new Live({
    userOf: (token) => tokens.userOf(token),
    now: () => state.now(),
    hearsRoom: (user, agentId) => followsOrOwns(state, user, agentId),
  });
  const storage = new ObjectStorage();
  const storageEndpoint = new StorageEndpoint(storage);
  const analytics = new Analytics();
  const scriptedAnswers = new ScriptedAnswers();
  const controls = switchesOf({ state, live, tokens, storage, storageEndpoint, scriptedAnswers, analytics });
  const webApp =
    webRoot !== undefined ? builtApp(webRoot) : metroUrl !== undefined ? appInDevelopment(metroUrl) : noApp;

  const switches = new SwitchEndpoint(controls);
  const parts: readonly Part[] = [
    new Services({ domains, state, live, storage, tokens, report }),
    new SignInService(state, tokens),
    storageEndpoint,
    new Media(storage),
    analytics,
    new Website(state, webApp !== noApp),
  ];

  async function answer(request: IncomingMessage, response: ServerResponse): Promise<void> {
    const { path } = targetOf(request);
    const part = switches.owns(path) ? switches : parts.find((candidate) => candidate.owns(path));
    if (!part) return webApp.answer(request, response);
    if (allowOtherOrigins(request, response) === 'answered') return;
    const origin = originOf(request);
    try {
      const exchange = await readExchange(request);
      const reply =
        part === switches ? switches.answer(exchange) : await scriptedAnswers.answer(part, exchange);
      await send(reply, response, origin);
    } catch (error) {
      if (!(error instanceof ServiceError)) throw error;
      await send(part.refuse(error), response, origin);
    }
  }

  const server = createServer((request, response) => {
    answer(request, response).catch((error: unknown) => {
      // A caller that hung up needs no answer.
      if (request.errored || response.destroyed) return;
      report(`${request.method} ${request.url}`, error);
      if (response.headersSent) response.destroy();
      else response.writeHead(500).end();
    });
  });
  // Android takes it for granted that a connection idle for less than ten seconds is still open, and fails a POST
  // if it isn't.
  server.keepAliveTimeout = 75_000;
  live.attach(server);
  const connections = new Set<Socket>();
  server.on('connection', (socket) => {
    connections.add(socket);
    socket.on('close', () => connections.delete(socket));
  });
  server.on('upgrade', (request, socket, head) => {
    if (!live.owns(targetOf(request).path)) webApp.upgrade(request, socket, head);
  });

  await new Promise<void>((resolve, reject) => {
    server.once('error', reject);
    server.listen(port, host, resolve);
  });
  return {
    url: `http://localhost:${portOf(server.address())}`,
    controls,
    async close() {
      // Web sockets would keep the server open for ever.
      for (const socket of connections) socket.destroy();
      await live.close();
    },
  };
}

const portOf = (address: AddressInfo | string | null) =>
  typeof address === 'object' && address ? address.port : 0;
