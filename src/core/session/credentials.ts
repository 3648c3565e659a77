import type { TokenCache } from '@clerk/expo';
import { tokenCache } from '@clerk/expo/token-cache';
import { authDiagnostics, messageOf } from './authDiagnostics';

/** The SDK's key for the token that identifies this device. */
const DEVICE_TOKEN_KEY = '__clerk_client_jwt';

/** Where the SDK stores its tokens: the phone's secure store. Undefined in a browser, which uses cookies. */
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

/** Makes the sign-in service treat this phone as a new device. */
export async function forgetDevice(): Promise<void> {
  await tokenCache?.clearToken?.(DEVICE_TOKEN_KEY);
}
