import { useEffect, useState } from 'react';
import { AccessibilityInfo, Platform, type HostInstance, type ViewProps } from 'react-native';

type SelectedState = Partial<Record<'aria-selected' | 'aria-pressed', boolean>>;

/** Accessibility props of a button that can be selected. Tabs and radio buttons have states of their own. */
export const selectedState = (isSelected: boolean | undefined): SelectedState => ({
  'aria-selected': isSelected,
});

/** The `accessibilityRole` of a picture that can be pressed. */
export const IMAGE_BUTTON_ROLE: 'imagebutton' | 'button' = 'imagebutton';

/** The system's answer takes a moment, in which the cursor may already move to what mounts. */
let lastAnswer = false;

/** Whether TalkBack or VoiceOver is on. */
export function useScreenReader(): boolean {
  const [isOn, setIsOn] = useState(lastAnswer);
  useEffect(() => {
    const take = (answer: boolean) => {
      lastAnswer = answer;
      setIsOn(answer);
    };
    void AccessibilityInfo.isScreenReaderEnabled().then(take);
    const changes = AccessibilityInfo.addEventListener('screenReaderChanged', take);
    return () => changes.remove();
  }, []);
  return isOn;
}

/** Leads the cursor of a screen reader to a view. */
export function leadCursorTo(view: HostInstance | null): void {
  if (view) AccessibilityInfo.sendAccessibilityEvent(view, 'focus');
}

/** Has the screen reader say something. */
export function announce(message: string): void {
  // Behind what the press that led to it makes VoiceOver say; Android knows no such order.
  AccessibilityInfo.announceForAccessibilityWithOptions(message, { queue: true });
}

/**
 * For a view that screen readers offer as a button while touches pass through it. On Android, TalkBack and the Enter key
 * of a keyboard click it.
 */
export const pressedWithoutTouch = (onPress: () => void): ViewProps =>
  Platform.OS === 'android' ? { focusable: true, onClick: onPress } : { onAccessibilityTap: onPress };
