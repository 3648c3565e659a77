/** The blocks of an artifact's page that lead elsewhere. Each draws nothing without its data. */
import { useRouter } from 'expo-router';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { prefetchPictures } from '@/core/media/prefetchPictures';
import type { ArtifactMedia, ArtifactRef, ArtifactReferenceImage } from '@/core/records/agents';
import type { Url } from '@/core/records/shared';
import { useTranslation } from '@/i18n/i18n';
import { buildArtifactDetailPath, buildImagePreviewPath, buildPlayerPath } from '@/navigation/paths';
import { RemoteImage } from '@/ui/surfaces/RemoteImage';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Radius, Spacing } from '@/ui/tokens';
import { posterOf } from './artifactRules';
import { look, TONES } from './look';
import { MediaPreview } from './MediaPreview';
import { RefChip } from './RefChip';
import { Section } from './textBlocks';

/** The page's origin; it stays the same along a chain of artifacts. */
interface From {
  /**
   * Passed into every path built here, so the next page knows it too.
   */
  from?: string;
}

/**
 * Returns the handler that opens a picture on the preview page, shared by the single medium and
 * the reference images.
 */
function useOpenPicture(from?: string) {
  const router = useRouter();
  return (url: Url, title?: string) => {
    // Started before the page changes and not waited for, so the picture may already be on its way
    // when the preview opens.
    void prefetchPictures([url]);
    router.push(buildImagePreviewPath(url, { title, from }));
  };
}

interface MediaBlockProps extends From {
  media?: ArtifactMedia;
  /**
   * Goes along to the image preview; for film and sound it is what screen readers say, with a
   * general title in place of an empty one.
   */
  title?: string;
  warmGlow?: boolean;
}

/**
 * Shows the poster but opens the medium itself: an image goes to the preview page, a film or sound
 * to the player.
 */
export function MediaBlock({ media, title, warmGlow, from }: MediaBlockProps) {
  const { t } = useTranslation('artifact');
  const router = useRouter();
  const openPicture = useOpenPicture(from);
  // Has to stay below the hooks, which React needs in the same order on each render, with or
  // without a medium.
  if (!media) return null;
  const isImage = media.kind === 'image';
  // An image also ends up as "video" here, but only the player's path reads this value and images
  // never take that way.
  const kind = media.kind === 'audio' ? 'audio' : 'video';
  return (
    <MediaPreview
      imageUrl={posterOf(media)}
      cornerTag={media.cornerTag}
      showPlay={!isImage}
      warmGlow={warmGlow}
      label={isImage ? t('common:album.accessibility.openPhoto') : title || t('title')}
      onPress={() =>
        isImage ? openPicture(media.url, title) : router.push(buildPlayerPath(media.url, { kind, from }))
      }
    />
  );
}

/**
 * A row of equal squares, each opening its picture. All images share one line, so three of them
 * get a third of the width each, less the gaps, and more images mean smaller squares.
 */
export function ReferenceImages({
  title,
  images,
  from,
}: From & { title: string; images?: readonly ArtifactReferenceImage[] }) {
  // Its texts come from the common namespace, so the key has no prefix here, unlike in the media
  // block.
  const { t } = useTranslation('common');
  const text = useTextStyles();
  const openPicture = useOpenPicture(from);
  // Covers both a missing list and an empty one, so no heading stands over nothing.
  if (!images?.length) return null;
  return (
    <Section title={title} count={images.length}>
      <View style={styles.images}>
        {images.map(({ imageUrl, label }, position) => (
          <Pressable
            key={position}
            role="button"
            aria-label={label || t('album.accessibility.openPhoto')}
            onPress={() => openPicture(imageUrl, label)}
            style={styles.square}
          >
            <RemoteImage url={imageUrl} cachePolicy="memory-disk" style={StyleSheet.absoluteFill} />
            {label ? (
              <View style={[look.capsule, styles.label]}>
                <Text numberOfLines={1} style={[text.caption, look.shrinks]}>
                  {label}
                </Text>
              </View>
            ) : null}
          </Pressable>
        ))}
      </View>
    </Section>
  );
}

/**
 * Wrapping chips, each leading to another artifact's page. The reference's own address part is
 * taken out for the path and the rest is spread into the chip, so the record's field names have to
 * match the chip's props. Positions serve as keys, which lets the same artifact be named twice.
 */
export function ReferenceChips({
  title,
  references,
  from,
}: From & { title: string; references?: readonly ArtifactRef[] }) {
  const router = useRouter();
  if (!references?.length) return null;
  return (
    <Section title={title} count={references.length}>
      <View style={look.wrap}>
        {references.map(({ artifactRef, ...chip }, position) => (
          <Pressable
            key={position}
            role="link"
            onPress={() => router.push(buildArtifactDetailPath(artifactRef, { from }))}
            style={styles.chip}
          >
            <RefChip {...chip} />
          </Pressable>
        ))}
      </View>
    </Section>
  );
}

/**
 * Squares clip the picture to their corners and centre the label over it. A chip is at most as
 * wide as the row, so a long label is cut off within it instead of running past the edge.
 */
const styles = StyleSheet.create({
  images: { flexDirection: 'row', gap: Spacing.sm },
  square: {
    flex: 1,
    aspectRatio: 1,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    borderRadius: Radius.image,
    backgroundColor: TONES.tint,
  },
  label: { paddingVertical: 2, backgroundColor: 'rgba(255, 255, 255, 0.75)' },
  chip: { maxWidth: '100%' },
});
