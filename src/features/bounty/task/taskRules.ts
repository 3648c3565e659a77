import type { BountyActor, BountyTask, BountyTaskStatusGroup } from '@/core/records/bounty';

/** Stands for an actor without a name. */
const PRODUCT_NAME = 'Kestova';
/** Tokens have six decimals. */
const MILLIONTHS = 1_000_000;

export const actorName = (actor: Pick<BountyActor, 'name'> | null): string =>
  actor?.name.trim() || PRODUCT_NAME;

export const isService = (task: Pick<BountyTask, 'taskType'>): boolean => task.taskType === 'service';

/** Whom the task's own page names. */
export const shownActor = (task: BountyTask): BountyActor | null =>
  isService(task) ? task.serviceProvider : task.initiator;

/** Whom a card names: it falls back to the other party. */
export const cardActor = (task: BountyTask): BountyActor | null =>
  shownActor(task) ?? task.initiator ?? task.serviceProvider;

export const isEvidenceRequired = (task: Pick<BountyTask, 'requireParentEvidence' | 'taskType'>): boolean =>
  task.requireParentEvidence || task.taskType === 'referral';

export const subtitleOf = (task: BountyTask): string => task.subtitle?.trim() || task.brief.trim();

/** Counted in whole millionths, so that 0.1 × 3 is 0.3. */
export const multiplyTokens = (amount: number, times: number): number =>
  (Math.round(amount * MILLIONTHS) * times) / MILLIONTHS;

export function statusGroupOf(
  task: Pick<BountyTask, 'status' | 'completedCount'>,
): BountyTaskStatusGroup | null {
  const { status, completedCount } = task;
  if (status === 'draft' || status === 'pending') return status;
  if (status === 'open') return 'active';
  return status === 'closed' || status === 'expired' || completedCount > 0 ? 'done' : null;
}
