/*
 * Runs the popup route in a test router with two plain pages, and checks where the ways out lead
 * and what is noted as seen. `markPopupDismissed` is a mock whose recorded calls are the evidence.
 * Each test runs out the timers before it checks, so that late work is counted too.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { router } from 'expo-router';
import { renderRouter } from 'expo-router/testing-library';
import { Text } from 'react-native';
import { markPopupDismissed } from '@/navigation/popupDecision';
import { PopupRoute } from './PopupRoute';

jest.mock('@/navigation/popupDecision', () => ({ markPopupDismissed: jest.fn() }));

const page = (name: string) =>
  function Page() {
    return <Text>{name}</Text>;
  };
const open = (initialUrl: string) =>
  renderRouter({ world: page('World'), kestfold: page('Home'), popup: PopupRoute }, { initialUrl });

beforeEach(() => jest.mocked(markPopupDismissed).mockClear());

// A row holds a description, the `type` in the URL, the testID to press and the path expected
// afterwards. The popup is the first route here, with no screen below to go back to.
test.each([
  ['the close button', 'welcomeHome', 'popup-welcome-home-close', '/world'],
  ['a press beside the card', 'innerWorld', 'popup-inner-world-backdrop', '/world'],
  ['the main button', 'nativeDesktopWidgetGuide', 'popup-native-desktop-widget-guide-cta', '/world'],
  ['"Begin"', 'buildAgent', 'popup-build-agent-cta', '/kestfold'],
])('%s notes the popup as seen, once, and leads on', async (_, type, button, destination) => {
  await open(`/popup?type=${type}`);
  await fireEvent.press(screen.getByTestId(button));
  await act(async () => jest.runAllTimers());
  expect(screen).toHavePathname(destination);
  // Comparing the whole list also catches a second note made when the popup unmounts.
  expect(jest.mocked(markPopupDismissed).mock.calls).toEqual([[type]]);
});

test('the way back of the phone itself counts as well', async () => {
  await open('/world');
  await act(async () => router.push('/popup?type=innerWorld'));
  expect(screen.getByText('The Inner Worlds')).toBeOnTheScreen();
  // No button is pressed here, so the note has to come from the unmounting.
  await act(async () => router.back());
  await act(async () => jest.runAllTimers());
  expect(jest.mocked(markPopupDismissed).mock.calls).toEqual([['innerWorld']]);
});

test('a popup that nobody knows leaves at once and is not remembered', async () => {
  await open('/popup?type=sale');
  await fireEvent(screen.getByLabelText('Dismiss'), 'layout', { nativeEvent: { layout: {} } });
  await act(async () => jest.runAllTimers());
  expect(screen).toHavePathname('/world');
  expect(markPopupDismissed).not.toHaveBeenCalled();
});
