import { useEffect, useLayoutEffect, useState } from 'react';
import { useStore } from 'zustand';
import { markPassedVerdictCardClicked } from '@/core/api/home';
import { reloadOwnProfile } from '@/core/api/ownProfile';
import { failureText } from '@/core/api/request/errors';
import { useCommand } from '@/core/commands/commands';
import type { HomeAgent } from '@/core/records/home';
import { useOracleGateStore } from '@/core/stores/newcomer/oracleGateStore';
import { useConversation } from '@/features/chat/shared/useConversation';
import { GateVisit, LOAD_FAILED } from './gateVisit';
import { getOracleVerdictData } from './verdictRules';

export type OracleJoinResult =
  | { status: 'joined'; homeAgent: HomeAgent }
  | { status: 'failed'; message: string | null }
  | { status: 'missingHomeAgent' };

async function join(visit: GateVisit): Promise<OracleJoinResult> {
  const granted = await visit.findGrantedAgent();
  if (!granted) return { status: 'missingHomeAgent' };
  try {
    const homeAgent = await markPassedVerdictCardClicked(granted.id);
    if (!homeAgent) return { status: 'failed', message: null };
    // The key came with tokens and an agent, of which the profile knows nothing yet.
    void reloadOwnProfile();
    return { status: 'joined', homeAgent };
  } catch (error) {
    return { status: 'failed', message: failureText(error, '') || null };
  }
}

/** The conversation at the gate. It belongs to one agent, so its screen is keyed by the agent's id. */
export function useOracleGateViewModel({ id, name }: Pick<HomeAgent, 'id' | 'name'>) {
  const [visit] = useState(() => new GateVisit());
  const { latestChallengeResult, isAwaitingOracleReply } = useStore(visit.store);
  const { introCanStart, introFinished, setIntroCanStart, finishIntro } = useOracleGateStore();
  const conversation = useConversation({
    agentId: id,
    agentName: name,
    loadPage: visit.loadPage,
    onLoadFailure: visit.onLoadFailure,
    channel: { post: visit.post, onFailure: visit.onSendFailure },
  });
  useLayoutEffect(() => visit.use(conversation));
  useEffect(() => visit.open(), [visit]);

  const joinPassedHomeAgent = useCommand(() => join(visit));
  const { viewModel } = conversation;
  // Stays true while a failed first page is tried again, or the screen would go blank under the user's hands.
  const [hasResolved, setHasResolved] = useState(false);
  if (viewModel.hasInitialFetchResolved && !hasResolved) setHasResolved(true);
  const hasWritten = viewModel.messages.some(({ direction }) => direction === 'to_agent');

  return {
    ...viewModel,
    // The banner says why.
    loadError: viewModel.loadError && LOAD_FAILED,
    shouldShowIntro: hasResolved ? !hasWritten && !introFinished : null,
    introCanStart,
    setIntroCanStart,
    completeIntro: finishIntro,
    latestVerdictData: getOracleVerdictData(latestChallengeResult),
    isAwaitingOracleReply,
    pickAndSendMaterial: conversation.pickAndSendMaterial,
    joiningPassedHomeAgent: joinPassedHomeAgent.running.size > 0,
    joinPassedHomeAgent,
  };
}

export type OracleGateViewModel = ReturnType<typeof useOracleGateViewModel>;
