import type { ReactElement } from 'react';
import { Text, type TextProps } from 'react-native';

export type FittedTextProps = Omit<TextProps, 'adjustsFontSizeToFit'>;

/**
 * Text that shrinks until it fits its lines: one, unless `numberOfLines` allows more. Phones may go below
 * `minimumFontScale` rather than cut the text. An iPhone shrinks it to four points if a line is too high for its box, so
 * its three largest letter sizes don't count.
 */
export const FittedText = (props: FittedTextProps): ReactElement => (
  <Text numberOfLines={1} maxFontSizeMultiplier={2} {...props} adjustsFontSizeToFit />
);
