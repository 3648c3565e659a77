import type { ReactElement } from 'react';
import { Text, type TextProps } from 'react-native';

export interface TextLinkProps extends Omit<TextProps, 'onPress' | 'role' | 'accessibilityRole'> {
  onPress: () => void;
}

/** A `Text` with a handler for long presses doesn't fire `onPress` after one. */
const leaveToSelection = () => undefined;

/** A link, on its own or within a text. A long press selects the text and doesn't open the link. */
export const TextLink = ({ onPress, ...props }: TextLinkProps): ReactElement => (
  <Text onLongPress={leaveToSelection} {...props} accessibilityRole="link" onPress={() => onPress()} />
);
