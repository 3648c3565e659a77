/*
 * Reads a step's answer from the profile and decides whether the user may go on. Answers are
 * untyped, so they are first brought to a trimmed text or a list of strings, and only then checked
 * by the step's kind. A step without a profileField has no answer and blocks nobody.
 */
import { parseDate } from '@/core/format/localDay';
import { textOrEmpty } from '@/core/format/untyped';
import type { OnboardingProfile, OnboardingSession, OnboardingStep } from '@/core/records/account';
import type { Translate } from '@/i18n/i18n';

type Texts = Translate<'onboarding'>;

export const answerTo = ({ profileField }: OnboardingStep, profile: OnboardingProfile): unknown =>
  profileField ? profile[profileField] : undefined;

/**
 * Accepts a list or a single text. Entries that aren't strings are dropped, so [7] gives []; a
 * lone text is returned untrimmed.
 */
export function selectionOf(answer: unknown): string[] {
  if (Array.isArray(answer)) return answer.filter((value) => typeof value === 'string');
  return textOrEmpty(answer).trim() ? [textOrEmpty(answer)] : [];
}

/** Going on would leave the step unanswered, and the step allows that. */
export function wouldSkip(step: OnboardingStep, profile: OnboardingProfile): boolean {
  if (step.skip !== true || !step.profileField) return false;
  // A missing or null answer counts as empty text; a number or an object is not empty, so it isn't
  // a skip.
  const answer = answerTo(step, profile) ?? '';
  return Array.isArray(answer) ? answer.length === 0 : typeof answer === 'string' && !answer.trim();
}

/** Why the user can't go on from this step; null if they can. */
export function getStepValidationError(
  { profile }: Pick<OnboardingSession, 'profile'>,
  step: OnboardingStep | null,
  t: Texts,
): string | null {
  if (!step?.profileField) return null;
  const answer = answerTo(step, profile);
  const text = textOrEmpty(answer).trim();
  const ifEmpty = step.skip === true ? null : t('profileFlow.errors.requiredStep');
  switch (step.kind) {
    case 'avatar':
    case 'preset-avatar':
    case 'input':
      return text ? null : ifEmpty;
    case 'date':
      return text ? dateError(text, step, t) : ifEmpty;
    case 'choice':
      // Needs no ifEmpty, since choiceError handles skipping by itself.
      return choiceError(selectionOf(answer).length, step, t);
    default:
      return null;
  }
}

function dateError(day: string, { date }: OnboardingStep, t: Texts): string | null {
  if (!parseDate(day)) return t('profileFlow.errors.invalidDate');
  // Dates in YYYY-MM-DD order correctly as plain text, so '1899-12-31' comes before '1900-01-01'.
  // Both bounds are themselves allowed.
  if (date?.from && day < date.from) return t('profileFlow.errors.dateTooEarly', { date: date.from });
  if (date?.to && day > date.to) return t('profileFlow.errors.dateTooLate', { date: date.to });
  return null;
}

function choiceError(chosen: number, { choice, skip }: OnboardingStep, t: Texts): string | null {
  if (chosen === 0 && skip === true) return null;
  // At least one choice is needed even where the step says 0; only skip allows none.
  const fewest = Math.max(choice?.min ?? 1, 1);
  const most = choice?.max ?? Infinity;
  if (chosen < fewest) return t('profileFlow.errors.tooFewChoices', { count: fewest });
  return chosen > most ? t('profileFlow.errors.tooManyChoices', { count: most }) : null;
}
