import type { ReactNode } from 'react';
import { Platform, Text, type StyleProp, type TextStyle } from 'react-native';
import { Text as SvgText, type TextProps } from 'react-native-svg';

/** Android draws vector text poorly: every gradient text is plain text there. */
export const shouldUseNativeTextFallback = Platform.OS === 'android';

type CompatSvgTextProps = Omit<TextProps, 'children'> & {
  /** What Android shows: nothing, plain text, or vector text all the same. */
  androidFallback?: 'none' | 'native' | 'vector';
  nativeStyle?: StyleProp<TextStyle>;
  children: ReactNode;
};

export function CompatSvgText(props: CompatSvgTextProps) {
  const { androidFallback = 'none', nativeStyle, children, ...text } = props;
  if (shouldUseNativeTextFallback && androidFallback === 'none') return null;
  if (shouldUseNativeTextFallback && androidFallback === 'native') {
    return (
      <Text numberOfLines={1} allowFontScaling={false} style={nativeStyle}>
        {children}
      </Text>
    );
  }
  return <SvgText {...text}>{children}</SvgText>;
}
