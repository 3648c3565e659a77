import type { TokenCache } from '@clerk/expo';
import { resourceCache } from '@clerk/expo/resource-cache';
import { tokenCache } from '@clerk/expo/token-cache';
import { getItemAsync } from 'expo-secure-store';
import { wait } from '@/core/commands/wait';
import { device } from '@/platform/device/device';
import { storage } from '@/platform/storage';
import { authDiagnostics, messageOf } from './authDiagnostics';
import { isNewInstallation } from './authVersion';

/** The SDK's key for the token that identifies this device. */
const DEVICE_TOKEN_KEY = '__clerk_client_jwt';

/** Kept once this installation has saved a token: whoever waits for their first code may close the app meanwhile. */
const OWN_TOKEN_KEY = 'kestova:has-own-token';

const RETRY_DELAYS_MS = [50, 200];

/** Where the SDK stores its tokens: the phone's secure store. Undefined in a browser, which uses cookies. */
export const credentials = tokenCache && withMemory(tokenCache);

/**
 * An iPhone's keychain outlives the app, and a backup takes it to the next phone, where the forced sign-out of a new
 * installation would end the session of both.
 */
const mayBeOfFormerInstallation = async () => device.os === 'ios' && (await isNewInstallation());
const isTokenOfFormerInstallation = async () =>
  (await mayBeOfFormerInstallation()) && !(await storage.getItem(OWN_TOKEN_KEY).catch(() => null));

/** Where the SDK keeps who was signed in, for a start without a connection. */
export const lastResources: typeof resourceCache = () => {
  const cache = resourceCache();
  return { ...cache, get: async (key) => ((await mayBeOfFormerInstallation()) ? null : cache.get(key)) };
};

/**
 * The SDK reads its token before each of its requests, and some phones' keystores fail now and then. The SDK's own cache
 * would delete the token then, and sign the user out. So it is read once, and a failed read is repeated.
 */
function withMemory(cache: TokenCache): TokenCache & Required<Pick<TokenCache, 'clearToken'>> {
  const held = new Map<string, Promise<string | null | undefined>>();

  async function read(key: string) {
    const token = await readStored(key);
    return token && (await isTokenOfFormerInstallation()) ? null : token;
  }

  async function readStored(key: string) {
    for (const delay of RETRY_DELAYS_MS) {
      try {
        return await getItemAsync(key);
      } catch {
        await wait(delay);
      }
    }
    // Deletes a token that can't be read at last. Otherwise nobody could ever sign in again.
    return cache.getToken(key);
  }

  return {
    async getToken(key) {
      const startedAt = Date.now();
      const outcome = () => ({ key, elapsedMs: Date.now() - startedAt });
      const reading = held.get(key) ?? read(key);
      held.set(key, reading);
      try {
        const token = await reading;
        authDiagnostics('tokenCache.getToken', { ...outcome(), present: Boolean(token) });
        return token;
      } catch (error) {
        if (held.get(key) === reading) held.delete(key);
        authDiagnostics('tokenCache.getToken.error', { ...outcome(), message: messageOf(error) });
        throw error;
      }
    },
    async saveToken(key, token) {
      held.set(key, Promise.resolve(token));
      // A failure would pass for one of the request that has brought the token.
      try {
        await cache.saveToken(key, token);
        if (await mayBeOfFormerInstallation()) await storage.setItem(OWN_TOKEN_KEY, 'true');
      } catch (error) {
        authDiagnostics('tokenCache.saveToken.error', { key, message: messageOf(error) });
      }
    },
    clearToken(key) {
      held.delete(key);
      return cache.clearToken?.(key);
    },
  };
}

/** Makes the sign-in service treat this phone as a new device. */
export async function forgetDevice(): Promise<void> {
  await credentials?.clearToken(DEVICE_TOKEN_KEY);
}
