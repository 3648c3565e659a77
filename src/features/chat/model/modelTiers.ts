import { clamp } from '@/core/format/numbers';
import { isRecord } from '@/core/format/untyped';
import type { AgentModelChoiceData } from '@/core/records/chat';
import type { AgentModel } from '@/core/records/home';
import { inkBlackAlpha } from '@/ui/tokens';

/** Absent: the tier has no cost to show. Null: its cost is unknown. */
export type CostMultiplier = number | null | undefined;
export type ModelChoiceOption = AgentModelChoiceData['options'][number];

/** The answer of a card on which the user let the agent decide. */
export const MODEL_CHOICE_SKIP_MARKER = 'balanced_by_skip';

const HIGH_BURN_FROM = 15;
const COMPACT_FROM_OPTIONS = 5;
const DEFAULT_ACCENT = '#5F5E5A';

const isKnownCost = (cost: CostMultiplier): cost is number =>
  typeof cost === 'number' && Number.isFinite(cost) && cost > 0;

export const formatCostMultiplier = (cost: CostMultiplier): string =>
  isKnownCost(cost) ? String(Number(cost.toFixed(2))) : '?';

export const isHighBurn = (cost: CostMultiplier): boolean => !isKnownCost(cost) || cost >= HIGH_BURN_FROM;

export const shouldShowCostPill = (cost: CostMultiplier): boolean => cost !== undefined;

export function statSegments(value: number, maxValue: number): { count: number; filled: number } {
  const count = Math.max(1, Math.round(maxValue));
  return { count, filled: clamp(Math.round(value), 0, count) };
}

export const resolveCurrentTierLabel = (record: AgentModel, fallback: string): string =>
  record.modelDisplayName ?? fallback;

export const isAgentModelChoiceData = (value: unknown): value is AgentModelChoiceData =>
  isRecord(value) && Array.isArray(value.options) && typeof value.statsMaxValue === 'number';

export const isCompactChoice = ({ options }: AgentModelChoiceData): boolean =>
  options.length >= COMPACT_FROM_OPTIONS;

/** Until the user picks, the card highlights its suggestions. They never count as a pick. */
export function isHighlighted(data: AgentModelChoiceData, option: ModelChoiceOption, picked: string | null) {
  if (picked !== null) return option.tier === picked;
  return option.tier === data.preselectedTier || (isCompactChoice(data) && option.isDefault);
}

/** The colour of an option's bars and marks, and the tint of its highlight. */
export function accentOf(accentColor: string | null): { color: string; tint: string } {
  const given = accentColor?.trim() || DEFAULT_ACCENT;
  const digits = /^#?([\da-f]{6})$/i.exec(given)?.[1];
  return digits ? { color: `#${digits}`, tint: `#${digits}1A` } : { color: given, tint: inkBlackAlpha(0.06) };
}
