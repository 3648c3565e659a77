import type { useClerk } from '@clerk/expo';

/** The client object of the sign-in SDK. */
export type AuthService = ReturnType<typeof useClerk>;

let running: AuthService | null = null;

/** For code outside React; null until the SDK has loaded. */
export const getAuthService = (): AuthService | null => running;

export function setAuthService(service: AuthService): void {
  running = service;
}
