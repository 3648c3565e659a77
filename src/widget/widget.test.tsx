/*
 * Runs payload, store, refresh, bootstrap and task handler together on AsyncStorage, with the
 * server calls and the widget host mocked. A case sets the server's answers, triggers a refresh or
 * a change of session, and reads the text back from the store. The throttle, the generation and
 * the queue are module state that outlives a case, so each one starts with a reset.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { act, render } from '@testing-library/react-native';
import { fetchAgentRoomHeartbeatLogs } from '@/core/api/content';
import { fetchHomeEntryAgent } from '@/core/api/home';
import { wait } from '@/core/commands/wait';
import { signInAs } from '@/core/session/testSession';
import { widgetHost, type WidgetTask } from '@/platform/widgets/widgetHost';
import { NativeDesktopWidgetBootstrap } from './NativeDesktopWidgetBootstrap';
import { nativeDesktopWidgetStore as store } from './nativeDesktopWidgetStore';
import { parseNativeDesktopWidgetPayload, payloadForLog } from './payload';
import { clearNativeDesktopWidget, refreshNativeDesktopWidget } from './refresh';
import { registerNativeDesktopWidgets } from './taskHandler';

jest.mock('@/core/api/content', () => ({ fetchAgentRoomHeartbeatLogs: jest.fn() }));
jest.mock('@/core/api/home', () => ({ fetchHomeEntryAgent: jest.fn() }));
jest.mock('@/platform/widgets/widgetHost', () => ({
  widgetHost: { register: jest.fn(), update: jest.fn() },
}));

const EMPTY = 'Open Kestova to sync the latest Agent Live update.';
const entryAgent: jest.Mock = jest.mocked(fetchHomeEntryAgent);
const logPage: jest.Mock = jest.mocked(fetchAgentRoomHeartbeatLogs);
const thought = (title: string) => ({ id: '7', type: 'thinking', data: { title } });
const shown = async () => (await store.readActive()).widgetLive.displayText;
const settle = () => act(() => wait());

/** A refresh whose response arrives when the test calls the returned function. */
async function slowRefresh(title: string) {
  let answer = () => {};
  // Only the next request for logs is held back. Later ones get the default answer again.
  logPage.mockReturnValueOnce(new Promise((resolve) => (answer = () => resolve({ logs: [thought(title)] }))));
  const refresh = refreshNativeDesktopWidget({ force: true });
  // The refresh must reach the held request before the test goes on. Otherwise a second refresh
  // would make it stale first, and take the held response itself.
  await settle();
  // The promise is wrapped in a function, because an async function that returned it would wait
  // for it, and the answer could never be given.
  return () => {
    answer();
    return refresh;
  };
}

beforeEach(async () => {
  signInAs(null);
  // This also sets the throttle back, so an unforced refresh asks the server again in the next
  // case.
  await clearNativeDesktopWidget();
  // Clears the recorded calls but not the answers, so both are set anew below. A rejection from an
  // earlier case would otherwise remain.
  jest.clearAllMocks();
  entryAgent.mockResolvedValue({ id: '42', isOwner: true, canUseDesktopLayout: true });
  // The first log is blank and has to be skipped, so a normal refresh shows 'On tides'.
  logPage.mockResolvedValue({ logs: [thought(' '), thought('On tides')] });
});

const valid = payloadForLog('42', thought('Stored'), 0);
// The version '1' is text and not the number 1. `JSON.stringify` drops an undefined `timeLabel`,
// so that case tests a missing field.
it.each([
  [JSON.stringify(valid), 'Stored'],
  [JSON.stringify({ ...valid, agentId: null }), 'Stored'],
  [JSON.stringify({ ...valid, schemaVersion: '1' }), EMPTY],
  [JSON.stringify({ ...valid, widgetLive: { ...valid.widgetLive, timeLabel: undefined } }), EMPTY],
  ['[]', EMPTY],
  ['{"schemaV', EMPTY],
  [null, EMPTY],
])('reads stored text, case %#', (text, line) => {
  expect(parseNativeDesktopWidgetPayload(text).widgetLive.displayText).toBe(line);
});

it.each([
  [{ isOwner: true, canUseDesktopLayout: true }, 'On tides'],
  [{ isOwner: false, canUseDesktopLayout: true }, EMPTY],
  [{ isOwner: true }, EMPTY],
])('for the entry agent %j shows "%s"', async (agent, line) => {
  // With a payload already stored, the empty text proves that the refresh cleared it and didn't
  // just store nothing.
  await store.write(valid);
  entryAgent.mockResolvedValue({ id: '42', ...agent });
  await refreshNativeDesktopWidget();
  expect(await shown()).toBe(line);
});

it('asks again only after five minutes, unless forced', async () => {
  const now = jest.spyOn(Date, 'now');
  const asked = [];
  // The counts add up: the call at 0 asks, 299,999 is under the limit of 300,000 and doesn't,
  // 300,000 does, and the forced call 1 ms later does too.
  for (const [afterMs, force] of [
    [0, false],
    [299_999, false],
    [300_000, false],
    [300_001, true],
  ] as const) {
    now.mockReturnValue(1e12 + afterMs);
    await refreshNativeDesktopWidget({ force });
    asked.push(entryAgent.mock.calls.length);
  }
  now.mockRestore();
  expect(asked).toEqual([1, 1, 2, 3]);
});

it('lets the refresh that began last win', async () => {
  const finishFirst = await slowRefresh('Older');
  // This raises the generation while the first refresh still waits, so the first one stores
  // nothing and resolves to what is stored.
  await refreshNativeDesktopWidget({ force: true });
  expect((await finishFirst()).widgetLive.displayText).toBe('On tides');
  expect(await shown()).toBe('On tides');
});

it('goes on after a write that failed', async () => {
  jest.mocked(AsyncStorage.multiSet).mockRejectedValueOnce(new Error('Disk full'));
  // The caller sees the error, but the queue swallows its own copy. If it didn't, the next refresh
  // would never get its turn.
  await expect(refreshNativeDesktopWidget({ force: true })).rejects.toThrow('Disk full');
  await refreshNativeDesktopWidget({ force: true });
  expect(await shown()).toBe('On tides');
});

it.each([
  ['a sign-out', null],
  ['a direct change to a user whose refresh fails', 'cleo'],
])('keeps nothing of the user after %s', async (_, next) => {
  signInAs('ada');
  await render(<NativeDesktopWidgetBootstrap />);
  await settle();
  expect(await shown()).toBe('On tides');

  const finishLate = await slowRefresh('Late');
  // Set only now, because the late refresh has already got its agent. The rejection is for the
  // refresh of the next user.
  entryAgent.mockRejectedValue(new Error('Offline'));
  await act(async () => signInAs(next));
  await finishLate();
  expect(await shown()).toBe(EMPTY);
  // The empty text would also appear if only the pointer were gone, so the stored payload is
  // checked itself.
  expect(await AsyncStorage.getItem('nativeDesktopWidgetStore:42')).toBeNull();
});

// Without a session the stored text is drawn and no refresh runs. An empty list means that the
// task drew nothing.
it.each<[string | null, Partial<WidgetTask>, string[]]>([
  ['ada', {}, ['On tides']],
  [null, {}, ['Stored']],
  ['ada', { action: 'WIDGET_DELETED' }, []],
  ['ada', { name: 'Another' }, []],
])('with the session of %s draws for the task %j: %j', async (user, task, lines) => {
  signInAs(user);
  await store.write(valid);
  registerNativeDesktopWidgets();
  const drawn: string[] = [];
  // The mocked host never calls the handler, so the test takes it from the `register` call and
  // runs it with a task.
  await jest.mocked(widgetHost.register).mock.lastCall?.[0]({
    name: 'NativeDesktopWidgetLive',
    action: 'WIDGET_UPDATE',
    width: 110,
    height: 110,
    render: ({ props }) => drawn.push(props.payload.widgetLive.displayText),
    ...task,
  });
  expect(drawn).toEqual(lines);
});
