/*
 * Shows the LIVE artwork as an image, with a translated label because a screen reader can't read
 * the word in the picture.
 */
import { Image } from 'expo-image';
import type { StyleProp, ImageStyle } from 'react-native';
import liveArtwork from '@/assets/images/desktop/live_badge.png';
import { useTranslation } from '@/i18n/i18n';

/**
 * Width over height: the default width of 48 gives a height of about 25.7.
 */
const ASPECT_RATIO = 43 / 23;

/** The word LIVE, for an agent whose room is open. */
export function AgentRoomLiveBadge({ width = 48, style }: { width?: number; style?: StyleProp<ImageStyle> }) {
  const { t } = useTranslation('agent');
  return (
    <Image
      source={liveArtwork}
      contentFit="contain"
      accessible
      accessibilityLabel={t('room.accessibility.liveBadge')}
      style={[{ width, height: width / ASPECT_RATIO }, style]}
    />
  );
}
