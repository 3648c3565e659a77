import { useRef, useState } from 'react';
import { searchExplore } from '@/core/api/content';
import { succeeded } from '@/core/api/loadState';
import { failureText } from '@/core/api/request/errors';
import { useLoad } from '@/core/lists/useLoad';
import { useTranslation } from '@/i18n/i18n';

/** A search that the field started hides the list; one pulled from the list leaves it in place. */
type SearchStart = 'field' | 'list';

/** Every search is a refresh of one list, so results stay until a newer search succeeds. */
export function useExploreSearch() {
  const { t } = useTranslation('common');
  const query = useRef('');
  const [start, setStart] = useState<SearchStart>('field');
  const { result, refresh } = useLoad({
    key: 'explore',
    load: async () => (query.current ? searchExplore(query.current) : []),
    onFailure: (error) => console.error('Search failed:', error),
  });

  const search = async (text: string, from: SearchStart) => {
    if (!text.trim()) return;
    query.current = text.trim();
    setStart(from);
    await refresh();
  };

  const loaded = succeeded(result) ? result : null;
  const error = result.kind === 'error' ? result.error : loaded?.refreshError;
  const running = loaded?.refreshing ? start : null;
  return {
    results: loaded?.data ?? [],
    /** Why the last search found nothing, if it failed. */
    failure: error ? failureText(error, t('states.error')) : null,
    isSearching: running === 'field',
    isRefreshing: running === 'list',
    search,
  };
}
