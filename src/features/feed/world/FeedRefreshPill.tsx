/*
 * Draws a pressable pill with three overlapping round faces and an arrow disc. It holds no state:
 * the caller supplies the pictures and the action, and a place without a picture gets a plain
 * disc, so the pill has its three places even before any address is known.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import type { Url } from '@/core/records/shared';
import { useTranslation } from '@/i18n/i18n';
import { ArrowUpIcon } from '@/ui/icons/line';
import { Avatar } from '@/ui/people/Avatar';
import { cardShadow, Colors, Radius, Spacing } from '@/ui/tokens';

/**
 * Diameter shared by the faces, the placeholders and the arrow's disc, so that they line up in the
 * row.
 */
const DISC = 32;

interface FeedRefreshPillProps {
  /**
   * The first three are shown; null or a shorter list leaves placeholders.
   */
  avatarUrls: readonly (Url | null)[];
  onPress: () => void;
}

/** Three faces and an arrow: back to the top, to new posts. */
export function FeedRefreshPill({ avatarUrls, onPress }: FeedRefreshPillProps) {
  const { t } = useTranslation('world');
  return (
    <Pressable
      role="button"
      aria-label={t('accessibility.refresh')}
      hitSlop={8}
      onPress={onPress}
      style={({ pressed }) => [styles.pill, pressed && styles.pressed]}
    >
      {[0, 1, 2].map((place) => {
        const url = avatarUrls[place];
        // The first face has nothing to its left to overlap. Three discs of 32 with two overlaps
        // of 10 take 96 - 20 = 76 across.
        const style = [styles.face, place > 0 && styles.overlapping];
        return url ? (
          <Avatar key={place} url={url} name="" size={DISC} style={style} />
        ) : (
          <View key={place} style={[styles.disc, style]} />
        );
      })}
      <View style={[styles.disc, styles.arrow]}>
        <ArrowUpIcon size={18} color="#FFFFFF" />
      </View>
    </Pressable>
  );
}

/**
 * Later entries win here: shadowOpacity must follow the spread to replace the card shadow's own
 * value, and arrow must follow disc in the style array for its dark background to show. The border
 * of a face has the pill's own colour, which makes it look like a gap between overlapping faces.
 */
const styles = StyleSheet.create({
  pill: {
    ...cardShadow,
    shadowOpacity: 0.16,
    flexDirection: 'row',
    padding: Spacing.xs,
    borderRadius: Radius.pill,
    backgroundColor: Colors.surfaceElevated,
  },
  pressed: { opacity: 0.85 },
  disc: { width: DISC, height: DISC, borderRadius: DISC / 2, backgroundColor: Colors.borderLight },
  face: { borderWidth: 1.5, borderColor: Colors.surfaceElevated },
  overlapping: { marginLeft: -10 },
  arrow: {
    alignItems: 'center',
    justifyContent: 'center',
    marginLeft: Spacing.xs,
    backgroundColor: Colors.text,
  },
});
