import { useAuthIdentity } from '@/core/session/identity';
import type { Gate } from './pagedList';

/** For lists that only a signed-in user has: they wait until that is known, and are empty for a guest. */
export function useSignedInGate(): Exclude<Gate, 'pause'> {
  const { initialized, isAuthenticated } = useAuthIdentity();
  if (!initialized) return 'wait';
  return isAuthenticated ? 'load' : 'empty';
}
