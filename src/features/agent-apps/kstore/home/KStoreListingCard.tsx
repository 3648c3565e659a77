/*
 * Draws one store listing as a card that opens the listing when pressed and carries its own small
 * wishlist button. The card keeps no state of its own: the listing, both callbacks and the two
 * wishlist flags come from the caller, and a press hands the same listing back. The cover's shape
 * follows from the text lengths through coverAspectOf. WishButton sits inside the card's
 * Pressable, so it has to keep its touches from reaching the card around it.
 */
import { ActivityIndicator, Pressable, StyleSheet, Text, View } from 'react-native';
import type { StoreListing } from '@/core/records/tokens';
import { useTranslation } from '@/i18n/i18n';
import { CARD_WITH_BUTTONS, CardButton } from '@/ui/buttons/CardButton';
import { HeartIcon } from '@/ui/icons/line';
import { useTextFace } from '@/ui/text/useTextFace';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Colors, Radius, Spacing } from '@/ui/tokens';
import { coverAspectOf } from '../kstoreRules';
import { ListingCover } from '../ListingCover';

interface KStoreListingCardProps {
  listing: StoreListing;
  onPress: (listing: StoreListing) => void;
  /**
   * Gets the whole listing, so the caller can share one function among many cards.
   */
  onAddToWishlist: (listing: StoreListing) => void;
  /**
   * Dims the wish button and stops its presses; the card itself still opens.
   */
  wishlistDisabled?: boolean;
  /**
   * Also stops presses, but shows a spinner in place of the heart and does not dim, so a running
   * request looks different from a button that is off.
   */
  wishlistPending?: boolean;
}

export function KStoreListingCard(props: KStoreListingCardProps) {
  const { listing, onPress, onAddToWishlist, wishlistDisabled = false, wishlistPending = false } = props;
  const { t } = useTranslation('common');
  const text = useTextStyles();
  const face = useTextFace();
  return (
    <Pressable
      {...CARD_WITH_BUTTONS}
      testID="kstore-listing"
      onPress={() => onPress(listing)}
      style={({ pressed }) => [styles.card, pressed && styles.pressed]}
    >
      <ListingCover
        url={listing.coverImageUrl}
        style={{ width: '100%', aspectRatio: coverAspectOf(listing) }}
      />
      <View style={styles.words}>
        <CardButton onActivate={() => onPress(listing)}>
          <Text numberOfLines={2} style={[text.body, face('700')]}>
            {listing.title}
          </Text>
        </CardButton>
        <Text numberOfLines={2} style={text.captionQuiet}>
          {listing.description}
        </Text>
        <View style={styles.footer}>
          <Text style={[text.captionStrong, styles.price]}>
            {t('kstore.labels.tokenAmount', { count: listing.priceTokens })}
          </Text>
          <WishButton
            isDimmed={wishlistDisabled}
            isPending={wishlistPending}
            onPress={() => onAddToWishlist(listing)}
          />
        </View>
      </View>
    </Pressable>
  );
}

/**
 * Used by the pill and by the wrapper around it, so a touch just outside a disabled pill still
 * ends at the wrapper and does not open the listing.
 */
const WISH_REACH = 8;

/**
 * While enabled, the pill is the deepest view and takes the press before its wrapper is asked.
 */
function WishButton({
  isDimmed,
  isPending,
  onPress,
}: {
  isDimmed: boolean;
  isPending: boolean;
  onPress: () => void;
}) {
  const { t } = useTranslation('common');
  const text = useTextStyles();
  return (
    // A disabled button leaves its touches to what lies around it, and that must not be the card.
    <View hitSlop={WISH_REACH} onStartShouldSetResponder={() => true} style={styles.wishPlace}>
      <Pressable
        role="button"
        aria-label={t('kstore.accessibility.addToWishlist')}
        aria-busy={isPending}
        disabled={isDimmed || isPending}
        hitSlop={WISH_REACH}
        onPress={onPress}
        style={[styles.wish, isDimmed && styles.dimmed]}
      >
        {isPending ? (
          <ActivityIndicator size="small" color="#FFFFFF" style={styles.spinner} />
        ) : (
          <HeartIcon size={12} color="#FFFFFF" fill="#F0675A" />
        )}
        <Text numberOfLines={1} style={[text.captionStrong, styles.wishLabel]}>
          {t('kstore.actions.wish')}
        </Text>
      </Pressable>
    </View>
  );
}

/**
 * The spinner is boxed at 12 by 12, the heart's size, so the pill keeps its width when one
 * replaces the other.
 */
const styles = StyleSheet.create({
  card: { overflow: 'hidden', borderRadius: Radius.card, backgroundColor: Colors.cardBackground },
  pressed: { opacity: 0.82 },
  words: { gap: Spacing.xs, padding: 10 },
  footer: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: Spacing.xs,
    marginTop: Spacing.xs,
  },
  price: { color: Colors.brandDark },
  wishPlace: { marginLeft: 'auto' },
  wish: {
    minHeight: 26,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.xs,
    paddingHorizontal: Spacing.sm,
    borderRadius: Radius.pill,
    backgroundColor: Colors.text,
  },
  dimmed: { opacity: 0.48 },
  spinner: { width: 12, height: 12, transform: [{ scale: 0.6 }] },
  wishLabel: { color: '#FFFFFF', fontSize: 11 },
});
