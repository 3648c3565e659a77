import type { ChatContent } from '../../../src/core/records/chat.ts';
import { STATS_MAX_VALUE, TIERS } from '../../domains/agents/tiers.ts';

/** An open card that offers these tiers, or all. */
export const modelChoice = (
  title: string | null,
  preselectedTier: string,
  tiers?: string[],
): ChatContent => ({
  messageType: 'model_choice_card',
  data: {
    title,
    preselectedTier,
    selectedTier: null,
    statsMaxValue: STATS_MAX_VALUE,
    options: TIERS.filter(({ tier }) => tiers?.includes(tier) ?? true),
  },
});
