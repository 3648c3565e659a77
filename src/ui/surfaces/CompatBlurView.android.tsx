import { StyleSheet, View } from 'react-native';
import { fallbackFill, type CompatBlurViewProps } from './compatBlur';

/** Android blurs slowly and unevenly: a translucent fill stands in, which a background of the caller's own replaces. */
export function CompatBlurView({
  style,
  tint,
  androidFallbackColor = fallbackFill(tint),
  intensity: _intensity,
  blurMethod: _method,
  blurReductionFactor: _factor,
  blurTarget: _target,
  ...props
}: CompatBlurViewProps) {
  return <View {...props} style={[styles.clip, { backgroundColor: androidFallbackColor }, style]} />;
}

const styles = StyleSheet.create({ clip: { overflow: 'hidden' } });
