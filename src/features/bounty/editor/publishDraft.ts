import { getBountyTask, submitBountyDraft } from '@/core/api/bounty';
import { reloadOwnProfile } from '@/core/api/ownProfile';
import {
  ErrorCode,
  failureText,
  isApiException,
  isRefusal,
  type ApiException,
} from '@/core/api/request/errors';
import { unconfirmed } from '@/core/api/request/writeOnce';
import { inTime } from '@/core/commands/inTime';
import { sameUserCheck } from '@/core/session/identity';
import i18n from '@/i18n/i18n';
import { ANSWER_WAIT_MS } from './DraftSaver';

export const isIncompleteSubmitError = ({ statusCode, errorCode }: ApiException): boolean =>
  statusCode === 422 || (statusCode === 400 && errorCode === ErrorCode.VALIDATION_ERROR);

/** Null when the server can't be asked, or doesn't answer in time: the form is locked meanwhile. */
export const hasLeftDrafts = (taskId: string): Promise<boolean | null> =>
  inTime(getBountyTask({ path: { taskId } }), ANSWER_WAIT_MS).then(
    (task) => task.status !== 'draft',
    () => null,
  );

/**
 * Publishes the draft, which pays its rewards in advance, and resolves to the published task's id. If `prepare` fails,
 * nothing is sent.
 */
export async function publishDraft(draftId: string, prepare: () => Promise<void>): Promise<string> {
  const checkUser = sameUserCheck();
  let taskId = draftId;
  let isSent = false;
  try {
    await prepare();
    checkUser();
    isSent = true;
    taskId = (await submitBountyDraft(draftId))?.id ?? draftId;
  } catch (error) {
    // The answer to this attempt or to a former one may have been lost. Told of a failure, the user would
    // write the bounty anew and pay again.
    const hasLeft = await hasLeftDrafts(draftId);
    if (hasLeft === null && isSent && !isRefusal(error)) throw unconfirmed(publishFailureText(error));
    if (!hasLeft) throw error;
  } finally {
    // Also after a failure: the look may have failed too, with the rewards paid.
    void reloadOwnProfile();
  }
  return taskId;
}

export function publishFailureText(error: unknown): string {
  if (isApiException(error)) {
    if (error.statusCode === 402) return i18n.t('bounty:create.toasts.insufficientBalance');
    if (isIncompleteSubmitError(error)) return i18n.t('bounty:create.toasts.incomplete');
  }
  return failureText(error, i18n.t('common:states.error'));
}
