import type { ReactNode } from 'react';
import { View, type StyleProp, type ViewStyle } from 'react-native';
import { device } from '@/platform/device/device';

/** Props for a pressable card with buttons inside: as one element it would hide them from screen readers. */
export const CARD_WITH_BUTTONS = { accessible: false, tabIndex: -1 } as const;

/** For TalkBack's double tap. VoiceOver uses `onAccessibilityTap`, and would list this as an extra action. */
const ACTIVATE = device.os === 'android' ? [{ name: 'activate' }] : undefined;

interface CardButtonProps {
  /** What a press on the card does. */
  onActivate: () => void;
  /** Name for screen readers, if not the whole text. */
  'aria-label'?: string;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** The text that screen readers offer as the card's button. Touches and clicks pass through to the card. */
export const CardButton = ({ onActivate, ...props }: CardButtonProps) => (
  <View
    accessible
    role="button"
    accessibilityActions={ACTIVATE}
    onAccessibilityAction={onActivate}
    onAccessibilityTap={onActivate}
    {...props}
  />
);
