/*
 * Loads the agent that Home opens with and returns the loader's state together with what the
 * route's link asks.
 */
import { fetchHomeEntryAgent } from '@/core/api/home';
import { useAgentLoader } from '@/features/chat/shared/useAgentLoader';
import { usePopupOrchestrator } from '@/navigation/popupDecision';
import { useRouteParams } from '@/navigation/routeParams';
import { needsGate, readHomeLink } from './homeRules';

export function useHomeScreenViewModel() {
  const entry = useAgentLoader('home', fetchHomeEntryAgent);
  const { agent } = entry;
  // Until an agent is loaded, isOwner reads as undefined and popups stay off.
  usePopupOrchestrator({
    trigger: 'chat',
    hasOwnAgent: true,
    enabled: agent?.isOwner === true && !needsGate(agent),
  });
  return { ...entry, link: readHomeLink(useRouteParams()) };
}
