/*
 * Tests `persistFields` against a storage double that holds its answers back until `answerAll`
 * releases them, so that writes and clears can fall in the middle of a read. `setUp` gives each
 * test new fields, two stored texts and a `memory` that `hydrate` fills as a store would. The
 * tests then compare the memory, the stored texts, the warnings or the results. A storage call
 * must not be awaited before `answerAll` has been started, or the test would hang.
 */
import { wait } from '@/core/commands/wait';
import { storage } from '@/platform/storage';
import { persistFields } from './persisted';

/** Storage that answers when the test says so, and fails when told. */
const mockStored = new Map<string, string>();
const mockWaiting: (() => void)[] = [];
let mockIsBroken = false;
const mockTurn = <T>(act: () => T) =>
  new Promise<T>((resolve, reject) => {
    // Whether a call fails is settled when it is made, not when it is answered.
    const isBroken = mockIsBroken;
    mockWaiting.push(() => (isBroken ? reject(new Error('disk full')) : resolve(act())));
  });
// Jest moves this call above the imports, which is why the outer variables it uses have names that
// begin with `mock`. They are touched only when a storage function is called, after they have been
// set.
jest.mock('@/platform/storage', () => ({
  storage: {
    multiGet: jest.fn((keys: string[]) => {
      // The read returns what was stored when it began, however late it ends.
      const found = Object.fromEntries(keys.map((key) => [key, mockStored.get(key) ?? null]));
      return mockTurn(() => found);
    }),
    setItem: jest.fn((key: string, text: string) => mockTurn(() => mockStored.set(key, text))),
    removeItem: jest.fn((key: string) => mockTurn(() => mockStored.delete(key))),
    multiRemove: jest.fn((keys: string[]) => mockTurn(() => keys.map((key) => mockStored.delete(key)))),
  },
}));

/**
 * Gives one answer at a time and waits after each, because the next storage call starts only when
 * the one before it has settled.
 */
async function answerAll() {
  for (await wait(); mockWaiting.length > 0; await wait()) mockWaiting.shift()?.();
}

function setUp() {
  mockStored.clear();
  mockStored.set('key:name', 'stored name').set('key:step', 'stored step');
  mockIsBroken = false;
  jest.clearAllMocks();
  const fields = persistFields({ name: 'key:name', step: 'key:step' });
  const memory: { name?: string | null; step?: string | null } = {};
  const hydrate = () =>
    fields.hydrate((textOf) => {
      const [name, step] = [textOf('name'), textOf('step')];
      // Plays a store that can't parse its text. It throws before `memory` is changed.
      if (name === 'nonsense') throw new SyntaxError(name);
      Object.assign(memory, { name, step });
    }, 'not read');
  return { fields, memory, hydrate };
}
type Fields = ReturnType<typeof setUp>['fields'];

it.each<[what: string, meanwhile: (fields: Fields) => void, name: string | null, step: string | null]>([
  ['nothing', () => {}, 'stored name', 'stored step'],
  ['one field is set', ({ write }) => void write('name', 'typed'), 'typed', 'stored step'],
  ['one field is removed', ({ write }) => void write('name', null), null, 'stored step'],
  ['all is cleared', ({ clear }) => void clear(), null, null],
  [
    'all is cleared and one field set anew',
    ({ clear, write }) => void [clear(), write('step', 'new')],
    null,
    'new',
  ],
])('while storage is read: %s', async (_, meanwhile, name, step) => {
  const { fields, memory, hydrate } = setUp();
  void hydrate();
  // Lets the read begin, so that it has already picked up the old texts when `meanwhile` runs.
  await wait();
  meanwhile(fields);
  await answerAll();
  expect(memory).toEqual({ name, step });

  // Storage now holds the same as the memory.
  await Promise.all([hydrate(), answerAll()]);
  expect(memory).toEqual({ name, step });
});

it('reads once for all who ask, and after what was asked before', async () => {
  const { fields, memory, hydrate } = setUp();
  // Queued before the read, so the read finds nothing, although both texts were stored at the
  // start.
  void fields.clear();
  void Promise.all([hydrate(), hydrate()]);
  await answerAll();
  expect(storage.multiGet).toHaveBeenCalledTimes(1);
  expect(memory).toEqual({ name: null, step: null });
});

it('lets the last of several writes stand', async () => {
  const { fields } = setUp();
  // All three writes are queued at once, and the queue keeps the order of the calls.
  for (const text of ['a', 'ab', 'abc']) void fields.write('name', text);
  await answerAll();
  expect(mockStored.get('key:name')).toBe('abc');
});

it('keeps to the memory when storage fails', async () => {
  const { fields, memory, hydrate } = setUp();
  const warn = jest.spyOn(console, 'warn').mockImplementation();
  mockIsBroken = true;
  void fields.write('name', 'typed', 'not written');
  void fields.write('step', 'typed too');
  await answerAll();
  // One warning for two failed writes: the second was given no text to log.
  expect(warn.mock.calls).toEqual([['not written', new Error('disk full')]]);

  void hydrate();
  await answerAll();
  expect(memory).toEqual({ name: 'typed', step: 'typed too' });
  // Storage works again but still holds 'stored name' and 'stored step'. The failed writes remain
  // unsaved and so count over what is read.
  mockIsBroken = false;
  void hydrate();
  await answerAll();
  expect(memory).toEqual({ name: 'typed', step: 'typed too' });
});

it('falls back to what this run has written when the stored text makes no sense', async () => {
  const { fields, memory, hydrate } = setUp();
  const warn = jest.spyOn(console, 'warn').mockImplementation();
  mockStored.set('key:name', 'nonsense');
  void hydrate();
  await wait();
  void fields.write('step', 'typed');
  await answerAll();
  // This run has never written `name`, so it becomes null, while `step` keeps the text written
  // during the read.
  expect(memory).toEqual({ name: null, step: 'typed' });
  expect(warn).toHaveBeenCalledWith('not read', new SyntaxError('nonsense'));
  expect(mockStored.get('key:name')).toBe('nonsense');
});

it('keeps what was stored in this run when a later read fails', async () => {
  const { fields, memory, hydrate } = setUp();
  jest.spyOn(console, 'warn').mockImplementation();
  // A write that succeeds is no longer unsaved, but it is still remembered as written in this run.
  // The failed read below falls back on that; `step` is null because only storage had it.
  await Promise.all([fields.write('name', 'typed'), answerAll()]);
  mockIsBroken = true;
  await Promise.all([hydrate(), answerAll()]);
  expect(memory).toEqual({ name: 'typed', step: null });
});

it.each([true, false])('tells whether storage took a write: %s', async (works) => {
  const { fields } = setUp();
  mockIsBroken = !works;
  // One of each kind of change: all resolve to false when storage fails, and none rejects.
  const writes = [fields.write('name', 'typed'), fields.writeMerged('step', () => 'typed'), fields.clear()];
  await answerAll();
  expect(await Promise.all(writes)).toEqual([works, works, works]);
});

it.each([
  [['a', 'b'], 'b,a,stored name'],
  [['a', 'clear', 'b'], 'b'],
])('merges %j, done while storage is read, with what it finds', async (acts, text) => {
  const { fields } = setUp();
  let history: string[] = [];
  // `writeMerged` doesn't hide the stored text from this read, so 'stored name' is added behind
  // 'b' and 'a'. A `clear` does hide it, and then nothing is added.
  void fields.hydrate((textOf) => history.push(...(textOf('name')?.split(',') ?? [])));
  for (const act of acts) {
    // The memory changes before the write is queued. `history.join()` runs only when the write's
    // turn comes, after the read, so even the first write stores the merged history.
    history = act === 'clear' ? [] : [act, ...history];
    void (act === 'clear' ? fields.clear() : fields.writeMerged('name', () => history.join()));
  }
  await answerAll();
  expect([history.join(), mockStored.get('key:name')]).toEqual([text, text]);
});
