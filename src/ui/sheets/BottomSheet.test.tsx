/*
 * Checks how `BottomSheet` follows its `visible` prop over time: when it asks to close, when it
 * unmounts and when it accepts touches. Fake timers drive the animations and the clock, and
 * `rerender` plays the parent that owns `visible`.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Platform, Text } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { modalsGone } from '@/platform/screens/modalExit';
import { BottomSheet } from './BottomSheet';
import { isTouchable } from './testTouch';

// `ScreenModal` renders nothing on an unfocused screen, and there is no navigator here to supply
// the focus.
jest.mock('expo-router', () => ({ useIsFocused: () => true }));

/**
 * With initial metrics, the provider renders its children at once instead of waiting for a native
 * measurement.
 */
const metrics = {
  frame: { x: 0, y: 0, width: 360, height: 780 },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
};
const onClose = jest.fn();
const onClosed = jest.fn();

const sheet = (visible: boolean) => (
  <SafeAreaProvider initialMetrics={metrics}>
    <BottomSheet visible={visible} label="Options" onClose={onClose} onClosed={onClosed}>
      <Text>Choices</Text>
    </BottomSheet>
  </SafeAreaProvider>
);
/**
 * The async variant also lets pending promises run between timers, and `act` applies the state
 * updates that follow.
 */
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

test('asks to be closed, slides away once hidden, and comes back when shown meanwhile', async () => {
  jest.useFakeTimers();
  const { rerender } = await render(sheet(true));
  await pass(1000);
  await fireEvent.press(screen.getByLabelText('Close'));
  expect(onClose).toHaveBeenCalledTimes(1);
  // `onClose` is only a request: the sheet stays while `visible` is true.
  expect(screen.getByText('Choices')).toBeOnTheScreen();

  await rerender(sheet(false));
  // Half of the 160 ms slide. Reopening interrupts that animation, so its callback reports it as
  // unfinished and `onClosed` stays silent.
  await pass(80);
  await rerender(sheet(true));
  await pass(1000);
  expect(onClosed).not.toHaveBeenCalled();
  expect(screen.getByText('Choices')).toBeOnTheScreen();

  await rerender(sheet(false));
  await pass(1000);
  expect(onClosed).toHaveBeenCalledTimes(1);
  expect(screen.queryByText('Choices')).toBeNull();
});

test('on iOS a picker that its choice opens waits until it has gone', async () => {
  jest.useFakeTimers();
  jest.replaceProperty(Platform, 'OS', 'ios');
  const { rerender } = await render(sheet(true));
  await pass(1000);
  await rerender(sheet(false));
  const isGone = jest.fn();
  void modalsGone().then(isGone);
  // The slide itself takes 160 ms, yet the promise must still be pending at 500 ms and be resolved
  // by 1500 ms.
  await pass(500);
  expect(isGone).not.toHaveBeenCalled();
  await pass(1000);
  expect(isGone).toHaveBeenCalled();
});

test('the second of two quick presses reaches nothing in a sheet that the first has opened', async () => {
  jest.useFakeTimers();
  const { rerender } = await render(sheet(false));
  await rerender(sheet(true));
  // The guard counts from the opening: 300 ms after it a touch is still captured, at 500 ms no
  // longer.
  await pass(300);
  expect(isTouchable(screen.getByText('Choices'))).toBe(false);
  await pass(200);
  expect(isTouchable(screen.getByText('Choices'))).toBe(true);
});
