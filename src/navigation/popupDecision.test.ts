/*
 * Tests the choice of a popup in three layers: choosePopup with plain values, resolvePopupToShow
 * and markPopupDismissed with the phone's storage, and the hook with a stubbed router. The hook
 * tests steer focus, navigation and onboarding through one shared object, mockSituation, and
 * replace the storage's read. That object carries over from test to test, and the last one leaves
 * isNavigating true, so a test added after it has to restore mockReady first.
 */
import { act, renderHook } from '@testing-library/react-native';
import { storage } from '@/platform/storage';
import {
  choosePopup,
  markPopupDismissed,
  resolvePopupToShow,
  usePopupOrchestrator,
  type PopupMemory,
} from './popupDecision';

/**
 * Jest lifts the mock calls above the imports and lets their factories use outer variables only if
 * the names begin with 'mock'.
 */
const mockPush = jest.fn();
const mockReady = { isFocused: true, isNavigating: false, initialized: true, shouldShowOnboarding: false };
/**
 * A copy, so that mockReady can restore it after a change.
 */
const mockSituation = { ...mockReady };
jest.mock('expo-router', () => ({
  useIsFocused: () => mockSituation.isFocused,
  unstable_useIsNavigating: () => mockSituation.isNavigating,
  useRouter: () => ({ push: mockPush }),
}));
// Copied at each call, so that a render sees the values of that moment.
jest.mock('./signIn/gates', () => ({ useOnboardingPromptState: () => ({ ...mockSituation }) }));

const today = '2026-03-07';
const earlier = '2026-03-06';
/**
 * Without this note World would answer with the welcome before any other rule is reached.
 */
const welcomed: PopupMemory = { seenWelcomeHome: 'true' };

test.each([
  ['the first visit to World', 'home', {}, 'welcomeHome'],
  ['World after a popup of the same day', 'home', { ...welcomed, lastShownDay: today }, null],
  ['World on a later day', 'home', { ...welcomed, lastShownDay: earlier }, 'buildAgent'],
  ['World, asked to build today', 'home', { ...welcomed, buildAgentDay: today }, null],
  ['World, any other text than "true"', 'home', { seenWelcomeHome: 'false' }, 'welcomeHome'],
  ['the first chat', 'chat', {}, null],
  ['a chat on the day of the first', 'chat', { firstChatDay: today }, null],
  ['a chat on a later day', 'chat', { firstChatDay: earlier }, 'nativeDesktopWidgetGuide'],
  ['a chat after a popup', 'chat', { firstChatDay: earlier, lastShownDay: today }, null],
  ['a chat, guide seen', 'chat', { firstChatDay: earlier, seenWidgetGuide: 'true' }, null],
  ['the first room of another agent', 'innerWorld', { lastShownDay: today }, 'innerWorld'],
  ['any later room', 'innerWorld', { seenInnerWorld: 'true' }, null],
] as const)('%s', (_, trigger, memory, popup) => {
  // The draw lies just below the chance of 0.4, so it is never the reason for a null.
  expect(choosePopup({ trigger, memory, today, hasOwnAgent: false, draw: 0.39 })).toBe(popup);
});

test('asks to build an agent only whoever has none, and not every time', () => {
  const visit = { trigger: 'home', memory: welcomed, today } as const;
  expect(choosePopup({ ...visit, hasOwnAgent: true, draw: 0 })).toBeNull();
  // The chance itself is already too high, as the comparison is strict.
  expect(choosePopup({ ...visit, hasOwnAgent: false, draw: 0.4 })).toBeNull();
});

test('remembers on the phone what was shown, by the local day', async () => {
  // Months count from 0, so this is 7 March, half an hour before midnight. A day taken from UTC
  // would be wrong now in zones west of Greenwich, and after the second time below in those east
  // of it.
  jest.useFakeTimers({ now: new Date(2026, 2, 7, 23, 30), doNotFake: ['nextTick', 'setImmediate'] });
  await expect(resolvePopupToShow('home', true)).resolves.toBe('welcomeHome');
  await markPopupDismissed('welcomeHome');
  await expect(resolvePopupToShow('home', true)).resolves.toBeNull();
  // Shows nothing, but stores the day of the first chat, on which the guide of the next day
  // depends.
  await expect(resolvePopupToShow('chat', true)).resolves.toBeNull();
  await expect(storage.getItem('@popups/last_shown_date')).resolves.toBe('2026-03-07');

  jest.setSystemTime(new Date(2026, 2, 8, 0, 30));
  // Only an hour later, yet another day: neither the first chat nor the last popup is of today any
  // more.
  await expect(resolvePopupToShow('chat', true)).resolves.toBe('nativeDesktopWidgetGuide');
});

test('greets once for each time that a screen opens, by what it knew last', async () => {
  jest.useRealTimers();
  const answers: (() => void)[] = [];
  // Each read hangs until the test calls its answer, so several can be under way at once.
  const nothingSeen = () => new Promise<Record<string, null>>((resolve) => answers.push(() => resolve({})));
  // The first read fails and must not count as a decision, or the rerender below would not read
  // again.
  const read = jest.spyOn(storage, 'multiGet').mockRejectedValueOnce(new Error('locked'));
  read.mockImplementation(nothingSeen);

  const { rerender } = await renderHook(usePopupOrchestrator, {
    initialProps: { trigger: 'home', enabled: true, hasOwnAgent: true },
  });
  await rerender({ trigger: 'home', enabled: true, hasOwnAgent: false });
  await rerender({ trigger: 'innerWorld', enabled: true, hasOwnAgent: false });
  // Both open reads are answered, but the one for World is out of date since the trigger changed.
  // Had it counted, the welcome would have been pushed as well.
  await act(async () => answers.forEach((answer) => answer()));
  expect(mockPush.mock.calls).toEqual([['/popup?type=innerWorld']]);

  await rerender({ trigger: 'home', enabled: true, hasOwnAgent: false });
  // One failed read, one outdated and one that counted. The popup shown has settled the matter, so
  // the return to World adds no fourth.
  expect(read).toHaveBeenCalledTimes(3);
});

test.each<[string, Partial<typeof mockReady>]>([
  ['it is unknown whether onboarding is due', { initialized: false }],
  ['onboarding is due', { shouldShowOnboarding: true }],
  ['another page lies over the screen', { isFocused: false }],
])('greets nobody while %s', async (_, hindrance) => {
  mockPush.mockClear();
  jest.spyOn(storage, 'multiGet').mockResolvedValue({});
  Object.assign(mockSituation, hindrance);
  const initialProps = { trigger: 'innerWorld', enabled: true, hasOwnAgent: false } as const;
  const { rerender } = await renderHook(usePopupOrchestrator, { initialProps });
  expect(mockPush).not.toHaveBeenCalled();

  // With the hindrance gone, the same props suffice for the greeting, which shows that it was only
  // put off. It also resets the situation for the next row.
  Object.assign(mockSituation, mockReady);
  await rerender(initialProps);
  expect(mockPush).toHaveBeenCalledTimes(1);
});

test('greets nobody for whom a link begins to open meanwhile', async () => {
  mockPush.mockClear();
  jest.spyOn(storage, 'multiGet').mockImplementation(async () => {
    // Changed without a render, while the storage is being read. The hook notices only in the
    // render that the found popup causes, and must hold it back there.
    mockSituation.isNavigating = true;
    return {};
  });
  const initialProps = { trigger: 'home', enabled: true, hasOwnAgent: false } as const;
  await renderHook(usePopupOrchestrator, { initialProps });
  expect(mockPush).not.toHaveBeenCalled();
});
