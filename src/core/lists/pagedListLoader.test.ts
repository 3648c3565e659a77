/*
 * Drives a paged list loader against a server that the test plays by hand. `setUp` records each
 * request as its mode and cursor, such as `more 2`, and leaves it open; the test then settles the
 * latest one, or an older one to play a late answer. Rows are single letters, so a list reads as a
 * string in which a liked row is a capital. Each test opens its list first and lets an answer
 * settle before it looks at the rows or at the next request.
 */
import { ApiException, connectionFailure } from '@/core/api/request/errors';
import type { Held, LoadMode, PagedListOptions } from './pagedList';
import { PagedListLoader, retryOfflineLists } from './pagedListLoader';
import { listPage, type ListPage } from './pages';

interface Row {
  id: string;
  liked?: boolean;
}
const rows = (ids: string): Row[] => [...ids].map((id) => ({ id }));
/**
 * Reads the held rows, so those hidden by `isVisible` appear here too. With `b` liked, the rows
 * `a` and `b` give `aB`.
 */
const shown = (loader: PagedListLoader<Row, undefined>) =>
  loader
    .state()
    .held.items.map(({ id, liked }) => (liked ? id.toUpperCase() : id))
    .join('');

/** A list whose requests the test answers, in the worst order. */
function setUp(options: Partial<PagedListOptions<Row>> = {}) {
  /** A failure with the status 0 is one of the connection. */
  const requests: { asked: string; answer(ids: string, next?: string): void; fail(status?: number): void }[] =
    [];
  const failures: LoadMode[] = [];
  // The loader reads this through a function, so a test can end the session during a load without
  // telling the loader.
  const session = { epoch: 1 };
  const loader = new PagedListLoader<Row, undefined>(
    {
      key: 'a',
      idOf: ({ id }) => id,
      load: ({ mode, cursor }) =>
        new Promise<ListPage<Row>>((resolve, reject) => {
          requests.push({
            asked: cursor ? `${mode} ${cursor}` : mode,
            answer: (ids, next) => resolve(listPage(rows(ids), { cursor: next })),
            fail: (status = 500) =>
              reject(
                status ? new ApiException(status, 'INTERNAL_ERROR', 'broken') : connectionFailure('cut'),
              ),
          });
        }),
      // The options are spread after this, so a test with its own `onFailure` would find
      // `failures` empty.
      onFailure: (_, mode) => failures.push(mode),
      ...options,
    },
    () => session.epoch,
  );
  // `setImmediate` fires after the pending microtasks, so the promise chain behind an answer has
  // run, up to the next request it sends.
  const settle = () => new Promise(setImmediate);
  /** Answers the latest request. */
  const answer = async (ids: string, next?: string) => {
    // Settling a request twice has no effect, so an answer meant for a request that was never sent
    // goes unnoticed. Only `asked()` proves that there was one.
    requests.at(-1)?.answer(ids, next);
    await settle();
  };
  const fail = async (status?: number) => {
    requests.at(-1)?.fail(status);
    await settle();
  };
  return {
    loader,
    requests,
    failures,
    session,
    settle,
    answer,
    fail,
    asked: () => requests.map((request) => request.asked),
  };
}
/**
 * Sets the like instead of toggling it, so the loader may run the change again over a later
 * answer.
 */
const like = (id: string) => (held: Held<Row>) => ({
  ...held,
  items: held.items.map((row) => (row.id === id ? { ...row, liked: true } : row)),
});

describe('paging', () => {
  it('appends pages, drops repeats and keeps the first of them', async () => {
    const { loader, answer, asked } = setUp();
    loader.open('a', 'load');
    await answer('abb', '2');
    void loader.loadMore();
    // The second call comes while `more 2` is running and must not ask for that page again.
    // Neither is awaited, because the answer is given only below.
    void loader.loadMore();
    await answer('cad', '3');
    expect(shown(loader)).toBe('abcd');
    expect(asked()).toEqual(['initial', 'more 2']);
  });

  it('goes on when a short page reports its end as soon as it is drawn', async () => {
    const { loader, answer, asked } = setUp();
    let drawn = '';
    // React renders a microtask after the change, and a list reports its end only once for the same rows.
    loader.subscribe(() => {
      // This is the only call for these rows. If the loader still counted as busy a microtask
      // after the change, the call would be lost and paging would stop.
      if (shown(loader) !== drawn) void Promise.resolve().then(loader.loadMore);
      drawn = shown(loader);
    });
    loader.open('a', 'load');
    await answer('a', '2');
    await answer('b', '3');
    expect(asked()).toEqual(['initial', 'more 2', 'more 3']);
  });

  it.each([
    ['repeats the cursor it was sent', '2'],
    ['gives none', undefined],
  ])('ends when the server %s', async (_, next) => {
    const { loader, answer, asked } = setUp();
    loader.open('a', 'load');
    await answer('a', '2');
    void loader.loadMore();
    // The answer to cursor 2 names 2 again or names nothing. Both must leave `next` null, or the
    // list would fetch the same page over and over.
    await answer('b', next);
    await loader.loadMore();
    expect(asked()).toEqual(['initial', 'more 2']);
    expect(loader.state().held.next).toBeNull();
  });

  it('asks for the same page again after a failure', async () => {
    const { loader, answer, fail, asked, failures } = setUp();
    loader.open('a', 'load');
    await answer('a', '2');
    void loader.loadMore();
    // The failure must leave the cursor alone as well as the rows, so that the next call sends
    // `more 2` again and skips nothing.
    await fail();
    expect(shown(loader)).toBe('a');
    void loader.loadMore();
    await answer('b');
    expect(shown(loader)).toBe('ab');
    expect(asked()).toEqual(['initial', 'more 2', 'more 2']);
    expect(failures).toEqual(['more']);
  });

  it('loads on while a load has brought nothing to see', async () => {
    const hidden = 'xyz';
    const { loader, answer, asked } = setUp({ isVisible: ({ id }) => !hidden.includes(id) });
    loader.open('a', 'load');
    await answer('x', '2');
    // `x` is hidden, so the same load goes on with cursor 2, and the list doesn't count as loaded
    // until `a` arrives.
    expect(loader.state().isLoaded).toBe(false);
    await answer('a', '3');
    expect(loader.state().isLoaded).toBe(true);
    void loader.loadMore();
    // `a` is visible already, but what counts is what this load has brought: `y` is hidden, so one
    // call fetches the cursors 3 and 4.
    await answer('y', '4');
    await answer('b', '5');
    expect(asked()).toEqual(['initial', 'initial 2', 'more 3', 'more 4']);

    // A refresh keeps the old rows until there are new ones.
    void loader.refresh();
    await answer('z', '2');
    expect(shown(loader)).toBe('xayb');
    await answer('c');
    expect(shown(loader)).toBe('zc');
  });

  it('does not run in circles with a server that does', async () => {
    const { loader, answer, asked } = setUp();
    loader.open('a', 'load');
    await answer('', '2');
    await answer('', '3');
    // Points back to cursor 2, which this load has already followed, so it stops after three
    // requests and counts as loaded, though empty.
    await answer('', '2');
    expect(asked()).toHaveLength(3);
    expect(loader.state().isLoaded).toBe(true);
  });

  it('fills page by page for as long as the screen wants', async () => {
    const { loader, answer } = setUp({ loadsOn: (held) => held.items.length < 4 });
    loader.open('a', 'load');
    await answer('ab', '2');
    // Two rows already show while the load runs on, because `loadsOn` wants four. The next page
    // makes four, and the load ends although cursor 3 is left.
    expect([shown(loader), loader.state().running]).toEqual(['ab', 'initial']);
    await answer('cd', '3');
    expect([shown(loader), loader.state().running]).toEqual(['abcd', null]);
  });
});

describe('reloading', () => {
  it.each<[string, Partial<PagedListOptions<Row>>, string[]]>([
    ['the first page', {}, ['silent']],
    ['as many rows as are held', { silentDepth: 'shown' }, ['silent', 'silent 2']],
  ])('reads %s silently', async (_, options, expected) => {
    const { loader, answer, asked } = setUp(options);
    loader.open('a', 'load');
    await answer('ab', '2');
    void loader.loadMore();
    await answer('cd', '3');

    void loader.reload();
    // A new row `x` has moved the others along by one, so the pages are now `xa` and `bc`.
    await answer('xa', '2');
    if (expected.length > 1) {
      expect(shown(loader)).toBe('abcd'); // never shrinks in between
      await answer('bc', '3');
    }
    // The deep reload stops at four rows, as many as were held, so `d` drops off the end. The
    // plain one falls back to the two rows of the first page.
    expect(shown(loader)).toBe(expected.length > 1 ? 'xabc' : 'xa');
    expect(asked().slice(2)).toEqual(expected);
  });

  it('makes a silent reload wait for the next page, and several of them one', async () => {
    const { loader, answer, asked } = setUp();
    loader.open('a', 'load');
    await answer('a', '2');
    void loader.loadMore();
    // All three wait for `more 2` and then share a single `silent` request.
    const reloads = Promise.all([loader.reload(), loader.reload(), loader.reload()]);
    await answer('b', '3');
    expect([shown(loader), ...asked()]).toEqual(['ab', 'initial', 'more 2', 'silent']);
    void loader.loadMore(); // queued behind the reload
    // The reload replaces the cursor too, so the queued next page asks for `n2` and not for the
    // old 3.
    await answer('n', 'n2');
    await reloads;
    await answer('o');
    expect([shown(loader), ...asked()]).toEqual(['no', 'initial', 'more 2', 'silent', 'more n2']);
  });

  it('lets the next page interrupt a reload of all rows, which then begins again for all who wait for it', async () => {
    const { loader, requests, answer, asked, settle } = setUp({ silentDepth: 'shown' });
    loader.open('a', 'load');
    await answer('ab', '2');
    // Counts the reloads that have resolved. It must stay 0 while the interrupted reload is still
    // owed, and reach 2 once the repeated one is done.
    let reloaded = 0;
    void loader.reload().then(() => reloaded++);
    void loader.reload().then(() => reloaded++);
    void loader.loadMore();
    await settle();
    // Index 1 is the interrupted reload, whose late answer must change nothing.
    requests[1]?.answer('late');
    await answer('cd', '3');
    expect([shown(loader), reloaded]).toEqual(['abcd', 0]);

    // Four rows are held by now and this page has three, so the reload goes on to cursor 2 and
    // ends with five.
    await answer('nab', '2');
    await answer('cd', '3');
    expect([shown(loader), reloaded]).toEqual(['nabcd', 2]);
    expect(asked()).toEqual(['initial', 'silent', 'more 2', 'silent', 'silent 2']);
  });

  it('is not interrupted for ever by a next page that fails, while no row is visible', async () => {
    // Liked rows are hidden here, so the like below leaves the list holding `a` with nothing
    // visible.
    const { loader, answer, fail, asked } = setUp({ silentDepth: 'shown', isVisible: ({ liked }) => !liked });
    loader.open('a', 'load');
    await answer('a', '2');
    loader.update('a', like('a'));
    void loader.reload();
    void loader.loadMore();
    // Without a visible row the next page waits its turn, and `more 2` goes out only after the
    // reload has brought `b`.
    expect(asked()).toEqual(['initial', 'silent']);
    await answer('b', '2');
    await fail();
    expect([shown(loader), ...asked()]).toEqual(['b', 'initial', 'silent', 'more 2']);
  });

  it('reloads once more for what changed during a reload', async () => {
    const { loader, answer, asked } = setUp();
    loader.open('a', 'load');
    void loader.reload();
    await answer('a');
    // The `silent` request on its way may have missed this change, so another must follow it.
    // Joining the running one would leave `b` on the screen.
    void loader.reload();
    await answer('b');
    await answer('c');
    expect([shown(loader), ...asked()]).toEqual(['c', 'initial', 'silent', 'silent']);
  });

  it('voids whatever runs and waits when the user pulls', async () => {
    const { loader, requests, answer, asked, settle } = setUp();
    loader.open('a', 'load');
    await answer('a', '2');
    void loader.loadMore();
    // Waits behind `more 2` and never gets a request of its own, but must still resolve, because
    // the refresh covers it.
    const waiting = loader.reload();
    const refreshed = loader.refresh();
    await answer('r', 'r2');
    await Promise.all([waiting, refreshed]);
    requests[1]?.answer('late', '3');
    await settle();
    expect([shown(loader), loader.state().held.next]).toEqual(['r', 'r2']);
    expect(asked()).toEqual(['initial', 'more 2', 'refresh']);
  });

  it('keeps the rows when a refresh fails', async () => {
    const { loader, answer, fail, failures } = setUp();
    loader.open('a', 'load');
    await answer('a', '2');
    void loader.refresh();
    await fail();
    expect([shown(loader), loader.state().held.next, loader.state().failure?.msg]).toEqual([
      'a',
      '2',
      'broken',
    ]);
    expect(failures).toEqual(['refresh']);
  });

  it.each([
    ['the page after the current one', 'cd', 'cd', ['refresh 2']],
    ['the first page when nothing follows', '', 'ab', ['refresh 2', 'refresh']],
  ])('pulls in %s', async (_, following, result, expected) => {
    const { loader, answer, asked } = setUp({ refreshFrom: 'next' });
    loader.open('a', 'load');
    await answer('ab', '2');
    void loader.refresh();
    // When nothing follows, the rows and the cursor are both empty, and the same pull goes on to
    // ask for the first page.
    await answer(following, following && '3');
    if (!following) await answer('ab', '2');
    expect(shown(loader)).toBe(result);
    expect(asked().slice(1)).toEqual(expected);
  });

  it('pulls in the first page when the server has forgotten the cursor, and asks for it only once', async () => {
    const { loader, answer, fail, asked, failures } = setUp({ refreshFrom: 'next' });
    loader.open('a', 'load');
    await answer('ab', '2');
    void loader.refresh();
    await fail(410);
    await answer('cd', '3');
    expect(shown(loader)).toBe('cd');

    void loader.refresh();
    await fail(404);
    // The first 404 was for cursor 3 and led to the first page. This one is for the first page
    // itself, which has no cursor to forget, so it is the one failure reported.
    await fail(404);
    expect(asked().slice(1)).toEqual(['refresh 2', 'refresh', 'refresh 3', 'refresh']);
    expect(failures).toEqual(['refresh']);
  });

  it('finds the rows that follow anew when the server has forgotten the cursor', async () => {
    const { loader, answer, fail, asked } = setUp({ refreshFrom: 'next' });
    loader.open('a', 'load');
    await answer('ab', '2');
    void loader.loadMore();
    await fail(410);
    // The first page, asked for in the mode `more`, brings only rows already held. The load
    // therefore goes on to cursor 3, where `c` is new and `b` is dropped as a repeat.
    await answer('ab', '3');
    await answer('bc', '4');
    expect(shown(loader)).toBe('abc');
    expect(asked().slice(1)).toEqual(['more 2', 'more', 'more 3']);
  });
});

it('starts anew, once the phone is online again, if its first page failed for want of a connection', async () => {
  const cutOff = setUp();
  const broken = setUp();
  const closed = setUp();
  for (const { loader } of [cutOff, broken, closed]) loader.open('a', 'load');
  // Only `cutOff` qualifies for a retry: `broken` got a status from the server, and `closed` is no
  // longer open. Hence the counts 2, 1 and 1.
  await broken.fail();
  await closed.fail(0);
  closed.loader.close();
  await cutOff.fail(0);
  retryOfflineLists();
  expect([cutOff, broken, closed].map(({ asked }) => asked().length)).toEqual([2, 1, 1]);

  // Later failures leave rows on the screen, which may be those of yesterday only after a silent reload.
  await cutOff.answer('ab');
  void cutOff.loader.refresh();
  await cutOff.fail(0);
  retryOfflineLists();
  expect(cutOff.asked()).toEqual(['initial', 'initial', 'refresh']);
  void cutOff.loader.reload();
  await cutOff.fail(0);
  retryOfflineLists();
  expect(cutOff.asked().slice(3)).toEqual(['silent', 'silent']);
});

describe('changes made while a page loads', () => {
  it.each<[string, (loader: PagedListLoader<Row, undefined>) => Promise<void>]>([
    ['next page', (loader) => loader.loadMore()],
    ['silent reload', (loader) => loader.reload()],
    ['refresh', (loader) => loader.refresh()],
  ])('hold for the answer of a %s', async (_, load) => {
    const { loader, answer } = setUp();
    loader.open('a', 'load');
    await answer('ab', '2');
    void load(loader);
    loader.update('a', like('b'));
    loader.update('a', (held) => ({ ...held, items: held.items.filter(({ id }) => id !== 'a') }));
    // Adds `n` without looking for it. When the answer brings its own `n`, the one in front stays
    // and the other goes as a repeat.
    loader.update('a', (held) => ({ ...held, items: [{ id: 'n' }, ...held.items] }));
    expect(shown(loader)).toBe('nB');
    // The server knows of none of the three changes yet, so they must be applied again over its
    // answer.
    await answer('abn');
    expect(shown(loader)).toBe('nB');
  });

  it('show before the first answer and stay in front of it', async () => {
    const { loader, answer } = setUp();
    loader.open('a', 'load');
    loader.update('a', (held) => ({ ...held, items: [{ id: 'n' }, ...held.items] }));
    expect([shown(loader), loader.state().isLoaded]).toEqual(['n', false]);
    await answer('ab');
    expect(shown(loader)).toBe('nab');
  });

  it('are dropped when the list has become another', async () => {
    const { loader, answer } = setUp();
    loader.open('a', 'load');
    await answer('ab');
    loader.open('b', 'load');
    await answer('ab');
    // `a` is the key of the list that was open before. Both lists hold a row `a`, so a change let
    // through would show as `Ab`.
    loader.update('a', like('a'));
    expect(shown(loader)).toBe('ab');
  });
});

describe('who may load', () => {
  it('drops an answer that comes after a sign-out, before the screen has noticed', async () => {
    const { loader, session, answer, fail, failures } = setUp();
    loader.open('a', 'load');
    // Nobody calls the loader here, so it must compare the sessions itself when the answer
    // arrives.
    session.epoch = 2;
    await answer('secret');
    expect([shown(loader), loader.state().isLoaded]).toEqual(['', false]);
    void loader.reload();
    session.epoch = 3;
    await fail();
    expect(failures).toEqual([]);
  });

  it('voids a load when the key changes', async () => {
    const { loader, requests, answer, settle } = setUp();
    loader.open('a', 'load');
    loader.close();
    loader.open('b', 'load');
    await answer('b');
    // List `a` answers last, when `b` is already on the screen.
    requests[0]?.answer('a');
    await settle();
    expect(shown(loader)).toBe('b');
  });

  it.each([
    { gate: 'wait', held: '', then: 'initial' },
    { gate: 'empty', held: '', then: 'initial' },
    { gate: 'pause', held: 'ab', then: 'silent' },
  ] as const)('holds "$held" while the gate says $gate', async ({ gate, held, then }) => {
    const { loader, answer, asked, settle } = setUp();
    loader.open('a', 'load');
    await answer('ab', '2');
    // Leaves `more 2` open while the gate shuts, so that `late` is an answer to ignore.
    void loader.loadMore();
    loader.close();
    loader.open('a', gate);
    await answer('late');
    // None of these may send a request, and awaiting them shows that they still resolve instead of
    // hanging until the gate opens.
    await Promise.all([loader.retry(), loader.refresh(), loader.reload(), loader.loadMore()]);
    expect(shown(loader)).toBe(held);

    loader.close();
    loader.open('a', 'load');
    await settle();
    expect(asked()).toEqual(['initial', 'more 2', then]);
  });

  it.each([
    { rows: 'ab', fails: true, restartsIfEmptyOrFailed: false, then: 'silent' },
    { rows: '', fails: false, restartsIfEmptyOrFailed: false, then: 'silent' },
    { rows: 'ab', fails: false, restartsIfEmptyOrFailed: true, then: 'silent' },
    { rows: 'ab', fails: true, restartsIfEmptyOrFailed: true, then: 'initial' },
    { rows: '', fails: false, restartsIfEmptyOrFailed: true, then: 'initial' },
  ])('resumes offline: %j', async ({ rows: ids, fails, restartsIfEmptyOrFailed, then }) => {
    const { loader, answer, fail, asked } = setUp({ restartsIfEmptyOrFailed });
    loader.open('a', 'load');
    await answer(ids);
    // Gives the list its latest outcome before the pause, a failure or the same rows again, on
    // which the way it resumes depends.
    void loader.refresh();
    await (fails ? fail() : answer(ids));
    for (const gate of ['pause', 'load'] as const) {
      loader.close();
      loader.open('a', gate);
    }
    await fail();
    expect(asked().at(-1)).toBe(then);
    // A failed silent reload leaves the list loaded with its rows, while a restart has emptied it
    // and has nothing to show.
    expect([loader.state().isLoaded, shown(loader)]).toEqual(then === 'silent' ? [true, ids] : [false, '']);
  });
});
