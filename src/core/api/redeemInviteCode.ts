import { once } from '@/core/commands/commands';
import { currentSessionEpoch } from '@/core/session/identity';
import { usePendingActivationInviteStore } from '@/core/stores/newcomer/pendingActivationInviteStore';
import { fetchActivationTaskResult, submitInviteCode } from './account';
import { writeOnce } from './request/writeOnce';

/**
 * Redeems a friend's code and removes it from the pending store; a rejected code stays there. Concurrent
 * calls with the same code share one request, because the server would reject the second.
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
    // The pending code or the user may have changed during the request.
    const { inviteCode, clearInviteCode } = usePendingActivationInviteStore.getState();
    if (inviteCode === code && epoch === currentSessionEpoch()) await clearInviteCode();
  });
}
