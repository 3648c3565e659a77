import { failureText, isRefusal } from '@/core/api/request/errors';
import { LOOK_LIMIT_MS, unconfirmed } from '@/core/api/request/writeOnce';
import { inTime } from '@/core/commands/inTime';
import { currentSessionEpoch } from '@/core/session/identity';
import i18n from '@/i18n/i18n';

interface SingleWrite<R> {
  /** What the server takes one of, such as an order's appeal. */
  subject: readonly unknown[];
  /** What the user has written. */
  words: unknown;
  send(): Promise<R>;
  /** Reads back what the server has taken; undefined if there is nothing. */
  find(): Promise<R | undefined>;
}

interface Attempt {
  words: string;
  outcome: Promise<unknown>;
}

/** By subject, the attempts that weren't refused, oldest first: the server may have taken any of them. */
const attempts = new Map<string, Attempt[]>();

/**
 * For a write that the server takes once and then refuses, so that a retry is safe. A failed attempt may have been taken
 * all the same: its response was lost, or the same words had arrived from a page that the user has left. Other words
 * that were sent before are not taken for it. If the user has sent it anew since, only the new attempt's outcome counts.
 */
export function sendOrFind<R>({ subject, words, send, find }: SingleWrite<R>): Promise<R> {
  const key = JSON.stringify([currentSessionEpoch(), ...subject]);
  const sent = attempts.get(key) ?? [];
  attempts.set(key, sent);

  const outcome = send().catch(async (error: unknown) => {
    const latest = sent.at(-1);
    if (isRefusal(error)) sent.splice(sent.indexOf(own), 1);
    // The cast is safe: a subject belongs to one kind of write.
    if (latest && latest !== own) return latest.outcome as Promise<R>;
    const inDoubt = unconfirmed(failureText(error, i18n.t('common:states.error')));
    const canOnlyBeOwn = sent.length > 0 && sent.every((attempt) => attempt.words === own.words);
    if (!canOnlyBeOwn) throw isRefusal(error) ? error : inDoubt;
    const found = await inTime(find(), LOOK_LIMIT_MS).catch(() => Promise.reject(inDoubt));
    if (found === undefined) throw error;
    return found;
  });
  const own: Attempt = { words: JSON.stringify(words), outcome };
  sent.push(own);
  return outcome;
}
