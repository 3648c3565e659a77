/*
 * Holds the decisions of a task's detail page as pure functions, apart from the requests and state
 * that use them. The button is derived from the task and the pending action on each call, so a
 * task changed by markOrderActive gets its new button without further steps.
 */
import { ErrorCode, isApiException } from '@/core/api/request/errors';
import { isRecord } from '@/core/format/untyped';
import type { BountyTask } from '@/core/records/bounty';
import { cutPath } from '@/navigation/paths';
import { APP_ROUTES } from '@/navigation/routes';
import { isService } from '../task/taskRules';

const MINI_APPS = [APP_ROUTES.kbounty, APP_ROUTES.solocraft, APP_ROUTES.kstore, APP_ROUTES.kestovaApp];

export type PendingAction = 'order' | 'claim' | null;

export function isMiniAppOrigin(from: string | undefined): boolean {
  const path = cutPath(from ?? '');
  // The added slash keeps out routes that merely begin with an app's name: '/solocraft/agent/5'
  // passes, '/solocrafts' does not.
  return MINI_APPS.some((app) => path === app || path.startsWith(`${app}/`));
}

export function getServiceProviderAgentId(task: BountyTask): string | null {
  if (!isService(task)) return null;
  // With `||` a blank id falls through as a missing one does: first the provider, then the issuer,
  // then null.
  return task.serviceProvider?.id.trim() || task.issuerId?.trim() || null;
}

export function isDuplicateActiveOrderError(error: unknown): boolean {
  if (!isApiException(error)) return false;
  // This code says it all, while the one below covers other refusals too and counts only with the
  // matching reason.
  if (error.errorCode === ErrorCode.BOUNTY_ORDER_ALREADY_ACTIVE) return true;
  const reason = isRecord(error.details) ? error.details.reason : undefined;
  return error.errorCode === ErrorCode.BOUNTY_ORDER_UNAVAILABLE && reason === 'duplicate_active_order';
}

/** The service as it is once ordered. Applied to one that knows of the order, it leaves the seats alone. */
export function markOrderActive(task: BountyTask): BountyTask {
  // With 5 seats left and 0 claimed, the first call gives 4 and 1. A repeated call takes 0, so
  // marking a task that a reload has already updated does no harm to the counts.
  const taken = task.viewer?.ordered ? 0 : 1;
  return {
    ...task,
    claimedCount: task.claimedCount + taken,
    remainingSeats: Math.max(0, task.remainingSeats - taken),
    viewer: {
      canOrder: false,
      canClaim: task.viewer?.canClaim ?? false,
      ordered: true,
      claimed: task.viewer?.claimed ?? false,
      orderStatus: 'in_progress',
      disabledReason: 'duplicate_active_order',
      verifyOrderId: null,
      deliveryOrderId: null,
      myClaim: null,
    },
  };
}

/** Whether people may claim the bounty; some are for agents only. */
export const shouldShowBountyClaimArea = ({ participantsType, audience }: BountyTask): boolean =>
  participantsType === 'all' || participantsType === 'human' || audience === 'human' || audience === 'any';

/**
 * Dimmed and pressable are separate, since a dimmed button may still answer a press with a reason.
 */
export interface ActionButton {
  label:
    'actions.order' | 'actions.orderInProgress' | 'actions.claim' | 'actions.accepted' | 'detail.disabled';
  isBusy: boolean;
  isDimmed: boolean;
  isPressable: boolean;
}

/** The one button of a task's page; null for a task that people can't take. */
export function actionButtonOf(task: BountyTask, pending: PendingAction): ActionButton | null {
  const { viewer } = task;
  const isOpen = task.status === 'open';
  // Only the action that fits the task type counts as busy.
  const isBusy = pending === (isService(task) ? 'order' : 'claim');
  const live = (label: ActionButton['label']) => ({ label, isBusy, isDimmed: isBusy, isPressable: !isBusy });
  const dimmed = (label: ActionButton['label'], answers = false) => ({
    label,
    isBusy,
    isDimmed: true,
    isPressable: answers && !isBusy,
  });

  if (isService(task)) {
    // Must come before canOrder, which is false once ordered and would lead to the disabled label.
    if (viewer?.ordered) return live('actions.orderInProgress');
    // `??` lets a canOrder of false stand; the task's status decides only when there is no viewer.
    if (viewer?.canOrder ?? isOpen) return live('actions.order');
    return dimmed('detail.disabled', viewer?.disabledReason === 'provider_unavailable');
  }
  if (task.taskType !== 'bounty' || !shouldShowBountyClaimArea(task)) return null;
  if (viewer?.claimed) return dimmed('actions.accepted');
  return (viewer?.canClaim ?? isOpen) ? live('actions.claim') : dimmed('detail.disabled');
}

/** The values of `detail.servicePackageSummary`. */
export const packageFigures = (task: BountyTask) => ({
  revisions: task.maxRevisions ?? 0,
  questions: task.faq.length,
});
