/*
 * Prepares a task's raw questions, hashtags and deadline for display. The functions are pure: the
 * current time is passed in, and unusable input gives a shorter list, empty text or zeros.
 */
import { DAY_MS, HOUR_MS, MINUTE_MS, parseServerTimestampMs } from '@/core/format/time';
import type { BountyFaqItem } from '@/core/records/bounty';

const SHOWN_HASHTAGS = 3;
const SHOWN_QUESTIONS = 3;

export interface FaqPair {
  question: string;
  answer: string;
}

/** An item may mix the long and the short keys, or lack one. */
export function readFaqItem(item: Partial<Record<'question' | 'answer' | 'q' | 'a', unknown>>): FaqPair {
  // Anything but a string with visible characters is passed over, so an empty `question` doesn't
  // hide a filled `q`.
  const firstText = (...values: unknown[]) =>
    values.find((value): value is string => typeof value === 'string' && value.trim() !== '') ?? '';
  return { question: firstText(item.question, item.q), answer: firstText(item.answer, item.a) };
}

export const isCompletePair = ({ question, answer }: FaqPair): boolean =>
  question.trim() !== '' && answer.trim() !== '';

/**
 * The filter runs before the cut, so incomplete items don't use up one of the three places.
 */
export const shownFaq = (items: readonly BountyFaqItem[]): FaqPair[] =>
  items
    .map(readFaqItem)
    .filter(isCompletePair)
    .slice(0, SHOWN_QUESTIONS)
    .map(({ question, answer }) => ({ question: question.trim(), answer: answer.trim() }));

/**
 * Only leading signs are merged: '##tips' becomes '#tips', and '#a#b' stays.
 */
export const shownHashtags = (tags: readonly string[]): string[] =>
  tags.slice(0, SHOWN_HASHTAGS).map((tag) => tag.replace(/^#*/, '#'));

/** All zero once the deadline has passed, and for one that can't be read. */
export function timeLeft(deadline: string, nowMs: number) {
  // An unreadable deadline is replaced by the current time, which makes the difference 0.
  const left = Math.max(0, (parseServerTimestampMs(deadline) ?? nowMs) - nowMs);
  return {
    days: Math.floor(left / DAY_MS),
    hours: Math.floor((left % DAY_MS) / HOUR_MS),
    minutes: Math.floor((left % HOUR_MS) / MINUTE_MS),
  };
}
