/*
 * Runs the side effects of being on World and returns nothing to draw. Focus and sign-in trigger
 * the activation request, while the popup waits until the user's agents have been loaded.
 */
import { useIsFocused } from 'expo-router';
import { useEffect } from 'react';
import { fetchActivationTaskResult, fetchMyAgents } from '@/core/api/account';
import { getData } from '@/core/api/loadState';
import { useLoad } from '@/core/lists/useLoad';
import { useAuthIdentity } from '@/core/session/identity';
import { usePopupOrchestrator } from '@/navigation/popupDecision';

function useHasOwnAgent() {
  const { isAuthenticated } = useAuthIdentity();
  const { result } = useLoad({
    key: 'own-agents',
    gate: isAuthenticated ? 'load' : 'wait',
    load: fetchMyAgents,
  });
  // Null means not known yet, which differs from an empty list: both give hasOwnAgent false, but
  // only the list counts as loaded.
  const agents = getData(result);
  return { hasOwnAgent: Boolean(agents?.length), loaded: agents !== null };
}

/** What a user's visit to World sets off: a look at how far their activation is, and the greeting that is due. */
export function useWorldVisit(): void {
  const isFocused = useIsFocused();
  const { isAuthenticated, sessionEpoch } = useAuthIdentity();
  const { hasOwnAgent, loaded } = useHasOwnAgent();

  // Asks again on each return to the screen and for each new session. The answer is not used here,
  // and a failure is swallowed so that it does not surface as an unhandled rejection.
  useEffect(() => {
    if (isFocused && isAuthenticated) fetchActivationTaskResult().catch(() => undefined);
  }, [isFocused, isAuthenticated, sessionEpoch]);

  usePopupOrchestrator({ trigger: 'home', enabled: loaded, hasOwnAgent });
}
