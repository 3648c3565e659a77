import { useLiveSocket } from '@/core/realtime/useLiveSocket';
import type { Id } from '@/core/records/shared';
import type { HomeSessionEvent } from '@/core/records/sockets';

interface HomeSessionOptions {
  agentId: Id;
  onEvent: (event: HomeSessionEvent) => void;
  /** After every connection, the first too: whatever happened before it was missed. */
  onJoined: () => void;
  /** After every connection but the first. */
  onReconnected: () => void;
}

/** Hears what happens in the chat with an agent, for as long as it is open. */
export function useHomeSession({ agentId, onEvent, onJoined, onReconnected }: HomeSessionOptions): void {
  useLiveSocket('home-session', {
    room: { key: agentId, join: ['join_session', agentId], leave: ['leave_session', agentId] },
    on: { joined: onJoined, session_event: onEvent },
    onConnected(again) {
      if (again) onReconnected();
    },
  });
}
