import { useSyncExternalStore } from 'react';
import { authDiagnostics } from './authDiagnostics';
import { resetUserScopedStores } from './resetUserScopedStores';

/** Who is signed in. */
export interface AuthIdentity {
  /** False until the sign-in service has first reported who is signed in, if anybody. */
  initialized: boolean;
  isAuthenticated: boolean;
  /** The user id. */
  identity: string | null;
  /** Who was signed in before, if anybody was since the app started. */
  formerIdentity: string | null;
  sessionId: string | null;
  publicMetadata: Readonly<Record<string, unknown>> | null;
  source: 'clerk' | 'none';
  /** Goes up with every change of user. Use it in the keys of whatever belongs to one user. */
  sessionEpoch: number;
}

/** The part of the SDK's session report that the app uses. */
export interface SessionReport {
  /** Null: signed out. Undefined: the SDK is between two sessions, and the last one still counts. */
  session?: { id: string } | null;
  user?: { id: string; publicMetadata: Readonly<Record<string, unknown>> } | null;
}

type Reported = Omit<AuthIdentity, 'formerIdentity' | 'sessionEpoch'>;

const SIGNED_OUT = 'signed_out';

let current: AuthIdentity = {
  initialized: false,
  isAuthenticated: false,
  identity: null,
  formerIdentity: null,
  sessionId: null,
  publicMetadata: null,
  source: 'none',
  sessionEpoch: 0,
};
const listeners = new Set<() => void>();

export const getAuthIdentity = (): AuthIdentity => current;

export const currentSessionEpoch = (): number => current.sessionEpoch;

/**
 * For work that takes several requests, such as an upload. Call the returned function between them: it throws
 * if the user has changed, because the next request would carry the new user's token.
 */
export function sameUserCheck(): () => void {
  const epoch = currentSessionEpoch();
  return () => {
    if (epoch !== currentSessionEpoch()) throw new Error('The user has signed out.');
  };
}

/** The listener runs after every change, once the last user's stores have been cleared. */
export function subscribeToIdentity(listener: () => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

export const useAuthIdentity = (): AuthIdentity =>
  useSyncExternalStore(subscribeToIdentity, getAuthIdentity, getAuthIdentity);

/** Takes over what the sign-in service reports. */
export function followSession({ session, user }: SessionReport): void {
  if (session === undefined) return;
  const reported: Reported = {
    initialized: true,
    isAuthenticated: session !== null,
    identity: (session && user?.id) ?? null,
    sessionId: session?.id ?? null,
    publicMetadata: (session && user?.publicMetadata) ?? null,
    source: session ? 'clerk' : 'none',
  };
  if (isSame(reported, current)) return;

  const from = identityKey(current);
  const to = identityKey(reported);
  const { source, identity } = reported;
  const isFirst = !current.initialized;
  const isOther = !isFirst && from !== to;
  // Change the identity, clear the stores, then notify: no listener finds the last user's data.
  current = {
    ...reported,
    formerIdentity: (isOther && current.identity) || current.formerIdentity,
    sessionEpoch: current.sessionEpoch + (isOther ? 1 : 0),
  };
  if (isFirst) authDiagnostics('identity.init', { source, identity });
  if (isOther) {
    authDiagnostics('identity.changed', { from, to, source, identity });
    resetUserScopedStores({
      clearPendingInvite: shouldClearPendingActivationInviteForIdentityChange(from, to),
    });
  }
  for (const listener of [...listeners]) listener();
}

/** An invite code that arrived while signed out is kept for whoever signs in. */
export const shouldClearPendingActivationInviteForIdentityChange = (from: string, to: string): boolean =>
  !(from === SIGNED_OUT && to !== SIGNED_OUT);

const identityKey = ({ source, identity }: Pick<AuthIdentity, 'source' | 'identity'>): string =>
  source === 'none' ? SIGNED_OUT : `${source}:${identity ?? '__unknown__'}`;

const isSame = (reported: Reported, held: AuthIdentity): boolean =>
  reported.initialized === held.initialized &&
  reported.source === held.source &&
  reported.identity === held.identity &&
  reported.sessionId === held.sessionId &&
  reported.publicMetadata === held.publicMetadata;
