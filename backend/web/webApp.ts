import { request as passOn, type IncomingMessage, type ServerResponse } from 'node:http';
import { connect } from 'node:net';
import type { Duplex } from 'node:stream';
import { send, targetOf } from '../http/exchange.ts';
import { fileReply } from '../http/files.ts';

/** Everything that belongs to no part of the backend: the app in a browser. */
export interface WebApp {
  answer: (request: IncomingMessage, response: ServerResponse) => Promise<void> | void;
  /** Takes over web sockets that are not the backend's own. */
  upgrade: (request: IncomingMessage, socket: Duplex, head: Buffer) => void;
}

/** The built files have names of their own for each content; only the page itself changes. */
const BUILT_FILE = /^(_expo|assets)\//;

/** Serves a built app; every address without a file is a route of the app. */
export function builtApp(folder: string): WebApp {
  return {
    async answer(request, response) {
      const { path } = targetOf(request);
      const isBuiltFile = BUILT_FILE.test(path);
      const headers = { 'Cache-Control': isBuiltFile ? 'public, max-age=31536000, immutable' : 'no-cache' };
      const reply =
        (path === '' ? null : await fileReply(folder, path, request.headers.range, headers)) ??
        (isBuiltFile ? null : await fileReply(folder, 'index.html', undefined, headers));
      await send(reply ?? notFound, response, '');
    },
    upgrade: (_request, socket) => socket.destroy(),
  };
}

/** Passes everything on to the development server, so that one address serves app and backend. */
export function appInDevelopment(metroUrl: string): WebApp {
  const { hostname, port } = new URL(metroUrl);
  return {
    answer(request, response) {
      const { method, url: path, headers } = request;
      const passed = passOn({ hostname, port, method, path, headers }, (answer) => {
        response.writeHead(answer.statusCode ?? 502, answer.headers);
        answer.pipe(response);
      });
      passed.on('error', () => {
        if (response.headersSent) response.destroy();
        else
          response
            .writeHead(502, { 'Content-Type': 'text/plain' })
            .end('The development server does not answer.');
      });
      response.on('close', () => passed.destroy());
      request.pipe(passed);
    },
    upgrade(request, socket, head) {
      const passed = connect(Number(port || 80), hostname, () => {
        const lines = [`${request.method} ${request.url} HTTP/1.1`];
        for (let at = 0; at < request.rawHeaders.length; at += 2) {
          lines.push(`${request.rawHeaders[at]}: ${request.rawHeaders[at + 1]}`);
        }
        passed.write(`${lines.join('\r\n')}\r\n\r\n`);
        passed.write(head);
        socket.pipe(passed).pipe(socket);
      });
      passed.on('error', () => socket.destroy());
      socket.on('error', () => passed.destroy());
    },
  };
}

/** Without the app only the backend answers. */
export const noApp: WebApp = {
  answer: (_request, response) => send(notFound, response, ''),
  upgrade: (_request, socket) => socket.destroy(),
};

const notFound = {
  status: 404,
  headers: { 'Content-Type': 'text/plain; charset=utf-8' },
  body: 'There is no such page.',
};
