import type { Gate } from '@/core/lists/usePagedList';
import { useAuthIdentity } from '@/core/session/identity';

export const PAGE_SIZE = 20;

/** The marketplace's lists wait until it is known who is signed in, and are empty for a guest. */
export function useSignedInGate(): Gate {
  const { initialized, isAuthenticated } = useAuthIdentity();
  if (!initialized) return 'wait';
  return isAuthenticated ? 'load' : 'empty';
}
