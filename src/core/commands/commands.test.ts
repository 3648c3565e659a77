/*
 * Presses the commands of `useCommand` inside a rendered hook and checks which presses start work,
 * what their promises tell and which keys `running` shows meanwhile. Most tests hold the work open
 * through `slowWork`, so a second press surely meets an unfinished first. Calls that change the
 * running keys go through `act`, so `result.current` is up to date when it is read afterwards. The
 * last test needs no React, as `once` shares promises through a map.
 */
import { act, renderHook } from '@testing-library/react-native';
import { once, useCommand, useLane } from './commands';

/** Work whose end the test decides. */
function slowWork() {
  const started: string[] = [];
  const ends = new Map<string, () => void>();
  const run = (id: string) => {
    started.push(id);
    // A later run with the same id replaces this entry, so `end` settles only the latest one.
    return new Promise<string>((resolve) => ends.set(id, () => resolve(`${id} done`)));
  };
  return { started, run, end: async (id: string) => act(async () => ends.get(id)?.()) };
}

it('runs once for two presses in the same instant, and again after it has ended', async () => {
  const work = slowWork();
  const save = () => work.run('save');
  const { result } = await renderHook(() => useCommand(save));
  const press = result.current;
  let outcomes: Promise<unknown[]> = Promise.resolve([]);
  await act(async () => {
    // `runAlone` adds the key before its first await, so the second call already finds it taken,
    // though nothing has rendered yet.
    outcomes = Promise.all([press(), press()]);
  });
  expect(result.current.running.size).toBe(1);
  // A memoised view re-renders only if it is passed a new function.
  expect(result.current).not.toBe(press);
  await work.end('save');
  await expect(outcomes).resolves.toEqual([{ ran: true, value: 'save done' }, { ran: false }]);
  expect(result.current.running.size).toBe(0);

  // The function of the first render still works, because it holds the same `RunningKeys` as the
  // newer ones.
  await act(async () => void press());
  expect(work.started).toEqual(['save', 'save']);
});

it('runs rows side by side, each once', async () => {
  const work = slowWork();
  const { result } = await renderHook(() => useCommand(work.run, { key: (id) => id }));
  await act(async () => {
    for (const id of ['1', '2', '1']) void result.current(id);
  });
  expect(work.started).toEqual(['1', '2']);
  await work.end('1');
  expect([...result.current.running]).toEqual(['2']);
});

it('lets one command of a lane run at a time', async () => {
  const work = slowWork();
  const { result } = await renderHook(() => {
    const lane = useLane();
    const accept = useCommand(() => work.run('accept'), { lane });
    const reject = useCommand(() => work.run('reject'), { lane, key: () => 'reject' });
    return { lane, accept, reject };
  });
  await act(async () => {
    void result.current.accept();
    void result.current.reject();
  });
  expect(work.started).toEqual(['accept']);
  const { lane, accept, reject } = result.current;
  // The lane and `accept` each hold one key, the empty one. `reject` was turned away before it
  // could add its own.
  expect([lane, accept, reject].map(({ running }) => running.size)).toEqual([1, 1, 0]);

  await work.end('accept');
  await act(async () => void result.current.reject());
  expect(work.started).toEqual(['accept', 'reject']);
});

it('is free again after a failure, which reaches the press', async () => {
  const run = jest.fn().mockRejectedValueOnce(new Error('offline')).mockResolvedValueOnce('sent');
  const { result } = await renderHook(() => useCommand(run));
  await act(async () => expect(result.current()).rejects.toThrow('offline'));
  await act(async () => expect(result.current()).resolves.toEqual({ ran: true, value: 'sent' }));
});

it('shares what several places ask for at the same time', async () => {
  let answers = 0;
  const ask = () => once('profile:user_1', async () => ++answers);
  await expect(Promise.all([ask(), ask()])).resolves.toEqual([1, 1]);
  // The entry is deleted before the shared promise settles, so this call runs anew and counts to
  // 2.
  await expect(ask()).resolves.toBe(2);
});
