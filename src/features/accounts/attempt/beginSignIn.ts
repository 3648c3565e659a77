import { getAuthService } from '@/core/session/authService';
import { summarizeAuthError } from './authError';

/**
 * A sign-in whose last answer was lost has left a session that the app doesn't know. It ends, or it would bar the way.
 * If the answer was only late, the user is in by now, and stays.
 */
export async function beginSignIn<T>(begin: () => Promise<T>): Promise<T> {
  try {
    return await begin();
  } catch (error) {
    const service = getAuthService();
    if (summarizeAuthError(error).clerkCode !== 'session_exists' || service?.session) throw error;
    await service?.client?.removeSessions();
    return begin();
  }
}
