/*
 * Joins the kdate rules with their wording: entries are built from the agent's creation time, the
 * birth date and the current time, then turned into strings. Nothing is memoized here, so each
 * render words them afresh.
 */
import { useFormats } from '@/core/format/useFormats';
import { useTranslation } from '@/i18n/i18n';
import { buildKdateEntries, type KdateEntryId } from './kdateRules';
import { birthdayNameOf, kdateCountLine, kdateEntryDateLine, kdateEntryTitle } from './kdateTexts';
import type { KdateData } from './useKdateViewModel';

export interface WordedEntry {
  entryId: KdateEntryId;
  title: string;
  countLine: string;
  dateLine: string;
  dayCount: number;
  dayUnit: string;
}

/** The entries as of now, as cards and rows show them. */
export function useWordedEntries({ agent, userBirthDate }: KdateData): WordedEntry[] {
  const { t, i18n } = useTranslation('common');
  // One Date serves the whole list, so that no two entries count from different moments.
  const now = new Date(useFormats().nowMs());
  return buildKdateEntries({ agentCreatedAt: agent.createdAt, userBirthDate, now }).map((entry) => ({
    entryId: entry.id,
    title: kdateEntryTitle(t, entry.id, birthdayNameOf(agent)),
    countLine: kdateCountLine(t, entry),
    dateLine: kdateEntryDateLine(t, entry, i18n.language),
    dayCount: entry.dayCount,
    dayUnit: t('kdate.dayUnit', { count: entry.dayCount }),
  }));
}
