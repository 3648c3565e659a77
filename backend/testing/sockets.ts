import { io, type Socket } from 'socket.io-client';

export function openSocket(url: string, namespace: string, token: string): Socket {
  const options = { auth: { token }, transports: ['websocket'], reconnection: false, forceNew: true };
  return io(`${url}/${namespace}`, options);
}

/** What comes with the next event of that name. */
export const next = (socket: Socket, event: string): Promise<unknown[]> =>
  new Promise((resolve) => socket.once(event, (...payload: unknown[]) => resolve(payload)));

/** Everything a socket receives, in order. */
export function received(socket: Socket): unknown[][] {
  const events: unknown[][] = [];
  socket.onAny((...event: unknown[]) => events.push(event));
  return events;
}
