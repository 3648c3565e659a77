import type { useClerk } from '@clerk/expo';

/** The sign-in service as its provider runs it. */
export type AuthService = ReturnType<typeof useClerk>;

let running: AuthService | null = null;

/** For code outside React; null until the provider has loaded the service. */
export const getAuthService = (): AuthService | null => running;

export function setAuthService(service: AuthService): void {
  running = service;
}
