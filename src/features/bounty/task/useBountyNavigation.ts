import { useRouter } from 'expo-router';
import type { BountyTask } from '@/core/records/bounty';
import {
  buildBountyCreatePath,
  buildBountyMinePath,
  buildBountyOrderPath,
  buildBountyTaskPath,
} from '@/navigation/paths';
import { useRoutePath } from '@/navigation/routeParams';
import { APP_ROUTES } from '@/navigation/routes';
import { useRequireLogin } from '@/navigation/signIn/gates';

/**
 * The ways into the marketplace's pages, each with the page that opens it as `from`. They navigate and don't push,
 * so that a second press finds the page open: a second editor would create a second draft.
 */
export function useBountyNavigation() {
  const router = useRouter();
  const from = useRoutePath();
  const { requireLogin } = useRequireLogin();
  return {
    openTask: ({ id }: BountyTask) => router.navigate(buildBountyTaskPath(id, { from })),
    openDraft: ({ id }: BountyTask) => router.navigate(buildBountyCreatePath({ taskId: id, from })),
    openOrder: (orderId: string) => router.navigate(buildBountyOrderPath(orderId, { from })),
    openMine: () => router.navigate(buildBountyMinePath({ from })),
    openCreate: () => {
      if (requireLogin({ redirectTo: APP_ROUTES.bountyCreate }))
        router.navigate(buildBountyCreatePath({ from }));
    },
  };
}
