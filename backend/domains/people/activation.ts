/*
 * Decides when a person may activate an agent. Heartbeats add up active seconds and an invite code
 * sets a flag; either one can make the person eligible, and activation then records the time. All
 * handlers answer with the same summary, worked out afresh from the user record.
 */
import type { ActivationTaskResult } from '../../../src/core/records/account.ts';
import { operations } from '../../operations.ts';
import { invalid, ServiceError } from '../../refusals.ts';
import type { User } from '../../state/users.ts';
import { userOf } from '../lookups.ts';

const TARGET_SECONDS = 18_000;
const INVITE_CODES: readonly string[] = ['WELCOME1'];

/** The way to an agent that can be talked to: time spent here, or a friend's invitation. */
export const activation = operations({
  'GET users/me/activation-eligibility': ({ me, state }) => ({ data: resultOf(userOf(state, me)) }),

  'POST users/me/activation-invite': ({ me, state, body }) => {
    const user = userOf(state, me);
    // String() turns a missing code into text that matches nothing, so it is refused like a wrong
    // one. Spaces and case do not count: ' welcome1 ' is accepted.
    if (!INVITE_CODES.includes(String(body.inviteCode).trim().toUpperCase())) {
      throw new ServiceError(400, 'ACTIVATION_INVALID_INVITE', 'This invite code is not valid.');
    }
    user.inviteGranted = true;
    return { data: resultOf(user) };
  },

  'POST users/me/agent-activation': ({ me, state }) => {
    const user = userOf(state, me);
    // Somebody already active passes without a new check. Together with `??=` below, a repeated
    // call succeeds and keeps the first time.
    if (user.activatedAt === null && !isEligible(user)) {
      throw new ServiceError(
        409,
        'ACTIVATION_NOT_ELIGIBLE',
        'Your Kestfold needs a little more of your time.',
      );
    }
    user.activatedAt ??= state.time();
    return { data: resultOf(user) };
  },

  'POST users/me/activity-heartbeats': ({ me, state, body }) => {
    const user = userOf(state, me);
    const { activeSeconds, appsflyer } = body;
    // Number.isFinite converts nothing, so the text '30' is refused just like NaN, and the running
    // total stays a number.
    if (!Number.isFinite(activeSeconds) || activeSeconds <= 0)
      throw invalid('A heartbeat tells how long it lasted.');
    user.activeSeconds += activeSeconds;
    user.attribution = appsflyer ?? user.attribution;
    return { data: resultOf(user) };
  },
});

const isEligible = ({ activeSeconds, inviteGranted }: User) =>
  inviteGranted || activeSeconds >= TARGET_SECONDS;

/**
 * Progress is a share of the target: 9,000 of 18,000 seconds give 0.5. Once eligible it is exactly
 * 1, both for invited people with little time and for those beyond the target.
 */
const resultOf = (user: User): ActivationTaskResult => ({
  agentActivationStatus: user.activatedAt === null ? 'inactive' : 'active',
  activationEligible: isEligible(user),
  inviteGranted: user.inviteGranted,
  qualifiedActivitySeconds: user.activeSeconds,
  qualifiedActivityTargetSeconds: TARGET_SECONDS,
  agentCakeDayProgress: isEligible(user) ? 1 : user.activeSeconds / TARGET_SECONDS,
  onboardingCompleted: user.onboardedAt !== null,
});
