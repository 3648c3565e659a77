// The race: a POST whose response is lost may or may not have been carried out, and the server would carry out a retry
// as a second write. So after such a failure the app reads the record back, and does so again before every retry.
import { inTime } from '@/core/commands/inTime';
import { parseServerTimestampMs } from '@/core/format/time';
import { isRecord } from '@/core/format/untyped';
import type { Id, Time } from '@/core/records/shared';
import { currentSessionEpoch } from '@/core/session/identity';
import i18n from '@/i18n/i18n';
import { ApiException, failureText, isApiException, isRefusal } from './errors';

/** How far the phone's clock may run ahead. A larger clock error may post twice, but never drops a post. */
const CLOCK_SLACK_MS = 15 * 60_000;
/** After this time, the same words count as a new write and not as a retry, unless `isRetry` is set. */
const DOUBT_LIFE_MS = 60 * 60_000;
/** Timeout for reading the record back: the screen stays locked meanwhile. */
export const LOOK_LIMIT_MS = 10_000;
const UNCONFIRMED = 'UNCONFIRMED';

/** Tells the record of this write from older ones with the same content, such as an earlier "Thanks". */
export interface Since {
  isRecent(time: Time): boolean;
  isNew(id: Id, time: Time): boolean;
}

export interface Write<R, Found extends R = R> {
  /** The kind of write, and everything that makes a second call a retry of the first. */
  key: readonly [kind: string, ...rest: unknown[]];
  send(): Promise<R>;
  /** Reads back the record that `send` created; undefined if there is none. Must reject if it can't tell. */
  find(since: Since): Promise<Found | undefined>;
  /**
   * Updates a record that was found, but may come from an earlier attempt with other values for what `key` leaves out.
   * If it rejects, the next retry finds the same record again.
   */
  adapt?(found: Found): Promise<unknown>;
  /** Records already on the screen, which are older. After an app restart nothing else tells them from the new one. */
  shown?: readonly { id: Id }[];
  /** The composer has held these words since they failed, if they did: that is a retry, however late it comes. */
  isRetry?: boolean;
}

/** Failed writes that the server may have carried out, by key. They outlive the screen, as a retry may. */
const doubts = new Map<string, { failedAt: number; look(): Promise<unknown> }>();
/** Records returned by earlier writes, so never those of a new one. */
const accountedFor = new Set<string>();

/**
 * Makes a write that isn't idempotent on the server safe to retry. If it fails without a 4xx response and the record is
 * found all the same, that is the result. While the server can't be asked, it rejects with an `isUnconfirmed` error and
 * sends nothing.
 */
export async function writeOnce<R, Found extends R = R>({
  key,
  send,
  find,
  adapt,
  shown = [],
  isRetry = false,
}: Write<R, Found>): Promise<R> {
  const epoch = currentSessionEpoch();
  const name = JSON.stringify([epoch, ...key]);
  const recordName = (id: unknown) => JSON.stringify([key[0], id]);
  const settle = (answer: R) => {
    doubts.delete(name);
    if (isRecord(answer)) accountedFor.add(recordName(answer.id));
    return answer;
  };
  async function lookUp(): Promise<Found | undefined> {
    const doubt = doubts.get(name);
    if (!doubt) return undefined;
    // The cast is safe: a key belongs to one kind of write, so its record has that type.
    const found = (await inTime(doubt.look(), LOOK_LIMIT_MS).catch((error: unknown) => {
      if (!isApiException(error) || error.statusCode !== 404) throw error;
    })) as Found | undefined;
    if (epoch !== currentSessionEpoch()) throw new Error(i18n.t('common:states.error'));
    if (found !== undefined) await adapt?.(found);
    return found;
  }

  // For good: if the new write is refused, its own retry must not find the old record.
  if (!isRetry && Date.now() - (doubts.get(name)?.failedAt ?? 0) >= DOUBT_LIFE_MS) doubts.delete(name);
  if (doubts.has(name)) {
    const arrived = await lookUp().catch(failUnconfirmed);
    if (arrived !== undefined) return settle(arrived);
  }

  const triedAt = Date.now();
  const isRecent = (time: Time) => (parseServerTimestampMs(time) ?? 0) >= triedAt - CLOCK_SLACK_MS;
  const isNew = (id: Id, time: Time) =>
    isRecent(time) && !accountedFor.has(recordName(id)) && !shown.some((record) => record.id === id);
  try {
    return settle(await send());
  } catch (error) {
    if (isRefusal(error) || epoch !== currentSessionEpoch()) throw error;
    // Kept even if no record is found now: after a gateway timeout the server may still be working on it. The time counts
    // from the failure, because a phone may sleep for hours before the request fails.
    doubts.set(name, { failedAt: Date.now(), look: () => find({ isRecent, isNew }) });
    const arrived = await lookUp().catch(() => failUnconfirmed(error));
    if (arrived === undefined) throw error;
    return settle(arrived);
  }
}

function failUnconfirmed(cause: unknown): never {
  throw unconfirmed(failureText(cause, i18n.t('common:states.error')));
}

/** For a write that may have been carried out or not, so that no screen calls it failed. */
export const unconfirmed = (text: string) => new ApiException(0, UNCONFIRMED, text);

export const isUnconfirmed = (error: unknown): error is ApiException =>
  isApiException(error) && error.errorCode === UNCONFIRMED;
