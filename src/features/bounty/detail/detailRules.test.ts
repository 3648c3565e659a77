/*
 * Checks the rules of the detail page as plain functions, without rendering: which button a task
 * gets, how an order changes the seats, which refusals mean that the order exists, and which
 * origins are mini-apps.
 */
import { ApiException } from '@/core/api/request/errors';
import type { BountyTask, BountyTaskViewer } from '@/core/records/bounty';
import { taskWith, viewerWith } from '../task/testTasks';
import {
  actionButtonOf,
  isDuplicateActiveOrderError,
  isMiniAppOrigin,
  markOrderActive,
  type PendingAction,
} from './detailRules';

/**
 * The one reason that leaves a dimmed button pressable, so that a press can be answered with an
 * explanation.
 */
const unavailable = { canOrder: false, disabledReason: 'provider_unavailable' };

// After the task type, the viewer's fields and the pending action come the expected label,
// isDimmed and isPressable.
test.each<[BountyTask['taskType'], Partial<BountyTaskViewer>, PendingAction, string, boolean, boolean]>([
  ['service', {}, 'order', 'actions.order', true, false],
  ['service', { ordered: true, canOrder: false }, null, 'actions.orderInProgress', false, true],
  ['service', {}, null, 'actions.order', false, true],
  ['service', unavailable, null, 'detail.disabled', true, true],
  ['service', unavailable, 'order', 'detail.disabled', true, false],
  ['service', { canOrder: false }, null, 'detail.disabled', true, false],
  ['bounty', {}, 'claim', 'actions.claim', true, false],
  ['bounty', { claimed: true }, null, 'actions.accepted', true, false],
  ['bounty', {}, null, 'actions.claim', false, true],
  ['bounty', { canClaim: false }, null, 'detail.disabled', true, false],
])('the button of a %s for %j while %s runs', (taskType, viewer, pending, label, isDimmed, isPressable) => {
  const button = actionButtonOf(taskWith({ taskType, viewer: viewerWith(viewer) }), pending);
  // isBusy needs no column: each pending action here fits its row's task type. A 'claim' pending
  // on a service would not make it busy.
  expect(button).toEqual({ label, isDimmed, isPressable, isBusy: pending !== null });
});

test.each<[Partial<BountyTask>, string | undefined]>([
  [{ status: 'paused' }, 'detail.disabled'],
  [{ taskType: 'referral' }, undefined],
  [{ taskType: 'bounty', participantsType: 'agent', audience: 'agent' }, undefined],
  [{ taskType: 'bounty', participantsType: 'agent' }, 'actions.claim'],
])('without a viewer, %j offers %s', (fields, label) => {
  expect(actionButtonOf(taskWith(fields), null)?.label).toBe(label);
});

test('an order takes one seat, however often it is marked', () => {
  // The first marking turns 5 seats into 4; the second finds `ordered` set and takes none.
  expect(markOrderActive(markOrderActive(taskWith()))).toMatchObject({ claimedCount: 1, remainingSeats: 4 });
  expect(markOrderActive(taskWith({ remainingSeats: 0 })).remainingSeats).toBe(0);
});

test.each([
  ['duplicate_active_order', true],
  ['sold_out', false],
])('an order refused as %s exists already: %s', (reason, exists) => {
  // Both rows share the error code, so the reason in the details alone decides.
  expect(isDuplicateActiveOrderError(new ApiException(409, 'BOUNTY_ORDER_UNAVAILABLE', '', { reason }))).toBe(
    exists,
  );
});

test('only the mini-apps and their pages count as such', () => {
  // '/kstorefront' covers the slash in the prefix check, the '?agentId=5' the cutting of the
  // query.
  const origins = ['/solocraft/agent/5', '/kestova-app?agentId=5', '/kstorefront', 'order-detail', undefined];
  expect(origins.filter(isMiniAppOrigin)).toEqual(['/solocraft/agent/5', '/kestova-app?agentId=5']);
});
