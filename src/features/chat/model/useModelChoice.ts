/*
 * Runs the life of one model question: pick, send, answered. The state is looked up by message id.
 * `skip` and `confirm` both go through `send`, which marks the answer as in flight, waits for the
 * server and then records it or opens the card again.
 */
import { updateAgentModelTier } from '@/core/api/agents';
import { useCommand } from '@/core/commands/commands';
import type { AgentModelChoiceData } from '@/core/records/chat';
import type { Id } from '@/core/records/shared';
import { createKeptState } from '@/core/session/keptState';
import { useTranslation } from '@/i18n/i18n';
import { useFollowThrough } from '@/navigation/useFollowThrough';
import { showAlert } from '@/platform/screens/alert';
import { MODEL_CHOICE_SKIP_MARKER } from './modelTiers';

interface ChoiceState {
  picked: string | null;
  /** The tier, or the skip marker, that is being sent. */
  inFlight: string | null;
  /** What the server has accepted. */
  answered: string | null;
}

const useChoiceState = createKeptState<ChoiceState>({ picked: null, inFlight: null, answered: null });

export function useModelChoice(messageId: Id, data: AgentModelChoiceData, agentId: Id | undefined) {
  const { t } = useTranslation('chat');
  const { followThrough, isLeft } = useFollowThrough();
  const [{ picked, inFlight, answered }, change] = useChoiceState(messageId);

  const send = useCommand(
    async (tier: string | null) => {
      if (!agentId) return;
      // The server gets null for a skip, but the state needs the marker, since null there means
      // that nothing is being sent.
      const answer = tier ?? MODEL_CHOICE_SKIP_MARKER;
      change({ inFlight: answer });
      try {
        await followThrough(updateAgentModelTier(agentId, tier), t('chat.modelChoice.updateFailed'));
        change({ inFlight: null, answered: answer });
      } catch {
        // `picked` isn't touched, so the user can confirm the same tier again.
        change({ inFlight: null });
        if (!isLeft()) showAlert(t('chat.modelChoice.updateFailed'));
      }
    },
    { key: () => messageId },
  );

  return {
    picked,
    inFlight,
    /** Null while the card is open. */
    answer: answered ?? data.selectedTier ?? null,
    isDisabled: !agentId || inFlight !== null,
    // A second press on the picked tier clears the pick.
    pick: (tier: string) => change({ picked: tier === picked ? null : tier }),
    skip: () => void send(null),
    // Without this check, confirming with no pick would send null, which means a skip.
    confirm: () => {
      if (picked !== null) void send(picked);
    },
  };
}

export type ModelChoice = ReturnType<typeof useModelChoice>;
