import { Platform, StyleSheet } from 'react-native';
import { Radius, Spacing } from '@/ui/tokens';

/** Artifact pages are set in warmer tones than the rest of the app. */
export const TONES = {
  muted: '#7d6f5a',
  gold: '#b08645',
  line: 'rgba(90,70,40,0.16)',
  tint: 'rgba(90,70,40,0.04)',
} as const;

export const look = StyleSheet.create({
  wrap: { flexDirection: 'row', flexWrap: 'wrap', gap: 6 },
  box: {
    padding: 14,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: TONES.line,
    borderRadius: Radius.image,
    backgroundColor: TONES.tint,
  },
  capsule: {
    maxWidth: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 10,
    paddingVertical: Spacing.xs,
    borderRadius: Radius.pill,
  },
  outlined: { borderWidth: 1, borderColor: TONES.line },
  muted: { color: TONES.muted },
  // The system's own monospaced face, which phones know under these names only.
  mono: {
    fontFamily: Platform.select({ ios: 'ui-monospace', default: 'monospace' }),
    fontSize: 12.5,
    lineHeight: 19,
  },
  shrinks: { flexShrink: 1 },
});
