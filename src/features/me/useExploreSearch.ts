import { useRef, useState } from 'react';
import { searchExplore } from '@/core/api/content';
import { failureText } from '@/core/api/errors';
import type { SearchPostResult } from '@/core/records/contents';
import { useTranslation } from '@/i18n/i18n';

/** A search that the field started hides the list; one pulled from the list leaves it in place. */
type SearchStart = 'field' | 'list';

/** Results stay until a newer search succeeds; of searches that overlap only the last one counts. */
export function useExploreSearch() {
  const { t } = useTranslation('common');
  const [results, setResults] = useState<readonly SearchPostResult[]>([]);
  const [running, setRunning] = useState<SearchStart | null>(null);
  /** Why the last search found nothing, if it failed. */
  const [failure, setFailure] = useState<string | null>(null);
  const latest = useRef(0);

  const search = async (text: string, start: SearchStart) => {
    const query = text.trim();
    if (!query) return;
    const turn = ++latest.current;
    const isLatest = () => turn === latest.current;

    setRunning(start);
    setFailure(null);
    try {
      const found = await searchExplore(query);
      if (isLatest()) setResults(found);
    } catch (error) {
      console.error('Search failed:', error);
      if (isLatest()) setFailure(failureText(error, t('states.error')));
    }
    if (isLatest()) setRunning(null);
  };

  return { results, failure, isSearching: running === 'field', isRefreshing: running === 'list', search };
}
