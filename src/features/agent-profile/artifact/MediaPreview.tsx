/*
 * Draws a wide 16:9 preview that can be pressed: a remote picture, or a painted placeholder when
 * there is none, with an optional glow, tag and play mark on top. The layers lie in the order they
 * are written, so the glow covers the picture but not the tag or the play mark. The painted layers
 * are ellipses described as plain data and drawn by one shared component.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';
import Svg, { Defs, RadialGradient, Rect, Stop } from 'react-native-svg';
import type { Url } from '@/core/records/shared';
import { PlayMark } from '@/ui/icons/PlayMark';
import { RemoteImage } from '@/ui/surfaces/RemoteImage';
import { useSvgId } from '@/ui/surfaces/useSvgId';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Radius, Spacing } from '@/ui/tokens';
import { look, TONES } from './look';

/** An ellipse of light or shade; all in shares of the box. */
interface Wash {
  /**
   * Measured from the top left corner, so [0.5, 1] is the middle of the lower edge.
   */
  centre: readonly [x: number, y: number];
  /**
   * Shares of the width and of the height, each on its own; the ellipse therefore stretches with
   * the box.
   */
  radii: readonly [x: number, y: number];
  /**
   * Offsets run from 0 at the centre to 1 at the ellipse's rim, in rising order. They also serve
   * as React keys, so no offset may come twice in one wash. Past the rim the last stop's colour
   * goes on, which is why shade and glow end at opacity 0.
   */
  stops: readonly (readonly [offset: number, color: string, opacity: number])[];
}

// prettier-ignore
const WASHES = {
  placeholder: { centre: [0.3, 0.4], radii: [0.8, 0.6], stops: [[0, '#e7d9b8', 1], [0.7, '#b89c6a', 1], [1, '#7a6134', 1]] },
  shade: { centre: [0.5, 1], radii: [0.6, 0.4], stops: [[0, '#000000', 0.35], [1, '#000000', 0]] },
  glow: { centre: [0.3, 0.4], radii: [0.6, 0.6], stops: [[0, '#FFDCAA', 0.25], [1, '#FFDCAA', 0]] },
} satisfies Record<string, Wash>;

interface MediaPreviewProps {
  /**
   * Null, absent or empty gives the painted placeholder.
   */
  imageUrl?: Url | null;
  cornerTag?: string;
  /**
   * Only draws the mark; the press belongs to the whole box.
   */
  showPlay?: boolean;
  warmGlow?: boolean;
  /** What screen readers call the press. */
  label?: string;
  /**
   * Without it the box is disabled as a button but looks the same.
   */
  onPress?: () => void;
}

/** The picture, or the poster of a film or a sound. */
export function MediaPreview({ imageUrl, cornerTag, showPlay, warmGlow, label, onPress }: MediaPreviewProps) {
  const text = useTextStyles();
  return (
    <Pressable role="button" aria-label={label} disabled={!onPress} onPress={onPress} style={styles.box}>
      {imageUrl ? (
        <RemoteImage url={imageUrl} cachePolicy="disk" style={StyleSheet.absoluteFill} />
      ) : (
        <>
          <WashLayer {...WASHES.placeholder} />
          <WashLayer {...WASHES.shade} />
        </>
      )}
      {warmGlow ? <WashLayer {...WASHES.glow} /> : null}
      {cornerTag ? (
        <View style={[look.capsule, styles.tag]}>
          <View style={styles.dot} />
          <Text style={[text.captionStrong, styles.tagText]}>{cornerTag}</Text>
        </View>
      ) : null}
      {showPlay ? <PlayMark size={54} /> : null}
    </Pressable>
  );
}

/**
 * The gradient is a circle of radius 100 round the origin, scaled and then moved. For the
 * placeholder, scale(0.8 0.6) and translate(30 40) make an ellipse reaching 80 sideways and 60 up
 * and down around (30, 40). As the view box is 100 by 100 and stretched without keeping its ratio,
 * these are percentages of the box.
 */
function WashLayer({ centre: [x, y], radii: [radiusX, radiusY], stops }: Wash) {
  // The fill finds its gradient by id, and several washes can be on one page, so each layer needs
  // an id of its own.
  const id = useSvgId();
  return (
    <View style={[StyleSheet.absoluteFill, styles.wash]}>
      <Svg width="100%" height="100%" viewBox="0 0 100 100" preserveAspectRatio="none">
        <Defs>
          {/* Browsers know only round gradients, so a round one is stretched. */}
          <RadialGradient
            id={id}
            gradientUnits="userSpaceOnUse"
            cx={0}
            cy={0}
            r={100}
            gradientTransform={`translate(${x * 100} ${y * 100}) scale(${radiusX} ${radiusY})`}
          >
            {stops.map(([offset, color, opacity]) => (
              <Stop key={offset} offset={offset} stopColor={color} stopOpacity={opacity} />
            ))}
          </RadialGradient>
        </Defs>
        <Rect width={100} height={100} fill={`url(#${id})`} />
      </Svg>
    </View>
  );
}

/**
 * The box clips its layers to the rounded corners, and washes let touches through to the press
 * beneath.
 */
const styles = StyleSheet.create({
  box: {
    aspectRatio: 16 / 9,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: TONES.line,
    borderRadius: Radius.card,
  },
  wash: { pointerEvents: 'none' },
  tag: { position: 'absolute', top: Spacing.md, left: Spacing.md, backgroundColor: 'rgba(0, 0, 0, 0.55)' },
  dot: { width: 7, height: 7, borderRadius: 3.5, backgroundColor: '#f06060' },
  tagText: { color: '#FFFFFF' },
});
