import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { resolveSocketBase } from '@/core/api/request/services';
import type {
  AgentRoomNamespace,
  HomeSessionNamespace,
  NotificationsNamespace,
} from '@/core/records/sockets';
import { currentSessionEpoch, useAuthIdentity } from '@/core/session/identity';
import { getAuthTokenAsync } from '@/core/session/token';
import { onForeground } from '@/platform/app/onForeground';
import { SocketKeeper, type SocketKeeperOptions } from './socketKeeper';

export interface Namespaces {
  notifications: NotificationsNamespace;
  'home-session': HomeSessionNamespace;
  'agent-room': AgentRoomNamespace;
}
type In<N extends keyof Namespaces> = Namespaces[N]['toApp'];
type Out<N extends keyof Namespaces> = Namespaces[N]['toServer'];
type Message<N extends keyof Namespaces> = {
  [E in keyof Out<N> & string]: readonly [event: E, payload: Out<N>[E]];
}[keyof Out<N> & string];

export interface LiveSocketOptions<N extends keyof Namespaces> {
  /** Null keeps the connection closed. A new key closes the old connection first. */
  room: { key: string; join?: Message<N>; leave?: Message<N> } | null;
  on: { [E in keyof In<N>]?: (payload: In<N>[E]) => void };
  /** `again`: this wasn't the first attempt, so events may have been missed. */
  onConnected?: (again: boolean) => void;
  /** The connection was lost. Not called when the app closes it. */
  onDisconnected?: () => void;
}

export interface LiveSocket<N extends keyof Namespaces> {
  connected: boolean;
  /** False when nothing was sent, because there is no connection now. */
  emit(...message: Message<N>): boolean;
}

/** Keeps a live connection open while there is a room and somebody is signed in. */
export function useLiveSocket<N extends keyof Namespaces>(
  namespace: N,
  { room, on, onConnected, onDisconnected }: LiveSocketOptions<N>,
): LiveSocket<N> {
  const { isAuthenticated, identity, sessionEpoch } = useAuthIdentity();
  const key = room && isAuthenticated ? `${sessionEpoch}:${identity}:${room.key}` : null;
  const [connected, setConnected] = useState(false);
  const keeper = useRef<SocketKeeper | null>(null);

  const currentRoom = useEffectEvent(() => room);
  const receive = useEffectEvent<SocketKeeperOptions['onEvent']>((event, payload) => {
    const isHandled = (name: string): name is keyof In<N> & string => Object.hasOwn(on, name);
    if (isHandled(event)) on[event]?.(payload);
  });
  const changed = useEffectEvent((isConnected: boolean, again = false) => {
    setConnected(isConnected);
    if (isConnected) onConnected?.(again);
    else onDisconnected?.();
  });

  useEffect(() => {
    if (key === null) return;
    const epoch = currentSessionEpoch();
    const opened = new SocketKeeper({
      ...currentRoom(),
      url: () => `${resolveSocketBase()}/${namespace}`,
      token: async () => {
        const token = await getAuthTokenAsync();
        // The next user's token must not open the last user's rooms.
        return epoch === currentSessionEpoch() ? token : null;
      },
      onEvent: (...packet) => receive(...packet),
      onConnected: (again) => changed(true, again),
      onDisconnected: () => changed(false),
    });
    keeper.current = opened;
    const unsubscribe = onForeground((awayMs) => opened.wake(awayMs));
    return () => {
      unsubscribe();
      opened.close();
      keeper.current = null;
      setConnected(false);
    };
  }, [namespace, key]);

  return { connected, emit: (...message) => keeper.current?.emit(message) ?? false };
}
