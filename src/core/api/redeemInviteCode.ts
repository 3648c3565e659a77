import { once } from '@/core/commands/commands';
import { currentSessionEpoch } from '@/core/session/identity';
import { usePendingActivationInviteStore } from '@/core/stores/newcomer/pendingActivationInviteStore';
import { fetchActivationTaskResult, submitInviteCode } from './account';
import { writeOnce } from './request/writeOnce';

/**
 * Redeems a friend's code and takes it out of the pending store; a refused one stays there. Whoever submits the
 * same code meanwhile shares the request: the server would refuse a second one, although the first was accepted.
 */
export function redeemInviteCode(typed: string): Promise<void> {
  const code = typed.trim();
  const epoch = currentSessionEpoch();
  return once(`inviteCode:${epoch}:${code}`, async () => {
    await writeOnce({
      key: ['inviteCode', code],
      async send() {
        if (!(await submitInviteCode(code))) throw new TypeError('The answer holds no activation state.');
        return true;
      },
      find: async () => (await fetchActivationTaskResult()).inviteGranted || undefined,
    });
    // Another code or another user may have come meanwhile.
    const { inviteCode, clearInviteCode } = usePendingActivationInviteStore.getState();
    if (inviteCode === code && epoch === currentSessionEpoch()) await clearInviteCode();
  });
}
