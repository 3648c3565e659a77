import { useIsFocused, useRouter } from 'expo-router';
import { useEffect } from 'react';
import { isOwnProfileBehind, loadOwnProfile } from '@/core/api/ownProfile';
import { useAuthIdentity } from '@/core/session/identity';
import { useUserProfileStore } from '@/core/stores/userProfileStore';
import { buildTokenTransferPath } from '@/navigation/paths';
import { APP_ROUTES } from '@/navigation/routes';

/** The props of `UserWalletView`. `source` names the page that shows the card. */
export function useUserWallet(source: 'tokens_hub' | 'kstore') {
  const router = useRouter();
  const { identity } = useAuthIdentity();
  const profile = useUserProfileStore((store) => store.profile);

  // After a restart nothing else may have loaded the profile, which contains the balance. A failed load is
  // retried when the page is focused again.
  const isFocused = useIsFocused();
  const lacksProfile = profile === null;
  useEffect(() => {
    if (identity === null || !isFocused || !(lacksProfile || isOwnProfileBehind())) return;
    loadOwnProfile().catch((error: unknown) => console.warn('[tokens] failed to load the balance', error));
  }, [identity, isFocused, lacksProfile]);

  return {
    balance: profile?.balance ?? null,
    onOpenTokenHistory: () => router.navigate(APP_ROUTES.tokenHistory),
    onTransferToken: () => router.navigate(buildTokenTransferPath({ source })),
  };
}
