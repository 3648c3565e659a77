/*
 * Draws an item as a 100-point face that rises out of a translucent pill, with its badge on top
 * and its label beneath. IconButton supplies the press, and the pill, the face and the badge are
 * painted in that order inside one fixed box.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useTextFace } from '@/ui/text/useTextFace';
import { isLocked } from '../desktopItems';
import { IconBadge } from './IconBadge';
import { IconButton, type IconProps } from './IconButton';
import { IconFace } from './IconFace';
import { FRAME_FILL, iconLook } from './iconLook';

const WIDTH = 165;
/**
 * Measured in the art box: top 30 is 4 above the pill's top of 34, so the badge sits at the pill's
 * corner, not the face's.
 */
const BADGE_PLACES = { dot: { top: 30, right: 14 }, count: { top: 30, right: 8 } };

/** A large icon that stands up out of a pill. */
export function AgentDesktopMediumIconView(icon: IconProps) {
  const { item } = icon;
  const face = useTextFace();
  // A label of nothing but spaces counts as none, so no empty Text takes up the column's gap.
  const label = item.label.trim();
  return (
    <IconButton {...icon} style={[styles.column, isLocked(item) && iconLook.dimmed]}>
      <View style={styles.art}>
        <View style={styles.pill} />
        <IconFace icon={item.icon} size={100} radius={28} glyphSize={62} fit="contain" />
        <IconBadge item={item} places={BADGE_PLACES} />
      </View>
      {label ? (
        <Text
          numberOfLines={1}
          allowFontScaling={false}
          style={[iconLook.inkLabel, face('500'), styles.label]}
        >
          {label}
        </Text>
      ) : null}
    </IconButton>
  );
}

const styles = StyleSheet.create({
  column: { width: WIDTH, gap: 4 },
  art: { width: WIDTH, height: 104, alignItems: 'center' },
  pill: {
    position: 'absolute',
    top: 34,
    width: WIDTH,
    height: 64,
    borderRadius: 32,
    backgroundColor: FRAME_FILL,
  },
  label: { width: WIDTH },
});
