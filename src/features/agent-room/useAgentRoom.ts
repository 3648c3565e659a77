import { useLiveSocket, type LiveSocketOptions } from '@/core/realtime/useLiveSocket';

interface AgentRoomOptions {
  agentId: string;
  /** Only followers and the owner hear a room. */
  enabled: boolean;
  on: LiveSocketOptions<'agent-room'>['on'];
  /** Events may have been missed. */
  onReconnected: () => void;
}

/** Keeps the room of an agent live. */
export function useAgentRoom({ agentId, enabled, on, onReconnected }: AgentRoomOptions): void {
  useLiveSocket('agent-room', {
    room: enabled ? { key: agentId, join: ['join', { agentId }], leave: ['leave', { agentId }] } : null,
    on,
    onConnected(again) {
      if (again) onReconnected();
    },
  });
}
