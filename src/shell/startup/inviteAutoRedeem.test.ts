/*
 * Checks the decision by table: a row changes some fields of a situation that leads to `submit`
 * and names the expected kind of action.
 */
import { resolveAutoRedeemAction, type AutoRedeemSituation } from './inviteAutoRedeem';

const ready: AutoRedeemSituation = {
  authInitialized: true,
  isAuthenticated: true,
  pendingHydrated: true,
  pendingCode: 'WELCOME1',
  inviteGranted: false,
  attemptedCode: 'OLDER123',
};

// Rows with two changes pin the order of the rules: a granted invite clears even a code already
// tried, but not while nobody is signed in.
it.each<[string, Partial<AutoRedeemSituation>, string]>([
  ['a code and a user for it', {}, 'submit'],
  ['nobody known yet', { authInitialized: false }, 'idle'],
  ['nobody signed in', { isAuthenticated: false, inviteGranted: true }, 'idle'],
  ['a code that is still being read', { pendingHydrated: false }, 'idle'],
  ['no code', { pendingCode: null, inviteGranted: true }, 'idle'],
  ['a user who needs no invite', { inviteGranted: true, attemptedCode: 'WELCOME1' }, 'clear'],
  ['a code that was tried', { attemptedCode: 'WELCOME1' }, 'idle'],
])('%s', (_, change, kind) => {
  expect(resolveAutoRedeemAction({ ...ready, ...change }).kind).toBe(kind);
});
