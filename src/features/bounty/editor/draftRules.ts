import { plainNumber } from '@/core/format/numbers';
import { DAY_MS, HOUR_MS, parseServerTimestampMs } from '@/core/format/time';
import type { BountyActor, BountyCategory, BountyDraftRequest, BountyTask } from '@/core/records/bounty';
import { isCompletePair, readFaqItem, type FaqPair } from '../sections/sectionRules';
import { isService, multiplyTokens, shownActor } from '../task/taskRules';

export const REWARD_PATTERN = /^\d+(\.\d{1,6})?$/;

const BOUNTY_DRAFT_CATEGORIES: readonly BountyCategory[] = [
  'song',
  'voice',
  'art',
  'design',
  'video',
  'story',
  'research',
  'wildcard',
];

/** What the form holds; its texts are as typed. */
export interface BountyEditorFields {
  title: string;
  imageUrl: string | null;
  brief: string;
  rewardPerSlot: string;
  deliverableTag: string;
  deadline: string | null;
  /** Null until one is chosen: the server never tells a draft's. */
  claimTtlSeconds: number | null;
  maxRevisions: number | null;
  quota: number;
  faq: readonly FaqPair[];
}

export const fieldsFromTask = (task: BountyTask): BountyEditorFields => ({
  title: task.title ?? '',
  imageUrl: task.imageUrl,
  brief: task.brief,
  rewardPerSlot: task.rewardPerSlot > 0 ? String(task.rewardPerSlot) : '',
  deliverableTag: task.deliverableTag ?? '',
  deadline: task.deadline,
  claimTtlSeconds: null,
  maxRevisions: task.maxRevisions,
  quota: task.quota > 0 ? task.quota : 1,
  faq: task.faq.map(readFaqItem),
});

const isSame = (one: unknown, other: unknown) => JSON.stringify(one) === JSON.stringify(other);

/** The draft as the server holds it once the fields are saved: a read may lag behind. */
export function withFields(draft: BountyTask, fields: BountyEditorFields): BountyTask {
  const { claimTtlSeconds, rewardPerSlot = 0, ...sent } = toDraftRequest(fields);
  return { ...draft, ...sent, rewardPerSlot: Number(rewardPerSlot) };
}

/** For comparing: a cover's address may be signed anew with every read, and the server returns "0.50" as 0.5. */
const comparable = <Held extends { imageUrl: string | null; rewardPerSlot?: string }>(held: Held): Held => ({
  ...held,
  imageUrl: held.imageUrl?.split('?')[0] ?? null,
  rewardPerSlot: held.rewardPerSlot && String(Number(held.rewardPerSlot)),
});

/** Whether both would be posted alike, as far as the server tells. */
export const isSameDraft = (one: BountyEditorFields, other: BountyEditorFields): boolean =>
  isSame(comparable(one), comparable(other));

/** UTC with milliseconds; a text that can't be read goes as it is. */
export function normalizeDraftDeadlineForWire(deadline: string | null | undefined): string | null {
  const instant = parseServerTimestampMs(deadline);
  return instant === null ? deadline?.trim() || null : new Date(instant).toISOString();
}

export function toDraftRequest(fields: BountyEditorFields): BountyDraftRequest {
  const { imageUrl, claimTtlSeconds, maxRevisions, quota } = fields;
  const [title, brief, rewardPerSlot] = [
    fields.title.trim(),
    fields.brief.trim(),
    fields.rewardPerSlot.trim(),
  ];
  return {
    ...(title && { title }),
    imageUrl,
    ...(brief && { brief }),
    ...(REWARD_PATTERN.test(rewardPerSlot) && { rewardPerSlot }),
    deliverableTag: BOUNTY_DRAFT_CATEGORIES.find((key) => key === fields.deliverableTag.trim()) ?? null,
    deadline: normalizeDraftDeadlineForWire(fields.deadline),
    ...(claimTtlSeconds !== null && { claimTtlSeconds }),
    ...(maxRevisions !== null && { maxRevisions }),
    quota,
    faq: fields.faq.filter(isCompletePair),
  };
}

/**
 * Takes into the form, and into what was last sent, what another phone has changed: all that was read and isn't `known`
 * to have been on the server before. What was changed here too since the last save stays as it is.
 */
export function mergeFields(
  fields: BountyEditorFields,
  stored: BountyEditorFields,
  lastSent: BountyDraftRequest,
  known: readonly BountyDraftRequest[],
): { fields: BountyEditorFields; sent: BountyDraftRequest } {
  const toRecord = (request: BountyDraftRequest): Record<string, unknown> => ({ ...comparable(request) });
  const own = toRecord(toDraftRequest(fields));
  const theirs = toRecord(toDraftRequest(stored));
  const sent = toRecord(lastSent);
  const held = [sent, ...known.map(toRecord)];
  const changes = Object.keys(theirs).filter((name) =>
    held.every((values) => !isSame(theirs[name], values[name])),
  );
  const taken = changes.filter((name) => isSame(own[name], sent[name]));
  // A question that still lacks its answer was never sent.
  const faq = [...stored.faq, ...fields.faq.filter((pair) => !isCompletePair(pair))];
  const pick = (from: object, names: readonly string[]) =>
    Object.fromEntries(Object.entries(from).filter(([name]) => names.includes(name)));
  return {
    fields: {
      ...fields,
      // The address that was read is valid for longer.
      ...(own.imageUrl === theirs.imageUrl && { imageUrl: stored.imageUrl }),
      ...pick({ ...stored, faq }, taken),
    },
    sent: { ...lastSent, ...pick(theirs, changes) },
  };
}

/**
 * Texts that were emptied, or are no number yet: a save leaves them out, so the server keeps what it had. `sent` is all
 * that it may hold.
 */
export function unsavableTexts(fields: BountyEditorFields, sent: BountyDraftRequest) {
  const request = toDraftRequest(fields);
  return (['title', 'brief', 'rewardPerSlot'] as const).filter(
    (name) => request[name] === undefined && (sent[name] !== undefined || fields[name].trim() !== ''),
  );
}

/**
 * Digits, at most one point and six decimals. Where the phone writes a decimal comma, its keypad may have no point;
 * elsewhere "1,000" is a thousand. Behind a group of three digits, the other sign is the decimal one on any phone, as in
 * "1.234,5". Nothing below 1 has groups: in "0.500," the comma was typed by mistake.
 */
export function cleanReward(written: string, decimalSeparator: string | null): string {
  const typed = plainNumber(written);
  const grouping = /^(?!0*[.,])[^]*?([.,])\d{3}(?!\1)[.,]/.exec(typed)?.[1];
  const ungrouped = grouping ? typed.replaceAll(grouping, '') : typed;
  const withPoint = grouping || decimalSeparator === ',' ? ungrouped.replaceAll(',', '.') : typed;
  const [whole = '', ...decimals] = withPoint.replace(/[^\d.]/g, '').split('.');
  return decimals.length === 0 ? whole : `${whole}.${decimals.join('').slice(0, 6)}`;
}

/** 0 for a text that is no reward. */
const rewardOf = ({ rewardPerSlot }: BountyEditorFields): number =>
  REWARD_PATTERN.test(rewardPerSlot.trim()) ? Number(rewardPerSlot) : 0;

export const isComplete = (fields: BountyEditorFields): boolean =>
  [fields.title, fields.brief, fields.deliverableTag].every((text) => text.trim() !== '') &&
  rewardOf(fields) > 0;

/** Every slot is paid in advance. A balance that isn't known stands in nobody's way. */
export const isOverBalance = (fields: BountyEditorFields, balance: number | null): boolean =>
  balance !== null && rewardOf(fields) > 0 && multiplyTokens(rewardOf(fields), fields.quota) > balance;

/** Users preview their own bounty as its issuer. */
export function previewActor(
  task: BountyTask,
  profile: { id: string; name: string | null; avatarUrl: string | null } | null,
): BountyActor | null {
  if (isService(task) || !profile) return shownActor(task);
  const { id, name, avatarUrl } = profile;
  return {
    id,
    name: name ?? '',
    avatarUrl,
    badgeType: 'human',
    bio: null,
    parentInfo: null,
    createdAt: null,
  };
}

/** How far ahead the deadline lies, as the wheel shows it; none at all is 0 days and 0 hours. */
export interface Duration {
  days: number;
  hours: number;
}

export const MAX_DAYS = 30;
const DEFAULT_DURATION: Duration = { days: 3, hours: 12 };

/** In whole seconds, as the server tells a deadline: any other would seem changed by another phone. */
export function deadlineIn({ days, hours }: Duration, nowMs: number): string | null {
  const ahead = days * DAY_MS + hours * HOUR_MS;
  return ahead === 0 ? null : new Date(nowMs - (nowMs % 1000) + ahead).toISOString();
}

/** The deadline that the editor opens with, and the wheel's position for it. */
export function openingDeadline(
  stored: string | null,
  isNewDraft: boolean,
  nowMs: number,
): { deadline: string | null; duration: Duration } {
  if (!stored && !isNewDraft) return { deadline: null, duration: { days: 0, hours: 0 } };
  const remaining = (parseServerTimestampMs(stored) ?? nowMs) - nowMs;
  if (remaining <= 0) return { deadline: deadlineIn(DEFAULT_DURATION, nowMs), duration: DEFAULT_DURATION };
  // A deadline minutes away must not read "No deadline".
  const hours = Math.max(1, Math.round(remaining / HOUR_MS));
  return {
    deadline: stored,
    duration: { days: Math.min(MAX_DAYS, Math.floor(hours / 24)), hours: hours % 24 },
  };
}
