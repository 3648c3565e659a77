import type { ReactElement } from 'react';
import { Text, type TextProps } from 'react-native';

export interface TextLinkProps extends Omit<TextProps, 'onPress' | 'role' | 'accessibilityRole'> {
  onPress: () => void;
}

/** Words that lead somewhere, on their own or within a text. */
export const TextLink = ({ onPress, ...props }: TextLinkProps): ReactElement => (
  <Text {...props} accessibilityRole="link" onPress={() => onPress()} />
);
