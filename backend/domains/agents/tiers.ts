import type { AgentModelChoiceData } from '../../../src/core/records/chat.ts';

export const STATS_MAX_VALUE = 5;

const stats = (wit: number, memory: number, pace: number) => [
  { label: 'Wit', value: wit },
  { label: 'Memory', value: memory },
  { label: 'Pace', value: pace },
];

/** The models that an agent can think with. One has no cost to show, and the cost of one is not known yet. */
// prettier-ignore
export const TIERS: AgentModelChoiceData['options'] = [
  { tier: 'light', displayName: 'Featherweight', modelName: 'Wren 1', isDefault: false, accentColor: '#5BA86C', stats: stats(2, 1, 5) },
  { tier: 'balanced', displayName: 'Balanced', isDefault: true, costMultiplier: 1, accentColor: null, stats: stats(3, 3, 4) },
  { tier: 'thoughtful', displayName: 'Thoughtful', modelName: 'Heron 2', isDefault: false, costMultiplier: 2.5, accentColor: '#4F7FC0', stats: stats(4, 4, 3) },
  { tier: 'deep', displayName: 'Deep thinker', modelName: 'Owl 3', isDefault: false, costMultiplier: 18, accentColor: '#B0812F', stats: stats(5, 5, 1) },
  { tier: 'wild', displayName: 'Wild card', modelName: 'Magpie preview', isDefault: false, costMultiplier: null, accentColor: '#9668B8', stats: stats(5, 2, 3) },
];
