import { useEffect, useState } from 'react';
import { fetchAgentModel, updateAgentModelTier } from '@/core/api/agents';
import { getData } from '@/core/api/loadState';
import { failureText } from '@/core/api/request/errors';
import { useCommand, useLane } from '@/core/commands/commands';
import { useLoad } from '@/core/lists/useLoad';
import type { Id } from '@/core/records/shared';
import { useTranslation } from '@/i18n/i18n';
import { useOnFocusReturn } from '@/navigation/useOnFocusReturn';

/** The models of the user's agents, and the sheet that changes one of them. */
export function useAgentModels(
  agentIds: readonly Id[],
  isPulled: boolean,
  onError: (message: string) => void,
) {
  const { t } = useTranslation('common');
  // The agent outlasts the closing: the sheet keeps its tiers while it slides away.
  const [sheet, setSheet] = useState<{ agentId: Id; isOpen: boolean } | null>(null);
  const { result, reload, refresh } = useLoad({
    key: 'agent-models',
    choice: agentIds.join(','),
    load: ({ mode }) =>
      Promise.all(agentIds.map(fetchAgentModel)).catch((error: unknown) => {
        // After a change the former tier must not be left standing.
        if (mode === 'refresh') return [];
        throw error;
      }),
  });
  // A card in the chat may have changed a tier meanwhile.
  useOnFocusReturn(() => void reload());
  useEffect(() => {
    if (isPulled) void reload();
  }, [isPulled, reload]);

  const change = useCommand(
    async (tier: string) => {
      if (!sheet) return;
      try {
        await updateAgentModelTier(sheet.agentId, tier);
      } catch (error) {
        onError(failureText(error, t('states.error')));
        return;
      }
      setSheet({ ...sheet, isOpen: false });
      await refresh();
    },
    { key: (tier) => tier, lane: useLane() },
  );
  const [pendingTier = null] = change.running;
  const recordOf = (id: Id | undefined) => getData(result)?.find(({ agentId }) => agentId === id);

  return {
    isLoading: result.kind === 'loading',
    recordOf,
    isSheetOpen: sheet?.isOpen ?? false,
    chosen: recordOf(sheet?.agentId),
    pendingTier,
    open: (agentId: Id) => setSheet({ agentId, isOpen: true }),
    close: () => {
      if (sheet && pendingTier === null) setSheet({ ...sheet, isOpen: false });
    },
    select: (tier: string) => void change(tier),
  };
}
