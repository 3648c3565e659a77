/*
 * Drives `everyForegroundPeriod` with fake timers and a mocked app state, and counts the full
 * periods it reports. Each row plays its steps in order, and the same test then checks that
 * stopping really ends the calls.
 */
import type { AppPhase } from '@/platform/app/appState';
import { everyForegroundPeriod } from './everyForegroundPeriod';

/**
 * Jest lifts `jest.mock` above this line and lets its factory use outer variables only if their
 * names start with `mock`.
 */
const mockPhone: { phase: AppPhase; listeners: Set<(phase: AppPhase) => void> } = {
  phase: 'active',
  listeners: new Set(),
};
jest.mock('@/platform/app/appState', () => ({
  appState: {
    current: () => mockPhone.phase,
    subscribe(listener: (phase: AppPhase) => void) {
      mockPhone.listeners.add(listener);
      return () => mockPhone.listeners.delete(listener);
    },
  },
}));
const go = (phase: AppPhase) => {
  mockPhone.phase = phase;
  for (const listener of mockPhone.listeners) listener(phase);
};

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/** A step is a number of seconds that pass, or the app's next phase. */
it.each<[string, AppPhase, (number | AppPhase)[], number]>([
  ['95 seconds hold three', 'active', [95], 3],
  ['a period ends with the foreground', 'active', [29, 'inactive', 'active', 29], 0],
  ['the background holds none', 'active', ['inactive', 'background', 300, 'active', 30], 1],
  ['a start in the background counts from the first sight', 'background', [300, 'active', 30], 1],
  ['being told twice changes nothing', 'active', [20, 'active', 10], 1],
])('%s', (_, start, steps, expected) => {
  // Must be set before the call below, which reads the current phase at once.
  mockPhone.phase = start;
  let periods = 0;
  // With 30-second periods, 95 seconds reach the marks at 30, 60 and 90, hence three.
  const stop = everyForegroundPeriod(30_000, () => void (periods += 1));
  for (const step of steps) {
    if (typeof step === 'number') jest.advanceTimersByTime(step * 1000);
    else go(step);
  }
  expect(periods).toBe(expected);

  stop();
  // If it were still subscribed, this would start a timer, and the 60 seconds would add two
  // periods.
  go('active');
  jest.advanceTimersByTime(60_000);
  expect(periods).toBe(expected);
});
