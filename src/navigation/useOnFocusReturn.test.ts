import { act, renderHook } from '@testing-library/react-native';
import type { AppPhase } from '@/platform/app/appState';
import { useOnFocusReturn } from './useOnFocusReturn';

let mockIsFocused = true;
let mockEnter: (phase: AppPhase) => void;
jest.mock('expo-router', () => ({ useIsFocused: () => mockIsFocused }));
jest.mock('@/platform/app/appState', () => ({
  appState: { subscribe: (listener: typeof mockEnter) => ((mockEnter = listener), () => undefined) },
}));

async function open(from?: 'pages') {
  mockIsFocused = true;
  jest.useFakeTimers();
  const onReturn = jest.fn();
  const { rerender } = await renderHook(() => useOnFocusReturn(onReturn, from));
  const focus = (isFocused: boolean) => {
    mockIsFocused = isFocused;
    return rerender(undefined);
  };
  const leaveApp = (seconds: number, phase: AppPhase = 'background') =>
    act(async () => {
      mockEnter(phase);
      jest.advanceTimersByTime(seconds * 1000);
      mockEnter('active');
    });
  return { onReturn, focus, leaveApp };
}
afterEach(() => jest.useRealTimers());

it('tells of a return from a page and from a long absence, but of no glance elsewhere', async () => {
  const { onReturn, focus, leaveApp } = await open();
  await leaveApp(50);
  await leaveApp(300, 'inactive');
  expect(onReturn).toHaveBeenCalledTimes(0);
  await leaveApp(70);
  expect(onReturn).toHaveBeenCalledTimes(1);

  await focus(false);
  await leaveApp(70);
  expect(onReturn).toHaveBeenCalledTimes(1);
  await focus(true);
  expect(onReturn).toHaveBeenCalledTimes(2);
});

it('leaves alone who only cares for pages', async () => {
  const { onReturn, focus, leaveApp } = await open('pages');
  await leaveApp(70);
  expect(onReturn).toHaveBeenCalledTimes(0);
  await focus(false);
  await focus(true);
  expect(onReturn).toHaveBeenCalledTimes(1);
});
