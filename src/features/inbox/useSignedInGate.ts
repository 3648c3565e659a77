import type { Gate } from '@/core/lists/usePagedList';
import { useAuthIdentity } from '@/core/session/identity';

/** For lists that only a signed-in user has. */
export function useSignedInGate(): Exclude<Gate, 'pause'> {
  const { initialized, isAuthenticated } = useAuthIdentity();
  if (!initialized) return 'wait';
  return isAuthenticated ? 'load' : 'empty';
}
