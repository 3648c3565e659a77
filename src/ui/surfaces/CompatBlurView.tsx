/*
 * Draws a real blur with `expo-blur`, and drops the fallback colour that only the Android variant
 * uses.
 */
import { BlurView } from 'expo-blur';
import { StyleSheet } from 'react-native';
import type { CompatBlurViewProps } from './compatBlur';

/** A frosted surface. */
export function CompatBlurView({ style, androidFallbackColor: _, tint, ...props }: CompatBlurViewProps) {
  // Clipping keeps the blur within rounded corners from `style`.
  return <BlurView {...props} tint={tint} style={[styles.clip, style]} />;
}

const styles = StyleSheet.create({ clip: { overflow: 'hidden' } });
