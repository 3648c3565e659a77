import { StyleSheet } from 'react-native';
import { InkBlack, inkBlackAlpha } from '@/ui/tokens';

export const FRAME_FILL = 'rgba(236, 237, 239, 0.7)';
/** A box shadow: an elevation would show through these translucent surfaces on Android. */
export const SOFT_SHADOW = '0 2px 12px rgba(0, 0, 0, 0.1)';

const label = {
  fontSize: 12,
  lineHeight: 16,
  textAlign: 'center',
  textShadowOffset: { width: 0, height: 1 },
} as const;

export const iconLook = StyleSheet.create({
  inkLabel: { ...label, color: InkBlack, textShadowColor: inkBlackAlpha(0.1), textShadowRadius: 2 },
  whiteLabel: { ...label, color: '#FFFFFF', textShadowColor: 'rgba(0, 0, 0, 0.6)', textShadowRadius: 3 },
  /** Of a locked item that bears no lock. */
  dimmed: { opacity: 0.55 },
});
