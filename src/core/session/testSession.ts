import { followSession } from './identity';

/** For tests: reports a session as the auth SDK would; null is nobody. */
export const signInAs = (id: string | null): void =>
  followSession(id ? { session: { id }, user: { id, publicMetadata: {} } } : { session: null });
