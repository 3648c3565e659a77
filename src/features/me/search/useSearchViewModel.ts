import { useState } from 'react';
import { searchExplore, searchPeople } from '@/core/api/content';
import { succeeded, type LoadState } from '@/core/api/loadState';
import { useTimeout } from '@/core/commands/useTimeout';
import { useLoad } from '@/core/lists/useLoad';
import type { SearchPersonResult, SearchPostResult } from '@/core/records/contents';
import { useRecentSearchStore } from './recentSearchStore';
import type { SearchTab } from './SearchTabs';

const TYPING_PAUSE_MS = 350;

export interface Found {
  term: string;
  people: readonly SearchPersonResult[];
  posts: readonly SearchPostResult[];
}

async function find(term: string): Promise<Found> {
  const [people, posts] = await Promise.all([searchPeople(term), searchExplore(term)]);
  return { term, people, posts };
}

/** `linkedQuery` is what the link to the screen asks for; like typing, it doesn't enter the history. */
export function useSearchViewModel(linkedQuery: string) {
  const addRecent = useRecentSearchStore((store) => store.addRecent);
  const [query, setQuery] = useState(linkedQuery.trim());
  const [tab, setTab] = useState<SearchTab>('all');
  /** What is searched for: the query as it was at the last pause or submit. */
  const [term, setTerm] = useState('');
  const { result, retry, refresh } = useLoad({
    key: 'search',
    choice: term,
    gate: term ? 'load' : 'wait',
    load: () => find(term),
  });

  const startOver = (text: string) => {
    setTab('all');
    setQuery(text);
  };
  const [followedLink, setFollowedLink] = useState(linkedQuery);
  if (linkedQuery !== followedLink) {
    setFollowedLink(linkedQuery);
    startOver(linkedQuery.trim());
  }

  const runSearch = () => {
    setTerm(query.trim());
    if (!query.trim()) setTab('all');
  };
  useTimeout(runSearch, TYPING_PAUSE_MS, query);

  const failure = succeeded(result) ? result.refreshError : null;
  const results: LoadState<Found> = failure ? { kind: 'error', error: failure } : result;
  return {
    query,
    tab,
    /** Null while there is nothing to search for. */
    results: term ? results : null,
    setQuery,
    setTab,
    retry: () => void retry(),
    submit: () => {
      addRecent(query);
      if (query.trim() === term) void refresh();
      else runSearch();
    },
    chooseSuggestion: (suggestion: string) => {
      addRecent(suggestion);
      startOver(suggestion);
    },
    /** A query that led somewhere is worth keeping. */
    rememberQuery: () => addRecent(query),
  };
}
