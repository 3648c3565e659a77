/*
 * Lays out the photos or the video of a draft as square tiles, three to a row, each with a button
 * that removes it, and after them a tile for adding more. The draft belongs to the caller: presses
 * are reported by id or position, and the grid changes once new `media` come in.
 */
import { Image } from 'expo-image';
import { ActivityIndicator, Pressable, StyleSheet, Text, View } from 'react-native';
import { formatDuration } from '@/core/format/time';
import type { MediaDraft } from '@/core/stores/postDraftStore';
import { useTranslation } from '@/i18n/i18n';
import { VideoStill } from '@/platform/media/videoStill';
import { CloseButton } from '@/ui/buttons/CloseButton';
import { PlusIcon } from '@/ui/icons/line';
import { PlayMark } from '@/ui/icons/PlayMark';
import { Colors, inkBlackAlpha, Typography } from '@/ui/tokens';

const COLUMNS = 3;
const GAP = 8;

interface PostMediaGridProps {
  media: readonly MediaDraft[];
  /**
   * False takes the adding tile away; while `isAdding` it stays, but shows a spinner and can't be
   * pressed.
   */
  canAdd: boolean;
  /** Media are being chosen, or prepared by the phone. */
  isAdding: boolean;
  /**
   * The width that the grid really has, without the padding around it, as the tiles are measured
   * from it.
   */
  containerWidth: number;
  onAddPress: () => void;
  onRemove: (id: string) => void;
  /**
   * Gets the place in `media`, counted from 0. Without a handler, a press does nothing.
   */
  onOpenImage?: (position: number) => void;
  onOpenVideo?: () => void;
}

export function PostMediaGrid(props: PostMediaGridProps) {
  const { media, canAdd, isAdding, containerWidth, onAddPress, onRemove, onOpenImage, onOpenVideo } = props;
  const { t } = useTranslation('post');
  // Rounded down, so that three tiles always fit: a width of 360 leaves 344 beside the two gaps,
  // and so 114 a tile, 358 in all. With 115 they would need 361, and the third would wrap.
  const side = Math.floor((containerWidth - GAP * (COLUMNS - 1)) / COLUMNS);
  const square = { width: side, height: side };
  return (
    <View style={styles.grid}>
      {media.map((item, position) => {
        // Whatever is no image is drawn and opened as a video.
        const isPhoto = item.kind === 'image';
        // Numbered from 1 for screen readers. The button that removes the tile repeats the name,
        // so that it is clear which one goes.
        const name = `${t(isPhoto ? 'composer.addPhotos' : 'composer.addVideo')} ${position + 1}`;
        return (
          <View key={item.id}>
            <Pressable
              role="button"
              aria-label={name}
              onPress={() => (isPhoto ? onOpenImage?.(position) : onOpenVideo?.())}
              style={[styles.tile, square]}
            >
              {isPhoto ? (
                <Image
                  accessibilityLabel=""
                  source={item.uri}
                  contentFit="cover"
                  cachePolicy="disk"
                  style={square}
                />
              ) : (
                <VideoCover video={item} />
              )}
            </Pressable>
            <CloseButton
              accessibilityLabel={`${t('detail.postActions.delete')}: ${name}`}
              size={20}
              reach={6}
              color="rgba(0, 0, 0, 0.72)"
              onPress={() => onRemove(item.id)}
              style={styles.remove}
            />
          </View>
        );
      })}
      {canAdd ? (
        <Pressable
          role="button"
          aria-label={t('composer.addTitle')}
          aria-busy={isAdding}
          disabled={isAdding}
          onPress={onAddPress}
          style={({ pressed }) => [styles.tile, square, pressed && styles.pressed]}
        >
          {isAdding ? (
            <ActivityIndicator color={Colors.brand} />
          ) : (
            <PlusIcon size={30} strokeWidth={1.5} color={inkBlackAlpha(0.5)} />
          )}
        </Pressable>
      ) : null}
    </View>
  );
}

/**
 * Later layers lie on top: the still, a veil that darkens it, then the mark and the length. An
 * unknown length shows nothing, while one that can't be formatted shows `0:00`.
 */
function VideoCover({ video: { uri, durationSeconds } }: { video: MediaDraft }) {
  return (
    <>
      <VideoStill uri={uri} style={StyleSheet.absoluteFill} />
      <View style={[StyleSheet.absoluteFill, styles.veil]} />
      <PlayMark size={48} color="transparent" />
      {durationSeconds === null ? null : (
        <Text style={styles.duration}>{formatDuration(durationSeconds) ?? '0:00'}</Text>
      )}
    </>
  );
}

/**
 * The remove button sticks out of its tile by 6 points. It is therefore a sibling of the tile,
 * whose `overflow: 'hidden'` would cut it off.
 */
const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: GAP },
  tile: {
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 8,
    overflow: 'hidden',
    backgroundColor: inkBlackAlpha(0.06),
  },
  pressed: { opacity: 0.6 },
  remove: { position: 'absolute', top: -6, right: -6 },
  veil: { backgroundColor: 'rgba(0, 0, 0, 0.18)' },
  duration: { ...Typography.Caption, position: 'absolute', right: 6, bottom: 4, color: '#FFFFFF' },
});
