/*
 * Checks that a start in the background puts off creating the client until the app becomes active,
 * and that listening then stops.
 */
import { getAnalyticsClient } from '@/platform/analyticsClient';
import { appState, type AppPhase } from '@/platform/app/appState';

jest.mock('@/platform/analyticsClient', () => ({ getAnalyticsClient: jest.fn() }));
jest.mock('@/platform/app/appState', () => ({ appState: { current: jest.fn(), subscribe: jest.fn() } }));

test('a start in the background counts as opening the app only once it comes to the screen', () => {
  const stop = jest.fn();
  jest.mocked(appState.current).mockReturnValue('background');
  jest.mocked(appState.subscribe).mockReturnValue(stop);
  // The module acts as soon as it loads, so it is required only after the mocks have their return
  // values.
  jest.requireActual('./startAnalytics');
  const change = (phase: AppPhase) => jest.mocked(appState.subscribe).mock.lastCall?.[0](phase);

  change('background');
  expect(getAnalyticsClient).not.toHaveBeenCalled();
  change('active');
  expect(getAnalyticsClient).toHaveBeenCalledTimes(1);
  expect(stop).toHaveBeenCalled();
});
