/*
 * Keeps up to twelve past search terms in a zustand store and mirrors them to persisted storage.
 * Hydration and additions pass through the same tidying, so the list in memory stays trimmed,
 * capped and free of terms that differ only in case. Changes reach memory first and are then
 * written out without being awaited.
 */
import { create } from 'zustand';
import { isRecord } from '@/core/format/untyped';
import { persistFields } from '@/core/stores/persisted';

const MAX_RECENT = 12;
const NOT_SAVED = '[recent-search] failed to persist history';

/** Trimmed, without blanks, and of terms that differ only in case the first. */
function tidy(terms: readonly string[]): string[] {
  // A Map keeps the order of insertion, so the newest spelling wins: adding "Tea" to ["tea",
  // "milk"] gives ["Tea", "milk"].
  const byLowerCase = new Map<string, string>();
  for (const term of terms.map((untrimmed) => untrimmed.trim())) {
    if (term && !byLowerCase.has(term.toLowerCase())) byLowerCase.set(term.toLowerCase(), term);
  }
  return [...byLowerCase.values()].slice(0, MAX_RECENT);
}

const encode = (recent: readonly string[]) => JSON.stringify({ state: { recent }, version: 1 });

function decode(text: string | null): string[] {
  if (text === null) return [];
  const stored: unknown = JSON.parse(text);
  const recent = isRecord(stored) && isRecord(stored.state) ? stored.state.recent : undefined;
  // Text that isn't JSON has already thrown in the parse; a list with a few entries that aren't
  // strings merely loses those.
  if (!Array.isArray(recent)) throw new Error('The stored history is not a list.');
  return recent.filter((term) => typeof term === 'string');
}

interface RecentSearchStore {
  /** Newest first. */
  recent: readonly string[];
  addRecent(term: string): void;
  clearRecent(): void;
}

/** What was searched for on this phone, whoever was signed in. */
export const useRecentSearchStore = create<RecentSearchStore>()((set, get) => {
  const fields = persistFields({ recent: 'kestova-recent-searches-v1' });
  // Terms added before the stored ones arrive are put in front, so hydration keeps them and ranks
  // them as newer.
  void fields.hydrate(
    (textOf) => set({ recent: tidy([...get().recent, ...decode(textOf('recent'))]) }),
    '[recent-search] failed to hydrate persisted history',
  );

  return {
    recent: [],

    addRecent(term) {
      if (!term.trim()) return;
      set({ recent: tidy([term, ...get().recent]) });
      void fields.writeMerged('recent', () => encode(get().recent), NOT_SAVED);
    },

    clearRecent() {
      set({ recent: [] });
      void fields.write('recent', encode([]), NOT_SAVED);
    },
  };
});
