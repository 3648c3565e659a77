/*
 * Edits a bounty while it is a draft, then takes its payment and sends it on to publication.
 * Values from a request are unknown until the small readers below have checked them, and they
 * reach the draft together or not at all. Completeness matters only on submission, which moves the
 * task from draft to pending; a timer or a control then opens it.
 */
import type { BountyDraftRequest } from '../../../src/core/records/bounty.ts';
import { isRecord } from '../../http/json.ts';
import { conflict, invalid, ServiceError } from '../../refusals.ts';
import type { MarketTask } from '../../state/market.ts';
import type { User } from '../../state/users.ts';
import type { State } from '../../state.ts';
import { instantOf } from '../pages.ts';
import { book } from '../tokens/book.ts';
import { categories, oneOf } from './catalogue.ts';

const MODERATION_MS = 3000;
/** What the editor shows while its author hasn't chosen. */
const USUAL_REVISIONS = 3;
/**
 * Lets through 0.1 and 416.666666, but not -1, .5, 1e3 or a seventh decimal.
 */
const REWARD = /^\d+(\.\d{1,6})?$/;

type Sent = { [Name in keyof BountyDraftRequest]?: unknown };

/** Takes over the fields that came, all or none; an empty text clears one. A draft may be as incomplete as it likes. */
export function changeDraft(draft: MarketTask, sent: Sent): void {
  const { title, brief, imageUrl, rewardPerSlot, deliverableTag, deadline, faq } = sent;
  const { quota, maxRevisions, claimTtlSeconds } = sent;
  // Changes are gathered here first because a reader may throw halfway; the draft is touched only
  // by the assignment at the end.
  const changes: Partial<MarketTask> = {};
  if (title !== undefined) changes.title = textOf(title, 'title');
  if (brief !== undefined) changes.brief = textOf(brief, 'brief') ?? '';
  if (imageUrl !== undefined) changes.imageUrl = textOf(imageUrl, 'cover');
  // A cleared reward becomes 0, which may be saved but not submitted.
  if (rewardPerSlot !== undefined) changes.rewardPerSlot = rewardOf(textOf(rewardPerSlot, 'reward') ?? '0');
  if (deliverableTag !== undefined) changes.deliverableTag = categoryOf(textOf(deliverableTag, 'category'));
  if (deadline !== undefined) changes.deadline = deadlineOf(textOf(deadline, 'deadline'));
  if (quota !== undefined) changes.quota = countOf(quota, 1, 'slots');
  if (maxRevisions !== undefined) changes.maxRevisions = countOf(maxRevisions, 0, 'revisions');
  if (claimTtlSeconds !== undefined)
    changes.claimTtlSeconds = countOf(claimTtlSeconds, 1, 'seconds to deliver');
  if (faq !== undefined) changes.faq = faqOf(faq);
  Object.assign(draft, changes);
}

/** The rewards of all slots go into escrow, and the bounty to the moderators. */
export function submitDraft(state: State, author: User, draft: MarketTask): void {
  const { title, brief, deliverableTag, rewardPerSlot, quota, deadline } = draft;
  if (!title || !brief || !deliverableTag || rewardPerSlot <= 0)
    throw new ServiceError(
      422,
      'VALIDATION_ERROR',
      'A bounty needs a title, a brief, a category and a reward.',
    );
  if (deadline !== null && instantOf(deadline) <= state.now())
    throw conflict('The deadline has passed. Please choose a later one.');
  // Booked before the status changes, so a balance that is too small leaves a draft behind. Three
  // slots at 0.1 take 0.3.
  book(state, author, -rewardPerSlot * quota, 'bounty_prepay');
  // Fills in a missing choice only; a chosen 0 stays 0.
  draft.maxRevisions ??= USUAL_REVISIONS;
  draft.status = 'pending';
  // The age of a bounty counts from its submission, which puts a long-kept draft among the newest.
  draft.createdAt = state.time();
  state.clock.after(MODERATION_MS, () => publish(draft));
}

/**
 * Does nothing unless the task is pending, so the timer may still fire after a control has opened
 * it or it has moved on.
 */
export function publish(task: MarketTask): void {
  if (task.status === 'pending') task.status = 'open';
}

/**
 * Blank text and null both come out as null; a value of another type is refused.
 */
export function textOf(sent: unknown, what: string): string | null {
  if (sent !== null && typeof sent !== 'string') throw invalid(`The ${what} is not a text.`);
  return sent?.trim() || null;
}

function rewardOf(text: string): number {
  // The pattern sets no limit on digits, and a very long number would turn into Infinity.
  if (!REWARD.test(text) || !Number.isFinite(Number(text)))
    throw invalid('The reward is a number with at most six decimals.');
  return Number(text);
}

const categoryOf = (key: string | null) =>
  key === null
    ? null
    : oneOf(
        categories.map((category) => category.key),
        key,
        'category',
      );

/**
 * A past time is accepted here and refused on submission. The text is kept as it was sent.
 */
function deadlineOf(text: string | null): string | null {
  if (text !== null && Number.isNaN(instantOf(text))) throw invalid('The deadline is not a time.');
  return text;
}

/**
 * Null is refused too, so a count can be changed but not cleared.
 */
function countOf(sent: unknown, least: number, what: string): number {
  if (typeof sent !== 'number' || !Number.isSafeInteger(sent) || sent < least)
    throw invalid(`The number of ${what} is a whole number from ${least} on.`);
  return sent;
}

/**
 * An empty list clears the questions. Only the two known fields of a pair are taken over.
 */
function faqOf(sent: unknown): MarketTask['faq'] {
  if (!Array.isArray(sent)) throw invalid('The questions come as a list.');
  return sent.map((pair: unknown) => {
    if (!isRecord(pair) || typeof pair.question !== 'string' || typeof pair.answer !== 'string')
      throw invalid('Every question needs its answer.');
    return { question: pair.question, answer: pair.answer };
  });
}
