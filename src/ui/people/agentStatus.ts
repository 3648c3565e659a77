import type { AgentStatus } from '@/core/records/shared';
import type { TextKey } from '@/i18n/keys';
import { Colors } from '../tokens';

export interface AgentStatusDisplay {
  /** Of the status dot. The rings around a picture have their colours in `ui/icons/avatarRings.tsx`. */
  color: string;
  /** Shown when the agent has no status text of its own. */
  fallbackLabelKey: TextKey<'agent'>;
  showLastActive: boolean;
}

const DISPLAYS: Readonly<Record<AgentStatus, AgentStatusDisplay>> = {
  normal: { color: Colors.statusActive, fallbackLabelKey: 'status.online', showLastActive: true },
  low_power: { color: Colors.statusLowPower, fallbackLabelKey: 'status.lowPower', showLastActive: true },
  terminated: { color: Colors.statusLowPower, fallbackLabelKey: 'status.unavailable', showLastActive: false },
};

export const normalizeAgentStatus = (status: unknown): AgentStatus =>
  status === 'low_power' || status === 'terminated' ? status : 'normal';

export const getAgentStatusDisplay = (status: unknown): AgentStatusDisplay =>
  DISPLAYS[normalizeAgentStatus(status)];

export const isAgentDeceased = (status: unknown): boolean => normalizeAgentStatus(status) === 'terminated';

/** Replaces a deceased agent's own emoji. */
export const DECEASED_STATUS_EMOJI = '⏸';

const DECEASED_LABELS = ['Unavailable'] as const;

/** The label of a deceased agent: always the same one for the same agent. */
export function deceasedStatusLabel(agentId: string | undefined): string {
  let hash = 0;
  for (let unit = 0; unit < (agentId?.length ?? 0); unit += 1) {
    hash = (Math.imul(hash, 31) + (agentId?.charCodeAt(unit) ?? 0)) | 0;
  }
  return DECEASED_LABELS[Math.abs(hash) % DECEASED_LABELS.length] ?? DECEASED_LABELS[0];
}
