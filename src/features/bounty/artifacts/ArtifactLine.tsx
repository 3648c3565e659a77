/*
 * Draws one delivered item as a row with a tile, a title and a chevron. The picture is laid over
 * the icon of the kind, so the icon is what remains when no picture is given. The row handles no
 * press itself.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { DeliveryArtifact } from '@/core/records/bounty';
import { useTranslation } from '@/i18n/i18n';
import { ChevronRightIcon } from '@/ui/icons/line';
import { RemoteImage } from '@/ui/surfaces/RemoteImage';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { inkBlackAlpha, Spacing } from '@/ui/tokens';
import { ArtifactKindIcon } from '../../../ui/icons/ArtifactKindIcon';
import { look } from '../task/look';

interface ArtifactLineProps {
  artifact: DeliveryArtifact;
  /** Takes the place of the icon of its kind. */
  picture?: string | null;
  /**
   * Left to the caller, who knows how much height the row may take; a longer title is cut.
   */
  numberOfLines: number;
}

/** A delivered item in one row, inside a card that opens it. */
export function ArtifactLine({ artifact: { kind, title }, picture, numberOfLines }: ArtifactLineProps) {
  // Needed for items whose title is null or empty: they are named by their kind.
  const { t } = useTranslation('bounty');
  const text = useTextStyles();
  return (
    <View style={[look.row, styles.line]}>
      <View style={styles.tile}>
        <ArtifactKindIcon kind={kind} />
        {picture ? (
          <RemoteImage aria-hidden url={picture} cachePolicy="disk" style={StyleSheet.absoluteFill} />
        ) : null}
      </View>
      <Text numberOfLines={numberOfLines} style={[text.body, look.fill]}>
        {title || t(`orders.deliverable.kinds.${kind}`)}
      </Text>
      <ChevronRightIcon size={16} color={inkBlackAlpha(0.4)} />
    </View>
  );
}

/**
 * The picture fills the tile absolutely, so the row is as high with one as without. Hiding the
 * overflow is what clips the picture to the tile's rounded corners.
 */
const styles = StyleSheet.create({
  line: { gap: Spacing.md },
  tile: {
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    borderRadius: 10,
    backgroundColor: inkBlackAlpha(0.05),
  },
});
