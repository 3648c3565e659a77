import { getData } from '@/core/api/loadState';
import { ErrorCode, type ApiException } from '@/core/api/request/errors';
import { useLoad } from '@/core/lists/useLoad';
import type { HomeAgent } from '@/core/records/home';
import { useAuthIdentity } from '@/core/session/identity';
import { useTranslation } from '@/i18n/i18n';
import { rememberAgent } from './rememberAgent';

const failureKeyOf = ({ errorCode }: ApiException) =>
  errorCode === ErrorCode.UNAUTHORIZED || errorCode === ErrorCode.FORBIDDEN
    ? 'home.loadAuthError'
    : 'home.loadFailed';

/** Holds the agent of a chat for the signed-in user. `fetchAgent` gives null where there is none. */
export function useAgentLoader(key: string, fetchAgent: () => Promise<HomeAgent | null>) {
  const { t } = useTranslation('common');
  const { initialized, isAuthenticated } = useAuthIdentity();
  const { result, retry, update } = useLoad({
    key,
    gate: initialized && isAuthenticated ? 'load' : 'wait',
    load: async ({ signal }) => {
      const loaded = await fetchAgent();
      // Before it shows: the chat reads its layout from the stores.
      if (loaded && !signal.aborted) rememberAgent(loaded);
      return loaded;
    },
  });
  const agent = getData(result);

  return {
    agent,
    authInitialized: initialized,
    isAuthenticated,
    loading: !initialized || (isAuthenticated && result.kind === 'loading'),
    error: result.kind === 'error' ? t(failureKeyOf(result.error)) : null,
    retry,
    updateAgent: (next: HomeAgent) => {
      rememberAgent(next);
      update(() => next);
    },
  };
}
