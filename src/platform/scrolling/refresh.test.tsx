/*
 * Drives the iOS control through its props and reads which `refreshing` value it hands to the
 * mocked system control.
 */
import { act, render, screen } from '@testing-library/react-native';
import { Platform, type RefreshControlProps } from 'react-native';

// The library's own mock shows no props.
jest.mock('react-native/Libraries/Components/RefreshControl/RefreshControl', () => ({
  __esModule: true,
  default: 'RefreshControl',
}));

test('on iOS the spinner shows for a pull, and not for a button that refreshes', async () => {
  jest.replaceProperty(Platform, 'OS', 'ios');
  // Loaded only now, because the module chooses its control once, when it is evaluated; an import
  // at the top would come before the platform is replaced.
  const { RefreshControl } = jest.requireActual<typeof import('./refresh')>('./refresh');
  const show = (refreshing: boolean) => <RefreshControl testID="spinner" refreshing={refreshing} />;
  const spinner = (): RefreshControlProps => screen.getByTestId('spinner').props as RefreshControlProps;

  await render(show(true));
  expect(spinner().refreshing).toBe(false);
  await screen.rerender(show(false));
  // Stands for the pull: it sets `isPulled`, but the spinner still waits for `refreshing`.
  await act(async () => spinner().onRefresh?.());
  await screen.rerender(show(true));
  expect(spinner().refreshing).toBe(true);
  // The end of a refresh forgets the pull, so the next one counts as begun by a button.
  await screen.rerender(show(false));
  await screen.rerender(show(true));
  expect(spinner().refreshing).toBe(false);
});
