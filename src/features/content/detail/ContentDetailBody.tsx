/*
 * Draws the words and media of a content in the way its `presentationFamily` asks for. Audio plays
 * in place and pictures go to `DetailPictures`, while a video or an interactive piece shows only a
 * still that opens the immersive viewer, with the known addresses and title passed along in the
 * path. The bodies return fragments, so that their parts become direct children of the surrounding
 * card and get its spacing. When the main medium is missing, audio and video draw nothing, and an
 * interactive piece falls back to its words.
 */
import { useRouter } from 'expo-router';
import { Pressable, StyleSheet, Text } from 'react-native';
import type { ContentDetail } from '@/core/records/contents';
import { AudioWaveformPlayer } from '@/features/feed/shared/media/AudioWaveformPlayer';
import { usePictureAspect } from '@/features/feed/shared/media/usePictureAspect';
import { normalizePublishedImageUrls } from '@/features/feed/shared/publishedContent';
import { TruncatedText } from '@/features/feed/shared/TruncatedText';
import { useTranslation } from '@/i18n/i18n';
import { buildContentImmersivePath, type ImmersivePathOptions } from '@/navigation/paths';
import { RemoteImage } from '@/ui/surfaces/RemoteImage';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Colors, Radius, Spacing, Typography } from '@/ui/tokens';
import { FrostedPlayMark } from '../player/FrostedPlayMark';
import { DetailPictures } from './DetailPictures';
import { DEFAULT_FRAME_RATIO, parseFrameRatio } from './detailRules';

interface BodyProps {
  content: ContentDetail;
}

/** The words and media of a content, by its family. The card around them keeps them apart. */
export function ContentDetailBody({ content }: BodyProps) {
  switch (content.presentationFamily) {
    case 'text_image':
      return <TextImageBody content={content} />;
    case 'video':
      return <VideoBody content={content} />;
    case 'audio':
      return <AudioBody content={content} />;
    case 'interactive':
      return <InteractiveBody content={content} />;
    // Also takes the families that have no body of their own, so an unfamiliar one still shows its
    // words.
    default:
      return <TextBody content={content} />;
  }
}

/**
 * With both texts, the title gets up to three lines and the description four. With one of them,
 * that one takes the title's style, whichever it is.
 */
function ContentDescription(props: Pick<ContentDetail, 'title' | 'description' | 'mentions'>) {
  // Trimmed before the test below, so that a title of mere spaces counts as none: "  " with
  // "Hello" shows "Hello" alone, in the title's style.
  const title = props.title?.trim();
  const description = props.description?.trim();
  const { mentions } = props;
  return title && description ? (
    <TruncatedText
      title={title}
      titleStyle={styles.title}
      maxLines={3}
      body={description}
      bodyStyle={styles.body}
      bodyMaxLines={4}
      mentions={mentions}
    />
  ) : (
    <TruncatedText body={description || title} bodyStyle={styles.title} maxLines={4} mentions={mentions} />
  );
}

const TextBody = ({ content: { title, description, mentions } }: BodyProps) => (
  <ContentDescription title={title} description={description} mentions={mentions} />
);

function AudioBody({ content }: BodyProps) {
  const audioUrl = content.audioUrl?.trim();
  // Without an address the words are left out as well, not just the player.
  if (!audioUrl) return null;
  return (
    <>
      <TextBody content={content} />
      <AudioWaveformPlayer mediaUrl={audioUrl} />
    </>
  );
}

function TextImageBody({ content }: BodyProps) {
  const images = normalizePublishedImageUrls(content.images);
  // The thumbnail stands in only if normalizing leaves no image at all. With neither, `urls` is
  // empty and the words stand alone.
  const urls = images.length === 0 && content.thumbnailUrl ? [content.thumbnailUrl] : images;
  return (
    <>
      <ContentDescription title={content.title} description={content.description} />
      {urls.length > 0 ? <DetailPictures content={content} urls={urls} /> : null}
    </>
  );
}

/** The viewer gets all that is known here, and starts before its own record has come. */
const immersivePathOf = (content: ContentDetail, seed: Partial<ImmersivePathOptions>) =>
  buildContentImmersivePath({
    contentId: content.id,
    presentationFamily: content.presentationFamily,
    seedFrameRatio: content.frameRatio,
    seedThumbnailUrl: content.thumbnailUrl,
    source: 'detail',
    title: content.title,
    ...seed,
  });

function VideoBody({ content }: BodyProps) {
  const { title, description, videoUrl, thumbnailUrl, frameRatio } = content;
  const router = useRouter();
  // The cover's own shape matters only if `frameRatio` can't be read. "4:3" gives the frame 4 / 3
  // at once, while null leaves it at 16 / 9 until the cover's shape is known.
  const cover = usePictureAspect(thumbnailUrl);
  // Stands below the hooks, which must run on every render, also for a content without a video.
  if (!videoUrl) return null;
  return (
    <>
      <ContentDescription title={title} description={description} />
      <Pressable
        role="button"
        aria-label={title ?? 'Play video'}
        onPress={() => router.push(immersivePathOf(content, { seedVideoUrl: videoUrl }))}
        style={[
          styles.frame,
          { aspectRatio: parseFrameRatio(frameRatio) ?? cover.aspect ?? DEFAULT_FRAME_RATIO },
        ]}
      >
        {thumbnailUrl ? (
          <RemoteImage
            url={thumbnailUrl}
            contentFit="contain"
            cachePolicy="disk"
            onLoad={cover.onLoad}
            style={StyleSheet.absoluteFill}
          />
        ) : null}
        <FrostedPlayMark />
      </Pressable>
    </>
  );
}

function InteractiveBody({ content }: BodyProps) {
  const { title, description, thumbnailUrl, interactiveHtmlUrl } = content;
  const { t } = useTranslation('world');
  const text = useTextStyles();
  const router = useRouter();
  // The still is what one presses to get into the viewer, so without it there are only words and
  // no way in from here.
  if (!thumbnailUrl) return <TextBody content={content} />;
  // The still comes above the words here, and its frame is fixed at 16 / 9, so its loading never
  // moves the text below.
  return (
    <>
      <Pressable
        role="button"
        aria-label={title ?? t('card.interactivePreview')}
        onPress={() => router.push(immersivePathOf(content, { seedInteractiveHtmlUrl: interactiveHtmlUrl }))}
        style={[styles.frame, { aspectRatio: DEFAULT_FRAME_RATIO }]}
      >
        <RemoteImage url={thumbnailUrl} cachePolicy="disk" style={StyleSheet.absoluteFill} />
        <Text style={[text.captionStrong, styles.badge]}>{t('card.interactivePreview')}</Text>
      </Pressable>
      <ContentDescription title={title} description={description} />
    </>
  );
}

/**
 * `overflow` clips the pictures, which fill their frames absolutely, to the rounded corners. The
 * frame's black shows beside a video cover that is fitted in whole and has another shape.
 */
const styles = StyleSheet.create({
  title: { ...Typography.Title, color: Colors.text },
  body: { ...Typography.Body, color: Colors.text },
  frame: { borderRadius: Radius.image, overflow: 'hidden', backgroundColor: '#000000' },
  badge: {
    position: 'absolute',
    top: Spacing.md,
    left: Spacing.md,
    paddingHorizontal: 10,
    paddingVertical: Spacing.xs,
    borderRadius: Radius.pill,
    overflow: 'hidden',
    color: '#FFFFFF',
    backgroundColor: 'rgba(0, 0, 0, 0.55)',
  },
});
