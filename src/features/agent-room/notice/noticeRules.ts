import { DAY_MS, parseServerTimestampMs } from '@/core/format/time';
import type { AgentRoomInfo } from '@/core/records/rooms';
import { indexForId } from '../roomRules';

const LINES = ['0', '1', '2', '3', '4', '5', '6', '7', '8', '9'] as const;

export const lineForAgent = (agentId: string) => LINES[indexForId(agentId, LINES.length)] ?? '0';

export const restTimeOf = ({ dormantAt, terminatedAt }: Pick<AgentRoomInfo, 'dormantAt' | 'terminatedAt'>) =>
  dormantAt || terminatedAt || null;

/** On which day of its life the agent went to rest, counted in whole periods of 24 hours. */
export function dayNumberOf(restTime: string, activatedAt: string | null | undefined): number | null {
  const [rest, activation] = [parseServerTimestampMs(restTime), parseServerTimestampMs(activatedAt)];
  if (rest === null || activation === null || rest < activation) return null;
  return Math.floor((rest - activation) / DAY_MS) + 1;
}
