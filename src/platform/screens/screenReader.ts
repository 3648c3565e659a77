import { AccessibilityInfo, Platform } from 'react-native';

type SelectedState = Partial<Record<'aria-selected' | 'aria-pressed', boolean>>;

/** Accessibility props of a button that can be selected. Tabs and radio buttons have states of their own. */
export const selectedState = (isSelected: boolean | undefined): SelectedState => ({
  'aria-selected': isSelected,
});

/** The `accessibilityRole` of a picture that can be pressed. */
export const IMAGE_BUTTON_ROLE: 'imagebutton' | 'button' = 'imagebutton';

/** For a message that comes by itself: iOS knows no live regions, which other systems read aloud. */
export function announce(message: string): void {
  // Behind what the press that led to it makes VoiceOver say.
  if (Platform.OS === 'ios') AccessibilityInfo.announceForAccessibilityWithOptions(message, { queue: true });
}
