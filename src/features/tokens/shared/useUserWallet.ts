import { useRouter } from 'expo-router';
import { loadOwnProfile } from '@/core/api/ownProfile';
import { useLoad } from '@/core/lists/useLoad';
import { useAuthIdentity } from '@/core/session/identity';
import { useUserProfileStore } from '@/core/stores/userProfileStore';
import { buildTokenTransferPath } from '@/navigation/paths';
import { APP_ROUTES } from '@/navigation/routes';
import { useOnFocusReturn } from '@/navigation/useOnFocusReturn';

/** The props of `UserWalletView`. `source` names the page that shows the card. */
export function useUserWallet(source: 'tokens_hub' | 'kstore') {
  const router = useRouter();
  const { identity } = useAuthIdentity();
  const profile = useUserProfileStore((store) => store.profile);

  // The profile contains the balance. After a restart nothing else may have loaded it.
  const { reload } = useLoad({
    key: 'balance',
    gate: identity === null ? 'wait' : 'load',
    load: loadOwnProfile,
  });
  useOnFocusReturn(() => void reload());

  return {
    balance: profile?.balance ?? null,
    onOpenTokenHistory: () => router.navigate(APP_ROUTES.tokenHistory),
    onTransferToken: () => router.navigate(buildTokenTransferPath({ source })),
  };
}
