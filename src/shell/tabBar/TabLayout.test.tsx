/*
 * Renders the real layout with empty pages, starting at `/explore`, and checks that a press and a
 * long press on the World item both lead to `/world`.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { renderRouter } from 'expo-router/testing-library';
import { TabLayout } from './TabLayout';

test.each(['press', 'longPress'])('a tab opens after a %s', async (touch) => {
  const page = () => null;
  const pages = { world: page, bounty: page, inbox: page, me: page, explore: page, index: page };
  await renderRouter({ _layout: TabLayout, ...pages }, { initialUrl: '/explore' });
  await fireEvent(screen.getByTestId('tab-world'), touch);
  await act(async () => jest.runAllTimers());
  expect(screen).toHavePathname('/world');
});
