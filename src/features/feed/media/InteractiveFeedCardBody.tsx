/*
 * Draws a cover with a dark veil and a capsule of inviting text over it, the whole of it one
 * button. A press first records the click with the card's position and surface, then pushes the
 * path that `contentPathOf` builds from the card. Nothing is played here.
 */
import { useRouter } from 'expo-router';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useTranslation } from '@/i18n/i18n';
import { FALLBACK_UNDER_WHITE } from '@/ui/surfaces/compatBlur';
import { FrostedCapsule } from '@/ui/surfaces/FrostedCapsule';
import { RemoteImage } from '@/ui/surfaces/RemoteImage';
import { useTextFace } from '@/ui/text/useTextFace';
import { Colors, inkBlackAlpha, Radius, Spacing, Typography } from '@/ui/tokens';
import { contentPathOf, type FeedCardProps } from '../card/feedCard';
import { resolveFeedMediaAspect } from '../shared/media/mediaAspect';
import { trackWorldFeedClick } from '../telemetry/feedTelemetry';

/** The cover of something to play; a press opens it on the whole screen. */
export function InteractiveFeedCardBody(card: FeedCardProps) {
  // A card without a position is recorded with null, which keeps it apart from the first card at
  // 0.
  const { item, feedPosition = null, feedSurface } = card;
  const { t } = useTranslation('world');
  const face = useTextFace();
  const router = useRouter();
  // Serves twice: as the text in the capsule, and as the button's spoken name when the title is
  // missing or only spaces.
  const invitation = t('card.interactivePreview');
  const open = () => {
    trackWorldFeedClick(item, feedPosition, feedSurface);
    router.push(contentPathOf(card));
  };

  // Picture and veil are placed absolutely and add no height, so the aspect ratio alone gives the
  // box its height, before the picture has loaded too. Without a thumbnail the veil lies on the
  // plain surface colour.
  return (
    <Pressable
      role="button"
      aria-label={item.title?.trim() || invitation}
      onPress={open}
      style={[styles.box, { aspectRatio: resolveFeedMediaAspect(item.frameRatio) }]}
    >
      {item.thumbnailUrl ? (
        <RemoteImage
          url={item.thumbnailUrl}
          recyclingKey={item.thumbnailUrl}
          cachePolicy="disk"
          style={StyleSheet.absoluteFill}
        />
      ) : null}
      <View style={[StyleSheet.absoluteFill, styles.veil]}>
        <FrostedCapsule height={32} androidFallbackColor={FALLBACK_UNDER_WHITE} innerStyle={styles.capsule}>
          <Text numberOfLines={1} maxFontSizeMultiplier={1.3} style={[styles.label, face('500')]}>
            {invitation}
          </Text>
        </FrostedCapsule>
      </View>
    </Pressable>
  );
}

/**
 * `overflow` clips picture and veil to the rounded corners. The veil covers the whole box, so it
 * takes no pointer events and leaves the press to the button beneath.
 */
const styles = StyleSheet.create({
  box: { borderRadius: Radius.image, overflow: 'hidden', backgroundColor: Colors.surface },
  veil: {
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: inkBlackAlpha(0.6),
    pointerEvents: 'none',
  },
  capsule: { justifyContent: 'center', paddingHorizontal: Spacing.lg },
  label: { ...Typography.Body, color: '#FFFFFF' },
});
