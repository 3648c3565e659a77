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

/** By subject, the words that were sent and not refused, oldest first: the server may have taken any of them. */
const sentWords = new Map<string, string[]>();

/**
 * For a write that the server takes once and then refuses, so that a retry is safe. A failed attempt may have been taken
 * all the same: its response was lost, or the same words had arrived from a page that the user has left. Other words
 * that were sent before are not taken for it. If newer ones were sent since, whatever the server has taken will do.
 */
export async function sendOrFind<R>({ subject, words, send, find }: SingleWrite<R>): Promise<R> {
  const key = JSON.stringify([currentSessionEpoch(), ...subject]);
  const own = JSON.stringify(words);
  const sent = sentWords.get(key) ?? [];
  sentWords.set(key, sent);
  sent.push(own);
  try {
    return await send();
  } catch (error) {
    const isReplaced = sent.at(-1) !== own;
    if (isRefusal(error)) sent.splice(sent.indexOf(own), 1);
    const inDoubt = unconfirmed(failureText(error, i18n.t('common:states.error')));
    if (!isReplaced && sent[0] !== own) throw isRefusal(error) ? error : inDoubt;
    const found = await inTime(find(), LOOK_LIMIT_MS).catch(() => Promise.reject(inDoubt));
    if (found === undefined) throw error;
    return found;
  }
}
