/*
 * Lays out a listing's page as one scrolling column: cover, price line, title, description and,
 * where there are any, the usage instructions as markdown. It only shows the listing it is given
 * and loads nothing itself.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import type { StoreListing } from '@/core/records/tokens';
import { useTranslation } from '@/i18n/i18n';
import { useTextFace } from '@/ui/text/useTextFace';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Colors, pageHorizontalPadding, Radius, Spacing, Typography } from '@/ui/tokens';
import { ListingCover } from '../ListingCover';
import { UsageInstructions } from './UsageInstructions';

export function ListingDetails({ listing }: { listing: StoreListing }) {
  const { t } = useTranslation('common');
  const text = useTextStyles();
  const face = useTextFace();
  // Missing and blank instructions both end up falsy here, so the whole section is left out and no
  // empty box is drawn.
  const instructions = listing.usageInstructions?.trim();
  return (
    <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.page}>
      <ListingCover url={listing.coverImageUrl} backdrop="#24402F" style={styles.cover} />
      <View style={styles.priceRow}>
        {/* The sign is kStore's price mark; the number is tokens. */}
        <Text style={styles.price}>{`¥${listing.priceTokens}`}</Text>
        <Text style={[text.caption, face('700'), styles.unit]}>{t('kstore.labels.token')}</Text>
        <Text style={text.captionQuiet}>{t('kstore.labels.soldCount', { count: listing.soldCount })}</Text>
      </View>
      <Text role="heading" style={text.heading}>
        {listing.title}
      </Text>
      <Text style={text.bodyQuiet}>{listing.description}</Text>
      {instructions ? <UsageInstructions markdown={instructions} /> : null}
    </ScrollView>
  );
}

/**
 * Baseline alignment sets the 28-point price and the small captions on one line. The unit grows
 * into the free width, which pushes the sold count to the right edge. In price, the size and line
 * height must follow the spread to override it.
 */
const styles = StyleSheet.create({
  page: {
    gap: Spacing.sm,
    paddingTop: Spacing.sm,
    paddingBottom: Spacing.xxl,
    paddingHorizontal: pageHorizontalPadding,
  },
  cover: { width: '100%', aspectRatio: 1.72, borderRadius: Radius.card },
  priceRow: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'baseline',
    gap: 6,
    marginTop: Spacing.sm,
  },
  price: { ...Typography.Display, fontSize: 28, lineHeight: 36, color: Colors.brandDark },
  unit: { flexGrow: 1, color: Colors.brandDark },
});
