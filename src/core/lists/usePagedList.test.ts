/*
 * Drives the list and record hooks through requests that stay pending until a test settles them,
 * so that the states between asking and answering can be checked. Requests are settled by their
 * position in the order of asking, and some tests record what is drawn on each render. The user
 * and the language are shared by the tests and changed in place, whereas servers and request lists
 * are made anew.
 */
import { act, renderHook } from '@testing-library/react-native';
import { explainedFailure } from '@/core/api/request/errors';
import i18n from '@/i18n/i18n';
import type { Choice } from './pagedList';
import { useLoad } from './useLoad';
import { usePagedList } from './usePagedList';

/**
 * The `mock` prefix is needed: Jest hoists the factory below and lets it refer to outer variables
 * named so. Its functions read the object when called, so changing it in place switches users.
 */
const mockUser = { identity: 'user_1', sessionEpoch: 1 };
jest.mock('@/core/session/identity', () => ({
  useAuthIdentity: () => ({ ...mockUser }),
  currentSessionEpoch: () => mockUser.sessionEpoch,
}));

/** Requests that stay pending until the test answers them, named by list and language. */
function slowServer() {
  // Answered requests stay in the array, so an index remains the place in the order of asking: 1
  // is the second request.
  const waiting: { name: string; answer(rows: string[], next?: string): void }[] = [];
  return {
    asked: () => waiting.map(({ name }) => name),
    load: (name: string) =>
      new Promise<{ items: string[]; next: string | null; extra: undefined }>((resolve) =>
        waiting.push({
          name: `${name} ${i18n.language}`,
          answer: (items, next) => resolve({ items, next: next ?? null, extra: undefined }),
        }),
      ),
    answer: (index: number, rows: string[], next?: string) =>
      act(async () => waiting[index]?.answer(rows, next)),
  };
}
const listOf = (server: ReturnType<typeof slowServer>) => (key: string) =>
  usePagedList({ key, load: () => server.load(key), idOf: (row: string) => row });

it.each([
  ['another user', () => Object.assign(mockUser, { identity: 'user_2', sessionEpoch: 2 }), 'a en'],
  ['another language', () => i18n.changeLanguage('ja'), 'a ja'],
])('shows nothing of what %s was shown', async (_, change, asked) => {
  const server = slowServer();
  const { result, rerender } = await renderHook(listOf(server), { initialProps: 'a' });
  await server.answer(0, ['mine'], '2');
  expect(result.current).toMatchObject({
    result: { kind: 'success', data: ['mine'], refreshing: false, refreshError: null },
    hasMore: true,
  });

  await act(async () => void change());
  // The key is still `a`. Nothing tells React that `mockUser` has changed, so the hook needs this
  // render to read the new user.
  await rerender('a');
  expect(result.current).toMatchObject({ result: { kind: 'loading' }, items: [], hasMore: false });
  await server.answer(1, ['theirs']);
  expect(result.current.items).toEqual(['theirs']);
  expect(server.asked()).toEqual(['a en', asked]);
  await act(async () => i18n.changeLanguage('en'));
});

it('never draws the rows of a former key', async () => {
  const server = slowServer();
  const drawn: string[] = [];
  const useList = listOf(server);
  const { rerender } = await renderHook(
    (key: string) => {
      const { items } = useList(key);
      // Written during render, so even a single frame of `b` with the rows of `a` would leave `b:
      // of a` behind.
      drawn.push(`${key}: ${items.join()}`);
    },
    { initialProps: 'a' },
  );
  await server.answer(0, ['of a']);
  await rerender('b');
  await server.answer(1, ['of b']);
  expect([...new Set(drawn)]).toEqual(['a: ', 'a: of a', 'b: ', 'b: of b']);
});

it('loads on when the last row is hidden', async () => {
  const server = slowServer();
  const { result, rerender } = await renderHook(
    (hidden: string) =>
      usePagedList({
        key: 'a',
        load: () => server.load('a'),
        idOf: (row: string) => row,
        isVisible: (row) => row !== hidden,
      }),
    { initialProps: '' },
  );
  // The row is visible at first: 1 visible row against 0 before ends the load after one page, with
  // cursor `2` left over. Hiding `x` makes the list ask for that page unprompted.
  await server.answer(0, ['x'], '2');
  await rerender('x');
  expect(result.current.loadingMore).toBe(true);
  await server.answer(1, ['y']);
  expect(result.current.items).toEqual(['y']);
});

it('shows what the gate says', async () => {
  const server = slowServer();
  const { result, rerender } = await renderHook(
    (gate: 'wait' | 'empty' | 'pause') =>
      usePagedList({ key: 'a', gate, load: () => server.load('a'), idOf: (row: string) => row }),
    { initialProps: 'wait' },
  );
  expect(result.current.result).toEqual({ kind: 'loading' });
  await rerender('empty');
  expect(result.current.result).toEqual({ kind: 'success', data: [] });
  await rerender('pause');
  expect(result.current.result).toEqual({ kind: 'loading' });
  expect(server.asked()).toEqual([]);
});

it('loads one record, and keeps what a command changed meanwhile', async () => {
  const answers: ((name: string) => void)[] = [];
  const failures: string[] = [];
  const { result } = await renderHook(() =>
    useLoad({
      key: 'agent:7',
      load: ({ mode }) =>
        new Promise<string>((resolve, reject) => {
          // An empty name rejects, with the load mode in the message; that is how `initial failed`
          // comes about.
          answers.push((name) => (name ? resolve(name) : reject(explainedFailure(`${mode} failed`))));
        }),
      onFailure: (error) => failures.push(error.msg),
    }),
  );
  expect(result.current.result).toEqual({ kind: 'loading' });
  await act(async () => answers[0]?.(''));
  expect(result.current.result).toMatchObject({ kind: 'error', error: { msg: 'initial failed' } });

  // `void` keeps `act` from awaiting the retry, which ends only with the answer that the next line
  // gives.
  await act(async () => void result.current.retry());
  await act(async () => answers[1]?.('Mira'));
  await act(async () => void result.current.refresh());
  expect(result.current.result).toMatchObject({ data: 'Mira', refreshing: true });
  // Applied at once and also recorded with the running refresh. The answer still says `Mira`, and
  // the recorded change turns it into `Mira II` again.
  await act(async () => result.current.update(() => 'Mira II'));
  await act(async () => answers[2]?.('Mira'));
  expect(result.current.result).toMatchObject({ data: 'Mira II', refreshing: false });
  expect(failures).toEqual(['initial failed']);
});

describe('a new choice', () => {
  /** Opens Mira's tab "a". Every response has one row and an extra, both named after the tab. */
  async function showFirstTab(keeps: Choice['keeps']) {
    const requests: ((works: boolean) => void)[] = [];
    const drawn: string[] = [];
    const { result, rerender } = await renderHook(
      ({ agent, tab }: { agent: string; tab: string }) => {
        const list = usePagedList<string, string>({
          key: agent,
          choice: { key: tab, keeps },
          idOf: (row) => row,
          // Merges like a timeline, which would show any row left over from the previous tab.
          merge: (held, page) => ({ ...page, items: [...held.items, ...page.items] }),
          load: () =>
            new Promise((resolve, reject) => {
              // The cursor never runs out, so `hasMore` can tell a loaded tab from one whose
              // answer is pending.
              const page = { items: [tab], extra: tab.toUpperCase(), next: 'more' };
              requests.push((works) => (works ? resolve(page) : reject(new Error('offline'))));
            }),
        });
        const view = `${list.result.kind} ${list.items.join() || '-'} ${list.extra ?? '-'}`;
        if (view !== drawn.at(-1)) drawn.push(view);
        return list;
      },
      { initialProps: { agent: 'mira', tab: 'a' } },
    );
    const answer = (index: number, works = true) => act(async () => requests[index]?.(works));
    await answer(0);
    // Drops the view from before the first answer, so the expected lists start at `success a A`.
    drawn.shift();
    return {
      result,
      drawn,
      requests,
      answer,
      choose: (tab: string, agent = 'mira') => rerender({ agent, tab }),
    };
  }

  it.each([
    ['rows', ['success a A', 'success c C']],
    ['extra', ['success a A', 'loading - A', 'success c C']],
  ] as const)('keeps the %s until the last choice has its answer', async (keeps, views) => {
    const { result, drawn, requests, answer, choose } = await showFirstTab(keeps);
    // Taken while `a` is chosen, so the change made with it later is meant for `a` and must not
    // touch the kept rows.
    const { update } = result.current;
    await choose('b');
    // Chosen before `b` has loaded, so `c` inherits what `b` had kept: the data of `a`.
    await choose('c');
    await act(() => result.current.loadMore());
    await act(async () => update((held) => ({ ...held, items: ['meant for a'] })));
    expect(result.current).toMatchObject({ isStale: true, hasMore: false });
    // The late answer for `b` belongs to a cancelled load and is dropped, hence no view with `b`.
    await answer(1);
    await answer(2);
    expect(drawn).toEqual(views);
    // One request for each tab: `loadMore` sends none while the first page of a choice is pending.
    expect(requests).toHaveLength(3);
    expect(result.current).toMatchObject({ isStale: false, hasMore: true });
  });

  it.each([
    ['rows', ['success a A', 'error - -', 'loading - -']],
    ['extra', ['success a A', 'loading - A', 'error - A', 'loading - A']],
  ] as const)('that keeps the %s fails and is tried again', async (keeps, views) => {
    const { result, drawn, answer, choose } = await showFirstTab(keeps);
    await choose('b');
    await answer(1, false);
    // Left unanswered, so the last view is a loading one. A failure drops the kept data unless the
    // choice keeps `extra`, so `A` survives only there.
    await act(async () => void result.current.retry());
    expect(drawn).toEqual(views);
  });

  it('changes what is kept too', async () => {
    const { result, choose } = await showFirstTab('extra');
    await choose('b');
    // While `b` loads, its own extra is null and stays so through `&&`; the kept `A` becomes
    // `followed`.
    await act(async () => result.current.update((held) => ({ ...held, extra: held.extra && 'followed' })));
    expect(result.current.extra).toBe('followed');
  });

  it.each(['key', 'user'])('keeps nothing for another %s', async (what) => {
    const { drawn, choose } = await showFirstTab('rows');
    // `b` stays unanswered, so at the next step the rows of `a` are merely kept ones, which a new
    // key or user must drop.
    await choose('b');
    if (what === 'user') mockUser.sessionEpoch += 1;
    await choose('c', what === 'key' ? 'sorrel' : 'mira');
    expect(drawn).toEqual(['success a A', 'loading - -']);
  });
});
