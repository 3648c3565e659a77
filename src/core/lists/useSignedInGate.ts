import { useAuthIdentity } from '@/core/session/identity';
import type { Gate } from './pagedList';

/** For lists that need a sign-in: they wait until it is known who is signed in, and are empty for a guest. */
export function useSignedInGate(): Exclude<Gate, 'pause'> {
  const { initialized, isAuthenticated } = useAuthIdentity();
  if (!initialized) return 'wait';
  return isAuthenticated ? 'load' : 'empty';
}
