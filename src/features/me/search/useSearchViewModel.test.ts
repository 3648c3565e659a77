/*
 * Takes the search hook through one session on fake timers, with people searches that stay open
 * until the test answers them. So it can settle them out of order and check the pause, the results
 * shown meanwhile and the return to the first tab.
 */
import { act, renderHook } from '@testing-library/react-native';
import { searchPeople } from '@/core/api/content';
import { useSearchViewModel } from './useSearchViewModel';

jest.mock('@/core/api/content', () => ({ searchPeople: jest.fn(), searchExplore: async () => [] }));
jest.mock('./recentSearchStore', () => ({ useRecentSearchStore: () => jest.fn() }));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('searches after a pause, and shows the former results until those of the last query come', async () => {
  // The keys also record which terms were asked for.
  const answers = new Map<string, () => void>();
  jest
    .mocked(searchPeople)
    .mockImplementation((term) => new Promise((resolve) => void answers.set(term, () => resolve([]))));
  const { result } = await renderHook(() => useSearchViewModel(''));
  const type = async (text: string, pauseMs: number) => {
    await act(async () => result.current.setQuery(text));
    await act(() => jest.advanceTimersByTimeAsync(pauseMs));
  };
  const answer = (term: string) => act(async () => answers.get(term)?.());

  await type('t', 349);
  // One millisecond short of the pause, so the next keystroke restarts the wait and 't' and 'te'
  // are not searched for.
  await type('te', 349);
  await type('tea ', 350);
  expect([...answers.keys()]).toEqual(['tea']);
  await answer('tea');
  await act(async () => result.current.setTab('people'));

  await type('slow', 350);
  await type('fast', 350);
  expect(result.current.results).toMatchObject({ data: { term: 'tea' } });
  await answer('fast');
  // The older query is answered last and must not replace the newer one.
  await answer('slow');
  expect(result.current).toMatchObject({ tab: 'people', results: { data: { term: 'fast' } } });

  await type('  ', 350);
  expect(result.current).toMatchObject({ tab: 'all', results: null });
  // Only 'tea', 'slow' and 'fast': a blank query sends nothing.
  expect(answers.size).toBe(3);
});
