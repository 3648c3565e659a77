import type { LoadState } from '@/core/api/loadState';
import { useLoad } from '@/core/lists/useLoad';
import { useAuthIdentity } from '@/core/session/identity';
import { useOnFocusReturn } from '@/navigation/useOnFocusReturn';

/**
 * Keeps one of the signed-in user's stores fresh while a screen shows it: `fill` runs when the screen opens, for
 * every new user, and silently when the screen comes back. What shows is always `stored` and never an answer,
 * which a save or a claim may have overtaken.
 */
export function useStoredLoad<T>(stored: T | null, fill: () => Promise<unknown>) {
  const { isAuthenticated } = useAuthIdentity();
  const { result, retry, refresh, reload } = useLoad({
    key: 'store',
    gate: isAuthenticated ? 'load' : 'wait',
    load: () => fill(),
  });
  useOnFocusReturn(() => {
    if (stored !== null) void reload();
  });

  const withoutData: LoadState<T> = result.kind === 'error' ? result : { kind: 'loading' };
  const shown: LoadState<T> = stored === null ? withoutData : { kind: 'success', data: stored };
  return { result: shown, retry, refresh, reload };
}
