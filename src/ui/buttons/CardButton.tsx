import type { ReactNode } from 'react';
import { View, type StyleProp, type ViewStyle } from 'react-native';
import { device } from '@/platform/device/device';

/** For a pressable card that holds other buttons: as one element it would hide them from screen readers. */
export const CARD_WITH_BUTTONS = { accessible: false, tabIndex: -1 } as const;

/** Android's double tap. VoiceOver would offer it as an action of that name, and has a tap of its own. */
const ACTIVATE = device.os === 'android' ? [{ name: 'activate' }] : undefined;

interface CardButtonProps {
  /** What a press on the card does. */
  onActivate: () => void;
  /** Its name, where that is not all of its words. */
  'aria-label'?: string;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** The words that stand for such a card as its button. Touches and clicks pass on to the card. */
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
