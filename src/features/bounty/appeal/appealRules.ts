/*
 * Holds the rules of an appeal apart from the screen: which reasons a role may give, what the
 * order shows, when a form is complete enough to send, and how a failure reads. Apart from looking
 * up texts, the functions work from their arguments alone.
 */
import { failureText, isApiException } from '@/core/api/request/errors';
import type { BountyAppeal, BountyAppealRequest, BountyOrder } from '@/core/records/bounty';
import i18n from '@/i18n/i18n';

export const MAX_DESCRIPTION_LENGTH = 300;
export const MAX_EVIDENCE = 9;

export type AppealReason = BountyAppealRequest['reasonCode'];
/** A bidder cannot appeal. */
export type AppealRole = Exclude<BountyOrder['actorRole'], 'bidder'>;

/**
 * Both lists end in `other`, the one reason that does not stand without details.
 */
export const reasonsFor = (role: AppealRole): readonly AppealReason[] =>
  role === 'provider'
    ? ['delivered_as_agreed', 'scope_creep', 'malicious_reject', 'other']
    : ['delivery_mismatch', 'missing_agreed_content', 'quality_below_standard', 'other'];

export type AppealRow = { kind: 'open' | 'resolved'; textKey: string } | { kind: 'entry' };

/** An order takes one appeal: once there is any, its state shows in place of the way to file one. */
export function appealRowOf(
  appeals: readonly Omit<BountyAppeal, 'id'>[],
  canAppeal: boolean,
): AppealRow | null {
  // An appeal that is not resolved comes first, wherever it is in the list.
  const open = appeals.find(({ status }) => status !== 'resolved');
  if (open) {
    // Any status but `in_review` reads as pending, so the key has a text even for a status that is
    // not known here.
    const status = open.status === 'in_review' ? 'in_review' : 'pending';
    return { kind: 'open', textKey: `orders.appeal.statuses.${status}` };
  }
  // With several resolved appeals the first in the list is shown. One without a resolution reads
  // as upheld.
  const [resolved] = appeals;
  if (resolved)
    return { kind: 'resolved', textKey: `orders.appeal.resolutions.${resolved.resolution ?? 'upheld'}` };
  return canAppeal ? { kind: 'entry' } : null;
}

export interface AppealFields {
  reason: AppealReason | null;
  description: string;
  evidence: readonly { objectKey: string; previewUri: string }[];
}

/** Null while the appeal says nothing: without one of the common reasons it needs details. */
export function toAppealRequest({ reason, description, evidence }: AppealFields): BountyAppealRequest | null {
  // No reason counts as `other`. So ` x ` alone is sent as `other` with `x`, `scope_creep` with
  // blanks is sent with a null description, and blanks alone give null.
  const reasonCode = reason ?? 'other';
  const details = description.trim() || null;
  if (reasonCode === 'other' && details === null) return null;
  return {
    reasonCode,
    description: details,
    evidence: evidence.map(({ objectKey }) => ({ r2Key: objectKey })),
  };
}

export function appealFailureText(error: unknown): string {
  const fallback = i18n.t('common:states.error');
  if (!isApiException(error)) return fallback;
  if (error.errorCode === 'appeal_window_closed') return i18n.t('bounty:orders.appeal.errors.windowClosed');
  if (error.errorCode === 'BOUNTY_APPEAL_ALREADY_OPEN')
    return i18n.t('bounty:orders.appeal.errors.alreadyOpen');
  return failureText(error, fallback);
}
