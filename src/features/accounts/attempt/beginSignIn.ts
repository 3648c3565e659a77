import { getAuthService } from '@/core/session/authService';
import { summarizeAuthError } from './authError';

/** A sign-in whose last answer was lost has left a session that the app doesn't know. It ends, or it would bar the way. */
export async function beginSignIn<T>(begin: () => Promise<T>): Promise<T> {
  try {
    return await begin();
  } catch (error) {
    if (summarizeAuthError(error).clerkCode !== 'session_exists') throw error;
    await getAuthService()?.client?.removeSessions();
    return begin();
  }
}
