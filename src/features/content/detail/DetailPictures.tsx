/*
 * Shows the pictures of a content and opens the preview at the one pressed. A single picture takes
 * its own shape once that is known. Several share equal cells computed from the grid's width, so
 * the grid is first laid out empty, measured, and then filled.
 */
import type { ImageProps } from 'expo-image';
import { useRouter } from 'expo-router';
import { useState } from 'react';
import { Pressable, StyleSheet, View, type ViewStyle } from 'react-native';
import { prefetchPictures } from '@/core/media/prefetchPictures';
import type { ContentDetail } from '@/core/records/contents';
import type { Url } from '@/core/records/shared';
import { usePictureAspect } from '@/features/feed/shared/media/usePictureAspect';
import { buildImagePreviewPath } from '@/navigation/paths';
import { APP_ROUTES } from '@/navigation/routes';
import { IMAGE_BUTTON_ROLE } from '@/platform/screens/screenReader';
import { RemoteImage } from '@/ui/surfaces/RemoteImage';
import { Colors, Radius } from '@/ui/tokens';
import { DEFAULT_FRAME_RATIO, GRID_GAP, gridCellSize } from './detailRules';

/** One picture in its own shape, or more in a grid. Each opens the preview at itself. */
export function DetailPictures({ content: { id, title }, urls }: { content: ContentDetail; urls: Url[] }) {
  const router = useRouter();
  const [gridWidth, setGridWidth] = useState(0);
  // Null for an empty list as well, which then ends up as a grid without cells.
  const single = urls.length === 1 ? (urls[0] ?? null) : null;
  // Runs for a grid too, with null, because hooks can't be skipped. The default holds until the
  // shape is known.
  const { aspect = DEFAULT_FRAME_RATIO, onLoad } = usePictureAspect(single);

  // The index serves as key because the same address may occur twice in a list.
  const picture = (url: Url, index: number, shape: ViewStyle, onPictureLoad?: ImageProps['onLoad']) => (
    <Pressable
      key={index}
      accessibilityRole={IMAGE_BUTTON_ROLE}
      aria-label={title ?? 'Open image preview'}
      onPress={() => {
        // Not awaited, so the preview opens at once while all pictures of the content are being
        // fetched, not just the pressed one.
        void prefetchPictures(urls);
        router.push(buildImagePreviewPath(urls, { title, from: `${APP_ROUTES.content}/${id}`, index }));
      }}
      style={[styles.frame, shape]}
    >
      <RemoteImage
        url={url}
        cachePolicy="memory-disk"
        onLoad={onPictureLoad}
        style={StyleSheet.absoluteFill}
      />
    </Pressable>
  );

  if (single) return picture(single, 0, { aspectRatio: aspect }, onLoad);
  return (
    <View
      style={styles.grid}
      onLayout={({ nativeEvent: { layout } }) => {
        // A layout without width would empty a grid that is already filled. Any other width, as
        // after a rotation, resizes the cells.
        if (layout.width > 0) setGridWidth(layout.width);
      }}
    >
      {gridWidth > 0
        ? urls.map((url, index) => picture(url, index, gridCellSize(gridWidth, urls.length)))
        : null}
    </View>
  );
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: GRID_GAP },
  frame: { borderRadius: Radius.image, overflow: 'hidden', backgroundColor: Colors.border },
});
