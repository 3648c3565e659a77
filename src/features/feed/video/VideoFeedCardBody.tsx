/*
 * Draws a feed card's video under a cover picture, with a sound button, and opens the content's
 * page when pressed. `useFeedVideo` gets the player's ref and handles sound and position, while
 * this component decides when a player exists, what shape the box has and when the cover gives
 * way. Leaving the viewport brings the cover back but keeps the player mounted; the next frame or
 * position report after the return fades the cover out again.
 */
import type { ImageProps } from 'expo-image';
import { useRouter } from 'expo-router';
import { useRef, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle, withTiming } from 'react-native-reanimated';
import type { Url } from '@/core/records/shared';
import { useTranslation } from '@/i18n/i18n';
import { Video, type VideoPlayer } from '@/platform/media/video';
import { SoundOffIcon, SoundOnIcon } from '@/ui/icons/line';
import { FALLBACK_UNDER_WHITE } from '@/ui/surfaces/compatBlur';
import { CompatBlurView } from '@/ui/surfaces/CompatBlurView';
import { RemoteImage } from '@/ui/surfaces/RemoteImage';
import { Radius, Spacing } from '@/ui/tokens';
import { contentPathOf, type FeedCardProps } from '../card/feedCard';
import { clampFeedMediaAspect, tryParseFrameRatio } from '../shared/media/mediaAspect';
import { usePictureAspect } from '../shared/media/usePictureAspect';
import { trackWorldFeedClick } from '../telemetry/feedTelemetry';
import { useFeedVideo } from './useFeedVideo';

/** A video that plays by itself while it is in view, without sound until the user asks for it. */
export function VideoFeedCardBody(card: FeedCardProps) {
  const { item, feedPosition = null, feedSurface, isInViewport = false } = card;
  const { t } = useTranslation('world');
  const router = useRouter();
  const player = useRef<VideoPlayer>(null);
  const { isMuted, savePosition, toggleMute, followPosition } = useFeedVideo(card, player);
  const cover = usePictureAspect(item.thumbnailUrl);
  // Decides between cover and video: the cover stays opaque until this turns true.
  const [hasFrame, setHasFrame] = useState(false);
  // On return the video loads anew, and is black until its first frame.
  if (hasFrame && !isInViewport) setHasFrame(false);

  // Phones have few decoders: a card gets its player when it first comes into view.
  const [hasPlayer, setHasPlayer] = useState(isInViewport);
  // Goes only from false to true, so a card that is scrolled away keeps its player. Setting it
  // during render makes React render again at once, without first showing the card without a
  // player.
  if (isInViewport && !hasPlayer) setHasPlayer(true);

  // The item's own ratio wins, and the loaded cover's comes second: a cover of 1080 by 1920 gives
  // 0.5625. Until either is known, 0 goes in and the clamp alone settles the shape, so the box may
  // change its height when the cover loads.
  const aspectRatio = clampFeedMediaAspect(tryParseFrameRatio(item.frameRatio) ?? cover.aspect ?? 0);
  // The icon shows the present state, whereas the button's label names what a press will do.
  const SoundIcon = isMuted ? SoundOffIcon : SoundOnIcon;
  const open = () => {
    // Saves the position before the route changes, while this card is still the one on the screen.
    // The page opens even if the click isn't tracked, as with an id that isn't all digits.
    savePosition();
    trackWorldFeedClick(item, feedPosition, feedSurface);
    router.push(contentPathOf(card));
  };

  // The sound button is a sibling of the large pressable and comes after it, so it lies on top and
  // a press on it doesn't also open the page.
  return (
    <View style={[styles.box, { aspectRatio }]}>
      <Pressable
        role="button"
        aria-label={item.title?.trim() || 'Open video'}
        onPress={open}
        style={StyleSheet.absoluteFill}
      >
        {hasPlayer ? (
          <Video
            ref={player}
            isMuted={isMuted}
            loops
            onFirstFrame={() => setHasFrame(true)}
            onPosition={(seconds) => {
              // The player may report no frame that it has shown before.
              setHasFrame(true);
              followPosition(seconds);
            }}
            style={StyleSheet.absoluteFill}
          />
        ) : null}
        {item.thumbnailUrl ? (
          <Cover url={item.thumbnailUrl} isShown={!hasFrame} onLoad={cover.onLoad} />
        ) : null}
      </Pressable>
      <Pressable
        role="button"
        aria-label={t(isMuted ? 'card.unmute' : 'card.mute')}
        hitSlop={12}
        onPress={() => void toggleMute()}
        style={styles.mute}
      >
        <CompatBlurView
          intensity={40}
          tint="light"
          androidFallbackColor={FALLBACK_UNDER_WHITE}
          style={styles.disc}
        >
          <SoundIcon size={15} color="#FFFFFF" />
        </CompatBlurView>
      </Pressable>
    </View>
  );
}

/**
 * Stays mounted while hidden and changes only its opacity, so the picture needn't be mounted anew
 * when the card leaves the viewport. Hiding takes 150 ms.
 */
function Cover({ isShown, ...picture }: Pick<ImageProps, 'onLoad'> & { url: Url; isShown: boolean }) {
  // It returns at once: an iPhone's player turns black as it lets go of the video.
  const fade = useAnimatedStyle(() => ({ opacity: isShown ? 1 : withTiming(0, { duration: 150 }) }));
  // `picture` carries `onLoad` through to the image. It reports the picture's size, from which the
  // box gets its shape when the item has no ratio of its own.
  return (
    <Animated.View style={[StyleSheet.absoluteFill, styles.cover, fade]}>
      <RemoteImage {...picture} contentFit="contain" cachePolicy="disk" style={StyleSheet.absoluteFill} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  box: { borderRadius: Radius.card, overflow: 'hidden', backgroundColor: '#000000' },
  cover: { pointerEvents: 'none' },
  mute: { position: 'absolute', right: Spacing.sm, bottom: Spacing.sm },
  disc: { width: 20, height: 20, alignItems: 'center', justifyContent: 'center', borderRadius: 10 },
});
