/*
 * Tests the toast through `useToast` on a small page with three texts to press. Fake timers move
 * the clock, so each test can look just before and just after a toast should be gone. The cases
 * cover a repeated toast, long messages, an app in the background, and words meant for the next
 * page.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { appState } from '@/platform/app/appState';
import { useToast } from './useToast';

const metrics = {
  frame: { x: 0, y: 0, width: 360, height: 780 },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
};

function Page({ warning = '' }) {
  const { showToast, toast } = useToast();
  return (
    <SafeAreaProvider initialMetrics={metrics}>
      <Text onPress={() => showToast('Saved')}>save</Text>
      <Text onPress={() => showToast(warning)}>warn</Text>
      <Text onPress={() => showToast('Published', { onNextScreen: true })}>publish</Text>
      {toast}
    </SafeAreaProvider>
  );
}

/**
 * Wrapped in `act`, so that state changes caused by the timers are rendered before the next check.
 */
const pass = (ms: number) => act(async () => jest.advanceTimersByTime(ms));

beforeEach(() => jest.useFakeTimers());

test('shows words for a while, and starts anew when they are raised again', async () => {
  await render(<Page />);
  await fireEvent.press(screen.getByText('save'));
  await pass(2000);
  // Raised again at 2000 ms, the toast must count from there. The first timer would have ended at
  // 2500, but at 4000 the words still stand; they go at about 4680, after 2500 of showing and 180
  // of fading.
  await fireEvent.press(screen.getByText('save'));
  await pass(2000);
  expect(screen.getByText('Saved')).toBeOnTheScreen();
  await pass(1000);
  expect(screen.queryByText('Saved')).toBeNull();
});

// The first message has 82 letters, so at 60 ms each it stays for 4920 ms, between the checks at
// 4000 and 6000. The second has 2276 and would stay for over two minutes, but the limit of 8000
// puts its end between 7000 and 9000.
test.each([
  ['', 'A transfer may have been made already. Check your balance before you send another.', 4000],
  [' of a broken server', 'upstream connect error '.repeat(99).trim(), 7000],
])('a long message%s stays until it can be read, and no longer', async (_, warning, ms) => {
  await render(<Page warning={warning} />);
  await fireEvent.press(screen.getByText('warn'));
  await pass(ms);
  expect(screen.getByText(warning)).toBeOnTheScreen();
  await pass(2000);
  expect(screen.queryByText(warning)).toBeNull();
});

test('words that are raised while the app is away wait for its return', async () => {
  // The spies must be in place before the render, because the toast reads `current` and subscribes
  // then.
  const current = jest.spyOn(appState, 'current').mockReturnValue('background');
  const subscribe = jest.spyOn(appState, 'subscribe');
  await render(<Page />);
  await fireEvent.press(screen.getByText('save'));
  await pass(10_000);
  expect(screen.getByText('Saved')).toBeOnTheScreen();
  // The new state is set before the listener is called, since React reads the snapshot again when
  // it is notified.
  current.mockReturnValue('active');
  await act(async () => subscribe.mock.lastCall?.[0]('active'));
  await pass(3000);
  expect(screen.queryByText('Saved')).toBeNull();
});

test('hands words to the page that comes next, not to a later one', async () => {
  const { rerender } = await render(<Page key="first" />);
  await fireEvent.press(screen.getByText('publish'));
  expect(screen.queryByText('Published')).toBeNull();
  // Another key unmounts the first page and mounts a new one, so the words can't survive in the
  // state of a component.
  await rerender(<Page key="next" />);
  expect(screen.getByText('Published')).toBeOnTheScreen();

  await fireEvent.press(screen.getByText('publish'));
  // Ten seconds pass before the next page comes, and by then the words must have lapsed.
  await pass(10_000);
  await rerender(<Page key="later" />);
  expect(screen.queryByText('Published')).toBeNull();
});
