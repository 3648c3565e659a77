import { useEffect, useState } from 'react';
import { usePendingActivationInviteStore } from '@/core/stores/newcomer/pendingActivationInviteStore';

/** The invite code as typed. It begins with the code of an invitation; the stored code then follows the typing. */
export function useInviteCodeText(): [text: string, type: (text: string) => void] {
  const { inviteCode, hasHydrated, hydrate, setInviteCode } = usePendingActivationInviteStore();
  const [typed, setTyped] = useState<string | null>(null);

  useEffect(() => {
    if (!hasHydrated) void hydrate();
  }, [hasHydrated, hydrate]);

  const type = (text: string) => {
    setTyped(text);
    void setInviteCode(text);
  };
  return [typed ?? inviteCode ?? '', type];
}
