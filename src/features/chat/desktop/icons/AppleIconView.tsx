/*
 * Draws an item as a white tile with a label beneath it and, when the item is locked, a padlock
 * before the label. The tile is layered from the back: the shadow on the outer view, the SVG
 * gradient, then the face with the border as its child. IconFace gets no fill here, so the
 * gradient shows behind an emoji.
 */
import { StyleSheet, Text, View } from 'react-native';
import Svg, { Defs, LinearGradient, Rect, Stop } from 'react-native-svg';
import { LockIcon } from '@/ui/icons/line';
import { useSvgId } from '@/ui/surfaces/useSvgId';
import { useTextFace } from '@/ui/text/useTextFace';
import { isLocked } from '../desktopItems';
import { APPLE_TILE } from '../pages/pageRules';
import { IconButton, type IconProps } from './IconButton';
import { IconFace } from './IconFace';
import { iconLook, SOFT_SHADOW } from './iconLook';

/**
 * Shared by the shadow, the gradient, the face and the border; if one differed, its corners would
 * show past the others.
 */
const RADIUS = 16;

export function AppleIconView(icon: IconProps) {
  const { item } = icon;
  const face = useTextFace();
  // The lock is drawn twice: a thick, faint black one placed absolutely 1 point lower as its
  // shadow, then a white one that alone takes up room in the row.
  return (
    <IconButton {...icon} style={styles.column}>
      <View style={styles.tile}>
        <TileGradient />
        <IconFace icon={item.icon} size={APPLE_TILE} radius={RADIUS} glyphSize={34}>
          <View style={styles.border} />
        </IconFace>
      </View>
      <View style={styles.labelRow}>
        {isLocked(item) ? (
          <View testID="desktop-lock">
            <View style={styles.lockShadow}>
              <LockIcon size={12} color="#000000" strokeWidth={4} />
            </View>
            <View>
              <LockIcon size={12} color="#FFFFFF" strokeWidth={2.5} />
            </View>
          </View>
        ) : null}
        <Text
          numberOfLines={1}
          allowFontScaling={false}
          style={[iconLook.whiteLabel, face('500'), styles.label]}
        >
          {item.label.trim()}
        </Text>
      </View>
    </IconButton>
  );
}

function TileGradient() {
  // Many tiles share a page, and on the web SVG ids belong to the whole document, so each gradient
  // needs an id of its own.
  const id = useSvgId();
  return (
    <Svg width={APPLE_TILE} height={APPLE_TILE} style={StyleSheet.absoluteFill}>
      <Defs>
        <LinearGradient id={id} x1={0} y1={0} x2={0} y2={1}>
          <Stop offset={0} stopColor="#FEFEFE" />
          <Stop offset={1} stopColor="#EEEEEE" />
        </LinearGradient>
      </Defs>
      <Rect width={APPLE_TILE} height={APPLE_TILE} rx={RADIUS} fill={`url(#${id})`} />
    </Svg>
  );
}

/**
 * The label row is 96 wide in a column of 64, so it hangs over by 16 on each side.
 */
const styles = StyleSheet.create({
  column: { width: APPLE_TILE, gap: 6 },
  tile: { borderRadius: RADIUS, boxShadow: SOFT_SHADOW },
  border: {
    ...StyleSheet.absoluteFill,
    borderRadius: RADIUS,
    borderWidth: 0.5,
    borderColor: 'rgba(64, 64, 64, 0.5)',
  },
  labelRow: { width: 96, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 2 },
  lockShadow: { position: 'absolute', top: 1, opacity: 0.3 },
  label: { flexShrink: 1 },
});
