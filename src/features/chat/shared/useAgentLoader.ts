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

/** Loads the agent of a chat for the signed-in user. `fetchAgent` resolves to null if there is none. */
export function useAgentLoader(key: string, fetchAgent: () => Promise<HomeAgent | null>) {
  const { t } = useTranslation('common');
  const { initialized, isAuthenticated } = useAuthIdentity();
  const { result, retry, update } = useLoad({
    key,
    gate: initialized && isAuthenticated ? 'load' : 'wait',
    load: async ({ signal }) => {
      const loaded = await fetchAgent();
      // Before the chat renders, because it reads its layout from these stores.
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
    isGone: result.kind === 'error' && result.error.errorCode === ErrorCode.NOT_FOUND,
    retry,
    updateAgent: (next: HomeAgent) => {
      rememberAgent(next);
      update(() => next);
    },
  };
}
