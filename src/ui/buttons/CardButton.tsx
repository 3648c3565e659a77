import type { ReactNode } from 'react';
import { View, type StyleProp, type ViewStyle } from 'react-native';
import { pressedWithoutTouch } from '@/platform/screens/screenReader';

/** Props for a pressable card with buttons inside: as one element it would hide them from screen readers. */
export const CARD_WITH_BUTTONS = { accessible: false, tabIndex: -1 } as const;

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
  <View accessible role="button" {...pressedWithoutTouch(onActivate)} {...props} />
);
