/*
 * Settles first which addresses to show, then draws nothing for none, one picture in its own
 * clamped shape, or a grid of squares. A press on a picture opens the preview with the full list
 * and the index of that picture, so the order here is also the order there.
 */
import type { ImageProps } from 'expo-image';
import { useRouter } from 'expo-router';
import { Pressable, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { prefetchPictures } from '@/core/media/prefetchPictures';
import type { Url } from '@/core/records/shared';
import { buildImagePreviewPath } from '@/navigation/paths';
import { APP_ROUTES } from '@/navigation/routes';
import { IMAGE_BUTTON_ROLE } from '@/platform/screens/screenReader';
import { RemoteImage } from '@/ui/surfaces/RemoteImage';
import { Colors, Radius, Spacing } from '@/ui/tokens';
import type { FeedCardProps } from '../card/feedCard';
import { clampFeedMediaAspect } from '../shared/media/mediaAspect';
import { usePictureAspect } from '../shared/media/usePictureAspect';
import { normalizePublishedImageUrls } from '../shared/publishedContent';

/** A post's pictures: one in its own shape, more as squares. */
export function TextImageFeedCardBody({ item, fromHref = APP_ROUTES.world }: FeedCardProps) {
  const router = useRouter();
  const images = normalizePublishedImageUrls(item.images);
  // The thumbnail stands in only when no images are left after normalizing; it is not added to
  // them.
  const urls = images.length === 0 && item.thumbnailUrl ? [item.thumbnailUrl] : images;
  const single = urls.length === 1 ? (urls[0] ?? null) : null;
  // Called before the early return, as hooks must be, and given null when there are no pictures or
  // several. Until a shape is known the picture is laid out as a square.
  const { aspect = 1, onLoad } = usePictureAspect(single);
  if (urls.length === 0) return null;

  const label = item.title?.trim() || 'Open image preview';
  // The prefetch is not awaited, so the preview opens without waiting for the pictures.
  const open = (index: number) => {
    void prefetchPictures(urls);
    router.push(buildImagePreviewPath(urls, { title: item.title, from: fromHref, index }));
  };
  // Without title and description this is `false`, which React Native skips in a style array, so
  // the pictures get no gap above.
  const belowText = Boolean(item.title || item.description) && styles.belowText;
  if (single) {
    const shape = { aspectRatio: clampFeedMediaAspect(aspect) };
    return (
      <Picture
        url={single}
        label={label}
        onLoad={onLoad}
        onPress={() => open(0)}
        style={[shape, belowText]}
      />
    );
  }

  // Two and four pictures fill rows of two; other numbers go in threes. Five make ceil(5 / 3) = 2
  // rows, the second with indexes 3 and 4 and one empty place.
  const columns = urls.length === 2 || urls.length === 4 ? 2 : 3;
  return (
    <View style={[styles.grid, belowText]}>
      {Array.from({ length: Math.ceil(urls.length / columns) }, (_, row) => (
        <View key={row} style={styles.row}>
          {Array.from({ length: columns }, (_, column) => {
            // Counts on across rows: row 1, column 2 is index 5. Where no picture has that index,
            // an empty cell keeps the place, or the others in the row would grow wider.
            const index = row * columns + column;
            const url = urls[index];
            return url ? (
              <Picture key={column} url={url} label={label} onPress={() => open(index)} style={styles.cell} />
            ) : (
              <View key={column} style={styles.cell} />
            );
          })}
        </View>
      ))}
    </View>
  );
}

/**
 * `onLoad` is passed only for a single picture, whose shape depends on it; the squares do without.
 */
interface PictureProps extends Pick<ImageProps, 'onLoad'> {
  url: Url;
  label: string;
  style: StyleProp<ViewStyle>;
  onPress: () => void;
}

function Picture({ url, label, style, onLoad, onPress }: PictureProps) {
  return (
    <Pressable
      accessibilityRole={IMAGE_BUTTON_ROLE}
      aria-label={label}
      onPress={onPress}
      style={[styles.frame, style]}
    >
      <RemoteImage
        url={url}
        recyclingKey={url}
        cachePolicy="memory-disk"
        onLoad={onLoad}
        style={StyleSheet.absoluteFill}
      />
    </Pressable>
  );
}

/**
 * The image fills its frame absolutely, so the size has to come from the style passed in: the
 * aspect ratio for a single picture, or `cell`, which shares the row's width evenly and makes
 * squares.
 */
const styles = StyleSheet.create({
  belowText: { marginTop: Spacing.md - Spacing.sm },
  grid: { gap: Spacing.xs },
  row: { flexDirection: 'row', gap: Spacing.xs },
  cell: { flex: 1, aspectRatio: 1 },
  frame: { borderRadius: Radius.image, overflow: 'hidden', backgroundColor: Colors.border },
});
