import { inTime } from '@/core/commands/inTime';
import { parseServerTimestampMs } from '@/core/format/time';
import { isRecord } from '@/core/format/untyped';
import type { Id, Time } from '@/core/records/shared';
import { currentSessionEpoch } from '@/core/session/identity';
import i18n from '@/i18n/i18n';
import { ApiException, failureText, isApiException, isRefusal } from './errors';

/** How far the phone's clock may run ahead of the server's. One that is further off costs a repeat, never a text. */
const CLOCK_SLACK_MS = 15 * 60_000;
/** After so long, the same words again are meant as new ones. */
const DOUBT_LIFE_MS = 60 * 60_000;
/** The screen is still locked while the app looks. */
export const LOOK_LIMIT_MS = 10_000;
const UNCONFIRMED = 'UNCONFIRMED';

/** Tells what this write may have made from what was there before, such as the same "Thanks" said earlier. */
export interface Since {
  isRecent(time: Time): boolean;
  isNew(id: Id, time: Time): boolean;
}

export interface Write<R, Found extends R = R> {
  /** Its kind, and all that makes two tries the same thing. */
  key: readonly [kind: string, ...rest: unknown[]];
  send(): Promise<R>;
  /** Reads from the server what `send` has made; undefined if it isn't there. Must fail if it can't tell. */
  find(since: Since): Promise<Found | undefined>;
  /**
   * Brings what was found, which an earlier try may have made, in line with this one, where `key` leaves a difference
   * out. A failure leaves the write in doubt, so that the next try comes back to it.
   */
  adapt?(found: Found): Promise<unknown>;
  /** Records that the screen shows already. After a restart only they tell an earlier "Thanks" from this one. */
  shown?: readonly { id: Id }[];
}

/** Tries of which nobody knows yet whether they arrived, by key. Outside the screens, which may be opened anew. */
const doubts = new Map<string, { failedAt: number; look(): Promise<unknown> }>();
/** The records that earlier writes have answered with. */
const accountedFor = new Set<string>();

/**
 * For a write that the server would carry out again if it came again. When it fails without a refusal, this looks
 * whether it has arrived all the same, and takes what it finds as the answer. It looks once more before the same is
 * sent again, and sends nothing while it can't tell.
 */
export async function writeOnce<R, Found extends R = R>({
  key,
  send,
  find,
  adapt,
  shown = [],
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
    if (!doubt || Date.now() - doubt.failedAt >= DOUBT_LIFE_MS) return undefined;
    // A key belongs to one kind of write, so what is found is of that kind.
    const found = (await inTime(doubt.look(), LOOK_LIMIT_MS).catch((error: unknown) => {
      if (!isApiException(error) || error.statusCode !== 404) throw error;
    })) as Found | undefined;
    if (epoch !== currentSessionEpoch()) throw new Error(i18n.t('common:states.error'));
    if (found !== undefined) await adapt?.(found);
    return found;
  }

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
    // The doubt stays also when nothing is found now: behind a gateway that gave up, the server may still be at work.
    // A phone may sleep for hours before the request fails, so its time counts from here.
    doubts.set(name, { failedAt: Date.now(), look: () => find({ isRecent, isNew }) });
    const arrived = await lookUp().catch(() => failUnconfirmed(error));
    if (arrived === undefined) throw error;
    return settle(arrived);
  }
}

function failUnconfirmed(cause: unknown): never {
  throw unconfirmed(failureText(cause, i18n.t('common:states.error')));
}

/** The write may have arrived or not, so a screen must not say that it has failed. */
export const unconfirmed = (text: string) => new ApiException(0, UNCONFIRMED, text);

export const isUnconfirmed = (error: unknown): error is ApiException =>
  isApiException(error) && error.errorCode === UNCONFIRMED;
