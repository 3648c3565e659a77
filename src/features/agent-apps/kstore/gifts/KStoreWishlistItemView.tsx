/*
 * Draws one row with a cover, a title, a status chip, a description and a price in tokens. The
 * card is made by a function and not held as an element, because the swipe wrapper draws it again
 * when the row is pulled aside. The row keeps no state of its own: the caller says whether
 * deletion is locked or under way.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';
import type { GiftOrderStatus, StoreListing } from '@/core/records/tokens';
import { useTranslation } from '@/i18n/i18n';
import { HeartFilledIcon } from '@/ui/icons/engagement';
import { useTextFace } from '@/ui/text/useTextFace';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Colors, Radius, Spacing } from '@/ui/tokens';
import { giftStageOf } from '../kstoreRules';
import { ListingCover } from '../ListingCover';
import { SwipeToDelete } from './SwipeToDelete';

/**
 * Looked up by the key of a stage, not by the order's status, so a new stage needs a pair of
 * colours here too.
 */
const CHIP_COLORS = {
  processing: { color: '#2F7540', backgroundColor: '#E4F4E4' },
  done: { color: '#8F6210', backgroundColor: '#FCF0D8' },
  not_completed: { color: '#B63636', backgroundColor: '#FDE6E3' },
};

interface KStoreWishlistItemViewProps {
  listing: StoreListing;
  status?: GiftOrderStatus | null;
  /**
   * Without it the card ignores presses and has no button role.
   */
  onPress?: (listing: StoreListing) => void;
  /** With it, a swipe to the left shows a button that deletes the row. */
  onDelete?: () => void;
  /**
   * Locks the row without a spinner, as when another row is being deleted.
   */
  deleteDisabled?: boolean;
  /**
   * Locks the row as well as showing the spinner, so it works without deleteDisabled.
   */
  deletePending?: boolean;
}

/** A wish or a gift order. */
export function KStoreWishlistItemView(props: KStoreWishlistItemViewProps) {
  const { listing, status, onPress, onDelete, deleteDisabled = false, deletePending = false } = props;
  const { t } = useTranslation('common');
  const text = useTextStyles();
  const face = useTextFace();
  // The status may be missing or null; the chip is drawn only if a stage comes back.
  const stage = giftStageOf(status);

  // The plain call below leaves the flag false. The swipe wrapper passes true from the start of a
  // drag until the row has closed, and the card is disabled for that time.
  const renderCard = (isAside = false) => (
    <View testID="kstore-row" style={styles.card}>
      <Pressable
        role={onPress ? 'button' : undefined}
        disabled={!onPress || isAside}
        onPress={() => onPress?.(listing)}
        style={({ pressed }) => [styles.row, pressed && styles.pressed]}
      >
        <ListingCover url={listing.coverImageUrl} style={styles.thumbnail} />
        <View style={styles.heart}>
          <HeartFilledIcon size={10} color="#FFFFFF" />
        </View>
        <View style={styles.words}>
          <View style={styles.titleLine}>
            <Text numberOfLines={1} style={[text.body, face('700'), styles.title]}>
              {listing.title}
            </Text>
            {stage ? (
              <Text numberOfLines={1} style={[styles.chip, face('600'), CHIP_COLORS[stage.key]]}>
                {t(stage.labelKey)}
              </Text>
            ) : null}
          </View>
          <Text numberOfLines={1} style={text.captionQuiet}>
            {listing.description}
          </Text>
          <Text style={[text.body, face('700'), styles.price]}>
            {t('kstore.labels.tokensAmount', { count: listing.priceTokens })}
          </Text>
        </View>
      </Pressable>
    </View>
  );
  if (!onDelete) return renderCard();
  // The key ties the open or closed state to the listing: when a reused row gets another listing,
  // a new wrapper mounts, closed. The card function is handed over uncalled.
  return (
    <SwipeToDelete
      key={listing.id}
      label={t('kstore.accessibility.removeFromWishlist')}
      onDelete={onDelete}
      isLocked={deleteDisabled || deletePending}
      isPending={deletePending}
    >
      {renderCard}
    </SwipeToDelete>
  );
}

/**
 * The heart is placed absolutely, so it takes no room in the row, and its offsets count from the
 * row's edge and not from the cover's. The title has the flexible width and the chip may not
 * shrink, so a long title is cut short before the chip is.
 */
const styles = StyleSheet.create({
  card: { borderRadius: Radius.card, backgroundColor: Colors.cardBackground },
  row: { flexDirection: 'row', alignItems: 'center', gap: Spacing.md, padding: Spacing.md },
  pressed: { opacity: 0.82 },
  thumbnail: { width: 68, height: 68, borderRadius: Radius.image },
  heart: {
    position: 'absolute',
    top: 7,
    left: 7,
    width: 20,
    height: 20,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: Radius.pill,
    backgroundColor: Colors.error,
  },
  words: { flex: 1, gap: Spacing.xs },
  titleLine: { flexDirection: 'row', alignItems: 'center', gap: Spacing.sm },
  title: { flex: 1 },
  chip: {
    flexShrink: 0,
    overflow: 'hidden',
    paddingHorizontal: Spacing.sm,
    paddingVertical: 2,
    borderRadius: 9,
    fontSize: 10,
    lineHeight: 14,
  },
  price: { color: Colors.brandDark },
});
