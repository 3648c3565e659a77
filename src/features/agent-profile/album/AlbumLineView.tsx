/*
 * Draws one line of the album: a date as a heading, or a row of square photos sized by the
 * window's width. Either kind carries its whole day as a group, so a row, which holds just a few
 * photos, can still open the preview over all of that day's.
 */
import { useRouter } from 'expo-router';
import { Pressable, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { useFormats } from '@/core/format/useFormats';
import { useTranslation } from '@/i18n/i18n';
import { buildImagePreviewPath } from '@/navigation/paths';
import { IMAGE_BUTTON_ROLE } from '@/platform/screens/screenReader';
import { RemoteImage } from '@/ui/surfaces/RemoteImage';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { inkBlackAlpha, pageHorizontalPadding, Spacing } from '@/ui/tokens';
import { PHOTOS_PER_ROW, type AlbumLine, type AlbumPhoto } from './albumRules';

/**
 * Enters the reckoning of the photos' side as well as the styles, so both have to use this one
 * value.
 */
const GAP = 3;

/** A day's date, or a row of its photos. A photo opens the preview over the whole day. */
export function AlbumLineView({ line }: { line: AlbumLine }) {
  const { t } = useTranslation('common');
  const text = useTextStyles();
  const router = useRouter();
  const { formatLongDate } = useFormats();
  const { width } = useWindowDimensions();
  const { date, photos } = line.group;

  // Comes after the hooks, as a reused view may turn from a date into a row and still has to run
  // the same hooks.
  if (line.kind === 'date') {
    return (
      <Text role="heading" style={[text.bodyStrong, styles.date]}>
        {formatLongDate(date)}
      </Text>
    );
  }

  // Rounded down so that the photos can't outgrow the row. With a width of 390, a padding of 16
  // and three photos, (390 - 32 - 6) / 3 = 117.33 gives 117.
  const side = Math.floor((width - 2 * pageHorizontalPadding - (PHOTOS_PER_ROW - 1) * GAP) / PHOTOS_PER_ROW);
  // The index counts through the whole day: with three to a row, the second photo of the second
  // row has index 4. indexOf compares identity, so the row has to hold the same objects as the
  // group.
  const open = (photo: AlbumPhoto) =>
    router.navigate(
      buildImagePreviewPath(
        photos.map(({ url }) => url),
        { index: photos.indexOf(photo), title: formatLongDate(date), from: 'album' },
      ),
    );
  // The side is fixed, so a last row with fewer photos leaves its right end empty instead of
  // stretching them.
  return (
    <View style={styles.row}>
      {line.photos.map((photo, column) => (
        <Pressable
          // By column, so that a recycled row keeps its views.
          key={column}
          accessibilityRole={IMAGE_BUTTON_ROLE}
          aria-label={t('album.accessibility.openPhoto')}
          onPress={() => open(photo)}
          style={({ pressed }) => pressed && styles.pressed}
        >
          <RemoteImage
            url={photo.url}
            cachePolicy="memory-disk"
            recyclingKey={photo.key}
            style={[styles.photo, { width: side, height: side }]}
          />
        </Pressable>
      ))}
    </View>
  );
}

/**
 * The gap also closes each row at the bottom, so rows stand as far apart as columns.
 */
const styles = StyleSheet.create({
  date: { paddingTop: Spacing.lg, paddingBottom: Spacing.sm, paddingHorizontal: pageHorizontalPadding },
  row: { flexDirection: 'row', gap: GAP, paddingBottom: GAP, paddingHorizontal: pageHorizontalPadding },
  photo: { borderRadius: 4, backgroundColor: inkBlackAlpha(0.06) },
  pressed: { opacity: 0.75 },
});
