import type { ReactElement } from 'react';
import { Text, type TextProps } from 'react-native';

export interface TextLinkProps extends Omit<TextProps, 'onPress' | 'role' | 'accessibilityRole'> {
  onPress: () => void;
}

/** A text that handles long presses reports no press at the end of one. */
const leaveToSelection = () => undefined;

/** Words that lead somewhere, on their own or within a text. A long press selects them and leads nowhere. */
export const TextLink = ({ onPress, ...props }: TextLinkProps): ReactElement => (
  <Text onLongPress={leaveToSelection} {...props} accessibilityRole="link" onPress={() => onPress()} />
);
