/*
 * Checks which invite codes the store takes, and that a code set during hydration outlasts the
 * stored one. `clearAll` precedes each stored text, because `hydrate` reads nothing once
 * `hasHydrated` is true.
 */
import { wait } from '@/core/commands/wait';
import { storage } from '@/platform/storage';
import { usePendingActivationInviteStore } from './pendingActivationInviteStore';

const KEY = 'kestova.activation.pendingInviteCode.v1';
const store = () => usePendingActivationInviteStore.getState();

it.each([
  [' Ab12 ', 'Ab12'],
  ['ab-12', null],
  ['abc', null],
  ['a'.repeat(20), 'a'.repeat(20)],
  ['a'.repeat(21), null],
])('takes %j for %j, whether typed or stored', async (text, code) => {
  // Puts a valid code in place first, so that an invalid one must be seen to remove it.
  await store().setInviteCode('former');
  await store().setInviteCode(text);
  expect(store().inviteCode).toBe(code);
  expect(await storage.getItem(KEY)).toBe(code);

  await store().clearAll();
  await storage.setItem(KEY, text);
  await store().hydrate();
  expect(store()).toMatchObject({ inviteCode: code, hasHydrated: true });
  await wait();
  // An accepted text stays as it was stored, spaces included; a refused one is removed.
  expect(await storage.getItem(KEY)).toBe(code && text);
});

it('keeps the code of the link that started the app', async () => {
  await store().clearAll();
  await storage.setItem(KEY, 'older1');
  const hydration = store().hydrate();
  void store().setInviteCode('fresh1');
  await hydration;
  expect(store().inviteCode).toBe('fresh1');
});
