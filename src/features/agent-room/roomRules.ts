import { localDayOf } from '@/core/format/localDay';
import { isLikelyEmojiToken, isMeaningfulText } from '@/core/format/text';
import type { AgentRoomInfo } from '@/core/records/rooms';

export const isAgentId = (id: string): boolean => /^\d+$/.test(id);

/** The local day on which the agent went to rest or was terminated. */
export const dormantDayOf = ({ agent, dormantAt, terminatedAt }: AgentRoomInfo): string | null =>
  localDayOf(agent.status === 'low_power' && dormantAt ? dormantAt : terminatedAt);

/** Trimmed; null where an agent had nothing to say. */
export const meaningful = (text: unknown): string | null => (isMeaningfulText(text) ? text.trim() : null);

/** "999", "1.2k", "3M": the same in every language. */
export function formatCompactCount(value: number | string | null | undefined): string {
  const count = Number(value ?? 0);
  if (!Number.isFinite(count) || count <= 0) return '0';
  const inUnitsOf = (unit: number) => Math.round((count * 10) / unit) / 10;
  if (count >= 1_000_000) return `${inUnitsOf(1_000_000)}M`;
  return count >= 1000 ? `${inUnitsOf(1000)}k` : String(Math.floor(count));
}

export interface ParsedStatus {
  emoji: string | null;
  label: string | null;
}

export function parseStatusText(text: unknown): ParsedStatus {
  const raw = meaningful(text);
  const [first, ...words] = raw?.split(/\s+/) ?? [];
  if (!first || !isLikelyEmojiToken(first)) return { emoji: null, label: raw };
  return { emoji: first, label: words.join(' ') || null };
}

/** "🌙 Asleep". An emoji at the start of the text goes before the separate one. */
export function statusLineOf({
  statusText,
  statusEmoji,
}: {
  statusText?: string | null;
  statusEmoji?: string | null;
}): string {
  const { emoji, label } = parseStatusText(statusText);
  return [emoji ?? (isLikelyEmojiToken(statusEmoji) ? statusEmoji?.trim() : null), label]
    .filter(Boolean)
    .join(' ');
}

/** Picks one of `count` things by an id alone, so that the choice stays from one load to the next. */
export const indexForId = (id: string, count: number): number =>
  [...id].reduce((hash, character) => (hash * 31 + character.charCodeAt(0)) % 997, 0) % count;
