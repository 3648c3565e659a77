import { StyleSheet, View } from 'react-native';
import { fallbackFill, type CompatBlurViewProps } from './compatBlur';

/** Blur is slow and uneven on Android: a translucent fill replaces it, or the background given in `style`. */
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
