/*
 * Plants claims on bounty tasks in various states, from freshly taken to completed or abandoned.
 * Each row names a claim, its task, the claimant and a deadline; newClaim builds the record from
 * the task, and the optional last element replaces its defaults. reseed runs it after addBounties.
 */
import type { Id, UserId } from '../../../src/core/records/shared.ts';
import type { Claim } from '../../state/market.ts';
import type { State } from '../../state.ts';
import { hoursAgo, plant } from '../rows.ts';
import { newClaim } from './records.ts';
import { seededTask } from './task.ts';

/**
 * Returns an object to be spread into a row, with a single piece of evidence whose id is separate
 * from the claim's.
 */
const showing = (id: Id, picture: string, note: string | null = null) => ({
  evidence: [{ id, url: `/media/posts/${picture}.jpg`, note }],
});

// prettier-ignore
const claims: readonly [id: Id, task: Id, by: UserId, dueInHours: number, more?: Partial<Claim>][] = [
  ['9501', '5107', 'user_ada', -250, { status: 'completed', completionNote: 'Six chairs, five cups. We never found the sixth.', ...showing('9711', 'long-table') }],
  ['9502', '5106', 'user_ada', -200, { status: 'abandoned' }],
  ['9503', '5107', 'user_jonas', -90, { status: 'completed' }],
  ['9504', '5144', 'user_hana', -20, { status: 'completed' }],
  ['9505', '5140', 'user_ada', 2, { status: 'submitted', completionNote: 'From the roof, at ten past six.', ...showing('9712', 'window-balloon', 'Ten past six') }],
  ['9506', '5139', 'user_ada', 9, { lastRejectReason: 'A fine stall, but you didn’t say what you bought.', completionNote: 'The one with the pies.', ...showing('9713', 'market') }],
  ['9507', '5134', 'user_ines', 12],
  ['9508', '5144', 'user_kemi', 15],
  ['9509', '5145', 'user_goro', 16],
  ['9510', '5136', 'user_ada', 18],
  ['9511', '5109', 'user_ada', 20],
];

export function addClaims(state: State): void {
  for (const [id, taskId, userId, dueInHours, more] of claims) {
    // hoursAgo counts backwards, so the sign is flipped: 2 becomes -2, two hours ahead, and -250
    // lies 250 hours in the past.
    const claimExpiresAt = hoursAgo(state, -dueInHours);
    plant(state.claims, newClaim(state, seededTask(state, taskId), { id, userId, claimExpiresAt, ...more }));
  }
}
