/*
 * Checks which texts `SpokenText` announces on iOS, with a stub for navigation whose focus can be
 * switched off.
 */
import { render } from '@testing-library/react-native';
import { NavigationContext } from 'expo-router/react-navigation';
import type { ContextType } from 'react';
import { AccessibilityInfo } from 'react-native';
import { device } from '@/platform/device/device';
import { SpokenText } from './SpokenText';

test('an iPhone says a text when it comes and when it changes, but not one on a covered screen', async () => {
  jest.replaceProperty(device, 'os', 'ios');
  // The stub reads this at each call, so the screen can be covered later without a new context
  // value.
  let isFocused = true;
  const navigation = { isFocused: () => isFocused } as ContextType<typeof NavigationContext>;
  const page = (text: string | null) => (
    <NavigationContext value={navigation}>
      <SpokenText>{text}</SpokenText>
    </NavigationContext>
  );
  // Starts without a text. The repeated 'Not sent.' may be announced only once, and null not at
  // all.
  const { rerender } = await render(page(null));
  for (const text of ['Not sent.', 'Not sent.', null, 'Too much.']) await rerender(page(text));
  isFocused = false;
  await rerender(page('Not paid.'));
  const announce = jest.mocked(AccessibilityInfo.announceForAccessibilityWithOptions);
  expect(announce.mock.calls.map(([text]) => text)).toEqual(['Not sent.', 'Too much.']);
});
