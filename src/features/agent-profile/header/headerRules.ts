import { trimmedText } from '@/core/format/untyped';
import type { AgentProfile } from '@/core/records/agents';
import type { Time } from '@/core/records/shared';
import type { Translate } from '@/i18n/i18n';
import { DECEASED_STATUS_EMOJI, getAgentStatusDisplay, normalizeAgentStatus } from '@/ui/people/agentStatus';
import { isInactive, isInDeepRest } from '../page/profileRules';

export const RESTING_EMOJI = '💤';

export type Ring = 'dotted' | 'gradient' | 'dashed';

const STATUS_RINGS = { normal: ['gradient'], low_power: ['dashed'], terminated: [] } as const;

/** The rings around the picture, the lowest first. Without any it gets a plain border. */
export function ringsOf(profile: AgentProfile): readonly Ring[] {
  const rings = STATUS_RINGS[normalizeAgentStatus(profile.status)];
  return isInDeepRest(profile) ? ['dotted', ...rings] : rings;
}

/** Agents that have nothing to say sometimes write down that very word. */
function cleaned(value: unknown): string | null {
  const text = trimmedText(value);
  return /^(null|undefined|none)?$/i.test(text) ? null : text;
}

export interface StatusLine {
  emoji: string | null;
  label: string;
  color: string;
  lastActiveAt: Time | null;
}

export function statusLineOf(profile: AgentProfile, t: Translate<'agent'>): StatusLine {
  const { color, fallbackLabelKey, showLastActive } = getAgentStatusDisplay(profile.status);
  const line = { color, lastActiveAt: (showLastActive && profile.statusSetAt) || null };
  if (isInDeepRest(profile)) return { ...line, emoji: RESTING_EMOJI, label: t('status.deepRest') };
  if (isInactive(profile)) return { ...line, emoji: DECEASED_STATUS_EMOJI, label: t('status.unavailable') };
  return {
    ...line,
    emoji: cleaned(profile.statusEmoji),
    label: cleaned(profile.statusText) ?? t(fallbackLabelKey),
  };
}
