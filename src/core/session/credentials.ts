import type { TokenCache } from '@clerk/expo';
import { tokenCache } from '@clerk/expo/token-cache';
import { authDiagnostics, messageOf } from './authDiagnostics';

/** Under this key the service keeps what it knows this phone by. */
const DEVICE_TOKEN_KEY = '__clerk_client_jwt';

/** Where the service keeps its credentials: the phone's secure store. A browser has cookies instead. */
export const credentials = tokenCache && withDiagnostics(tokenCache);

function withDiagnostics(cache: TokenCache): TokenCache {
  return {
    ...cache,
    async getToken(key) {
      const startedAt = Date.now();
      const outcome = () => ({ key, elapsedMs: Date.now() - startedAt });
      try {
        const token = await cache.getToken(key);
        authDiagnostics('tokenCache.getToken', { ...outcome(), present: Boolean(token) });
        return token;
      } catch (error) {
        authDiagnostics('tokenCache.getToken.error', { ...outcome(), message: messageOf(error) });
        throw error;
      }
    },
  };
}

/** The service will take the phone for a new one. */
export async function forgetDevice(): Promise<void> {
  await tokenCache?.clearToken?.(DEVICE_TOKEN_KEY);
}
