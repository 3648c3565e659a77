/*
 * Draws one story as a pressable tile: a preview with badges on it and a caption below. The rules
 * in storyRules choose the picture, shape, moderation badge and target path from the record, and
 * this component turns them into views. The like count comes from the shared override store first,
 * so a like given elsewhere can show here without reloading the list. A press opens the story's
 * page with fromHref as the way back.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useEngagementOverride } from '@/core/stores/engagementOverridesStore';
import { usePictureShape } from '@/features/feed/shared/media/usePictureAspect';
import { useTranslation } from '@/i18n/i18n';
import { HeartFilledIcon } from '@/ui/icons/engagement';
import { PlayMark } from '@/ui/icons/PlayMark';
import { CompatBlurView } from '@/ui/surfaces/CompatBlurView';
import { RemoteImage } from '@/ui/surfaces/RemoteImage';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Colors, Radius, Spacing } from '@/ui/tokens';
import { useOpenPage } from '../page/useOpenPage';
import {
  formatLikeCount,
  isVideo,
  moderationBadgeOf,
  storyAspect,
  storyPath,
  storyPicture,
  type Story,
} from '../stories/storyRules';

/**
 * The keys are the values moderationBadgeOf can return. A further kind of badge needs its colours
 * here and a label under profile.postModeration.
 */
const MODERATION_COLORS = {
  blocked: { fill: '#FDE3E1', color: '#A3261C' },
  inReview: { fill: '#FEF3C7', color: '#92580B' },
} as const;

interface StoryItemViewProps {
  item: Story;
  /** The path of the page that shows the grid. */
  fromHref: string;
  onBeforeNavigate?: () => void;
}

/** One tile of a content grid. It is as wide as its column and has no margins. */
export function StoryItemView({ item, fromHref, onBeforeNavigate }: StoryItemViewProps) {
  // The moderation labels live in the 'me' texts; the one text taken from elsewhere names its
  // namespace with a prefix.
  const { t } = useTranslation('me');
  const text = useTextStyles();
  const openPage = useOpenPage(onBeforeNavigate);
  const picture = storyPicture(item);
  // The shape is worked out from the measured picture when there is a measurement, and otherwise
  // from the record. A tile can therefore change its height once the picture has loaded.
  const { aspect, onLoad } = usePictureShape(picture, (measured) => storyAspect(item, measured));
  const title = item.title?.trim();
  const description = item.description?.trim();
  // Uses || and not ??, because a title of spaces is trimmed to an empty string and must give way:
  // title '  ' with description 'Rain' makes the caption 'Rain'.
  const caption = title || description;
  // Uses ?? so that a count of 0 in the override still wins. If the record says 1 and the user has
  // just taken that like back, the result is 0 and the badge disappears.
  const likeCount = useEngagementOverride(item.id)?.likeCount ?? item.engagement?.likeCount ?? 0;
  const moderation = moderationBadgeOf(item);
  // Stays null for a story without a badge, and the filter in aria-label then drops it, so no
  // stray comma is read out.
  const moderationLabel = moderation && t(`profile.postModeration.${moderation}`);

  // The preview has three forms: the picture, a plain black area for a video without one, or the
  // story's words. The words prefer the description while the caption prefers the title, so a text
  // story that has both shows both. The spoken label puts the moderation state before the caption
  // and falls back to a general text when there is no caption.
  return (
    <Pressable
      role="button"
      aria-label={[moderationLabel, caption || t('common:album.accessibility.openPhoto')]
        .filter(Boolean)
        .join(', ')}
      testID="story-tile"
      onPress={() => openPage(storyPath(item, fromHref))}
    >
      <View style={[styles.preview, isVideo(item) && !picture && styles.video, { aspectRatio: aspect }]}>
        {picture ? (
          <RemoteImage
            url={picture}
            cachePolicy="memory-disk"
            recyclingKey={picture}
            onLoad={onLoad}
            style={StyleSheet.absoluteFill}
          />
        ) : isVideo(item) ? null : (
          // The tile has a fixed shape, so only the caption below it follows the system's font size.
          <Text numberOfLines={8} allowFontScaling={false} style={[text.body, styles.words]}>
            {description || title}
          </Text>
        )}
        {isVideo(item) ? <PlayMark size={32} color="rgba(255, 255, 255, 0.35)" style={styles.play} /> : null}
        {likeCount > 0 ? (
          <CompatBlurView tint="light" intensity={60} style={[styles.badge, styles.likes]}>
            <HeartFilledIcon size={12} color={Colors.like} />
            <Text style={[text.captionStrong, styles.badgeText]}>{formatLikeCount(likeCount)}</Text>
          </CompatBlurView>
        ) : null}
        {moderation ? (
          <View
            style={[styles.badge, styles.moderation, { backgroundColor: MODERATION_COLORS[moderation].fill }]}
          >
            <Text
              numberOfLines={1}
              style={[text.captionStrong, styles.badgeText, { color: MODERATION_COLORS[moderation].color }]}
            >
              {moderationLabel}
            </Text>
          </View>
        ) : null}
      </View>
      {caption ? (
        <Text numberOfLines={2} style={[text.caption, styles.caption]}>
          {caption}
        </Text>
      ) : null}
    </Pressable>
  );
}

/**
 * Both badges share the left edge, one at the bottom and one at the top, so a held-back story with
 * likes can show the two together. They take no touches, which leaves a press on them to the tile.
 * The video style comes after preview in the style array, and so its black replaces the light
 * background.
 */
const styles = StyleSheet.create({
  preview: {
    justifyContent: 'center',
    overflow: 'hidden',
    borderRadius: Radius.image,
    backgroundColor: Colors.borderLight,
  },
  video: { backgroundColor: '#000000' },
  words: { paddingHorizontal: Spacing.md, paddingBottom: Spacing.lg, fontSize: 13, lineHeight: 18 },
  play: { alignSelf: 'center' },
  badge: {
    position: 'absolute',
    left: Spacing.sm,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.xs,
    paddingHorizontal: Spacing.sm,
    paddingVertical: 3,
    borderRadius: Radius.pill,
    pointerEvents: 'none',
  },
  likes: { bottom: Spacing.sm },
  moderation: { top: Spacing.sm, maxWidth: '82%' },
  badgeText: { flexShrink: 1, fontSize: 11, lineHeight: 15 },
  caption: { marginTop: 6, paddingHorizontal: 2 },
});
