/*
 * Tests the search hook with overlapping and failing requests, the network call being mocked. The
 * first half keeps two searches open and answers them in reverse order; the second makes a third
 * one fail, starting from the results the first half left.
 */
import { act, renderHook } from '@testing-library/react-native';
import { searchExplore } from '@/core/api/content';
import { explainedFailure } from '@/core/api/request/errors';
import type { SearchPostResult } from '@/core/records/contents';
import { useExploreSearch } from './useExploreSearch';

jest.mock('@/core/api/content', () => ({ searchExplore: jest.fn() }));

const found = (id: string): SearchPostResult => ({ id, title: id, contentRole: 'moment' });

test('of overlapping searches the last one counts, and a failure keeps what is shown', async () => {
  // Holds the resolver of each open search, keyed by the text the hook passes on. That text is
  // trimmed, so ' fast ' is answered under 'fast'.
  const answers = new Map<string, (results: SearchPostResult[]) => void>();
  jest
    .mocked(searchExplore)
    .mockImplementation((query) => new Promise((resolve) => void answers.set(query, resolve)));
  const { result } = await renderHook(() => useExploreSearch());

  await act(async () => {
    // Not awaited: the promise stays open until its resolver is called further down, so waiting
    // here would hang the test.
    void result.current.search('slow', 'field');
    void result.current.search(' fast ', 'list');
    answers.get('fast')?.([found('fast')]);
  });
  // The older search answers last, and its result must be dropped.
  await act(async () => answers.get('slow')?.([found('slow')]));
  expect(result.current).toMatchObject({
    results: [found('fast')],
    isSearching: false,
    isRefreshing: false,
  });

  const report = jest.spyOn(console, 'error').mockImplementation();
  jest.mocked(searchExplore).mockRejectedValue(explainedFailure('The search rests.'));
  await act(() => result.current.search('next', 'field'));
  expect(report).toHaveBeenCalledWith(
    'Search failed:',
    expect.objectContaining({ msg: 'The search rests.' }),
  );
  expect(result.current).toMatchObject({
    results: [found('fast')],
    failure: 'The search rests.',
    isSearching: false,
  });
});
