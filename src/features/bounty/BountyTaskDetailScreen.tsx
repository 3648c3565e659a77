/*
 * Shows one bounty or service, named by the route, above a bar of actions. The outer component
 * settles who is looking and gives the page its identity; the inner one loads the task through a
 * view model, whose result picks between the not-found view, the load states and the task itself.
 * Orders and claims start in the action bar and run in the view model, which hands over to a chat
 * through the callback it was given. A service also mounts a sheet that confirms its order.
 */
import { useIsFocused, useRouter } from 'expo-router';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { getData, type Success } from '@/core/api/loadState';
import type { BountyActor, BountyTask } from '@/core/records/bounty';
import { useAuthIdentity } from '@/core/session/identity';
import { useTranslation } from '@/i18n/i18n';
import { goBackOrReplace } from '@/navigation/links/openDeeplink';
import { buildAgentAppAgentProfilePath, buildAgentChatPath } from '@/navigation/paths';
import { useRouteParams } from '@/navigation/routeParams';
import { APP_ROUTES } from '@/navigation/routes';
import { useOnFocusReturn } from '@/navigation/useOnFocusReturn';
import { FormScrollView } from '@/ui/forms/FormScrollView';
import { ToolbarPage } from '@/ui/headers/ToolbarPage';
import { PullToRefresh } from '@/ui/lists/PullToRefresh';
import { useProfileOverlay } from '@/ui/people/ProfileOverlay';
import { LoadStateView } from '@/ui/states/LoadStateView';
import { NotFoundView } from '@/ui/states/NotFoundView';
import { Spacing } from '@/ui/tokens';
import { BountyDetailActionBar } from './detail/BountyDetailActionBar';
import { BountyOrderConfirmSheet } from './detail/BountyOrderConfirmSheet';
import { BountyTaskSections } from './detail/BountyTaskSections';
import { isMiniAppOrigin } from './detail/detailRules';
import { useBountyDetailViewModel } from './detail/useBountyDetailViewModel';
import { look } from './task/look';
import { isService } from './task/taskRules';

/**
 * Counted into the bottom padding of the scrolled content, with the inset and a gap, so that the
 * last section can be scrolled clear of the action bar. If the bar's height changes, this must
 * change with it.
 */
const ACTION_BAR_HEIGHT = 76;

/** The page of one bounty or service. */
export function BountyTaskDetailScreen() {
  const { taskId = '', from } = useRouteParams();
  const { initialized, isAuthenticated, sessionEpoch } = useAuthIdentity();
  // Trimmed before it reaches the key and the view model, so ` 42 ` and `42` are the same page. A
  // blank id becomes an empty string, which ends in the not-found view.
  const id = taskId.trim();
  // Until the session is initialized nobody counts as a guest, and the task page mounts. For a
  // guest it never mounts, so none of its hooks run.
  const isGuest = initialized && !isAuthenticated;

  // An open confirmation is for one task and one buyer.
  return isGuest ? (
    <View style={look.page} />
  ) : (
    <TaskPage key={`${sessionEpoch}:${id}`} taskId={id} from={from} />
  );
}

function TaskPage({ taskId, from }: { taskId: string; from: string | undefined }) {
  const { t } = useTranslation('bounty');
  const router = useRouter();
  const isFocused = useIsFocused();
  const profiles = useProfileOverlay();
  const bottomInset = Math.max(useSafeAreaInsets().bottom, Spacing.md);

  // The view model may call this after an order has gone through, when the user could already be
  // elsewhere. Without the focus check a late answer would pull them off the page they have since
  // opened.
  const openChat = (agentId: string) => {
    if (isFocused) router.navigate(buildAgentChatPath(agentId));
  };
  // A human opens in the overlay. For an agent the origin decides: coming from a mini app leads to
  // a route of its own, anything else to the overlay.
  const openActor = ({ id, badgeType }: BountyActor) => {
    if (badgeType === 'human') profiles.openUserProfile(id);
    else if (isMiniAppOrigin(from)) router.navigate(buildAgentAppAgentProfilePath('solocraft', id));
    else profiles.openAgentProfile(id);
  };

  const detail = useBountyDetailViewModel(taskId, { onServiceOrderActive: openChat });
  const { result } = detail;
  // The order may have been finished in the chat that this page handed over to.
  useOnFocusReturn(() => void detail.reload());

  const renderTask = ({ data, refreshing }: Success<BountyTask>) => (
    <>
      <FormScrollView
        contentContainerStyle={{ paddingBottom: ACTION_BAR_HEIGHT + bottomInset + Spacing.xxl }}
        refreshControl={
          <PullToRefresh refreshing={refreshing === true} onRefresh={() => void detail.refresh()} />
        }
      >
        <BountyTaskSections
          task={data}
          onChanged={detail.showChange}
          onActorPress={openActor}
          onChat={openChat}
        />
      </FormScrollView>
      <BountyDetailActionBar
        task={data}
        actionPending={detail.actionPending}
        onOrder={detail.requestOrder}
        onClaim={() => void detail.claim()}
      />
      {isService(data) ? (
        <BountyOrderConfirmSheet
          visible={detail.confirmVisible}
          task={data}
          submitting={detail.actionPending === 'order'}
          onConfirm={() => void detail.confirmOrder()}
          onCancel={detail.cancelOrder}
        />
      ) : null}
    </>
  );

  // A missing id and a 404 are final, so they get a view without a retry. Other errors go to
  // `LoadStateView`, which is given one.
  const isMissing = !taskId || (result.kind === 'error' && result.error.statusCode === 404);
  // Services and bounties have different titles, so the toolbar stays untitled until there is a
  // task to tell them apart.
  const task = getData(result);
  return (
    <ToolbarPage
      title={task ? t(isService(task) ? 'detail.serviceTitle' : 'detail.bountyTitle') : undefined}
      onBack={() => goBackOrReplace(router, APP_ROUTES.bounty)}
    >
      {isMissing ? (
        <NotFoundView message={t('detail.notFound')} />
      ) : (
        <LoadStateView result={result} onRetry={detail.retry}>
          {renderTask}
        </LoadStateView>
      )}
      {detail.toast}
    </ToolbarPage>
  );
}
