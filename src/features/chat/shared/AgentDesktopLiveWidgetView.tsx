import { ImageBackground } from 'expo-image';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import playerPicture from '@/assets/images/desktop/agent_live_bg.png';
import televisionPicture from '@/assets/images/desktop/retro_tv.png';
import { heartbeatLogDisplayText } from '@/core/format/heartbeatLog';
import { formatClock12 } from '@/core/format/time';
import type { HeartbeatLog } from '@/core/records/rooms';
import { useTranslation } from '@/i18n/i18n';
import { AgentRoomLiveBadge } from '@/ui/badges/AgentRoomLiveBadge';
import { spokenValue } from '@/ui/text/spokenValue';
import { fontFamilyForLatin } from '@/ui/tokens';

const NAME = 'Agent Live';

interface AgentDesktopLiveWidgetViewProps {
  log: HeartbeatLog | null;
  variant?: 'agentLive' | 'retroTv';
  onPress?: () => void;
}

/** A tile with the latest entry of an agent's activity log. It has a fixed size at every font scale. */
export function AgentDesktopLiveWidgetView({ log, variant, onPress }: AgentDesktopLiveWidgetViewProps) {
  const { t } = useTranslation('chat');
  const isPlayer = variant === 'agentLive';
  const look = isPlayer ? player : television;
  const time = log ? formatClock12(log.createdAt) : '';
  const message = log ? heartbeatLogDisplayText(log) : '';

  return (
    <Pressable
      accessibilityRole={onPress ? 'button' : 'image'}
      accessibilityLabel={onPress ? t('chat.desktop.accessibility.openAgentLive') : NAME}
      accessibilityValue={spokenValue(message)}
      disabled={!onPress}
      onPress={onPress}
      style={look.card}
    >
      <ImageBackground
        accessibilityLabel=""
        source={isPlayer ? playerPicture : televisionPicture}
        style={styles.picture}
      >
        <View style={look.screen}>
          {time ? (
            <Text numberOfLines={1} allowFontScaling={false} style={styles.time}>
              {time}
            </Text>
          ) : null}
          {message ? (
            <Text
              numberOfLines={2}
              allowFontScaling={false}
              style={[styles.message, time ? look.messageUnderTime : null]}
            >
              {message}
            </Text>
          ) : null}
        </View>
        <AgentRoomLiveBadge width={isPlayer ? 39 : 40} style={look.badge} />
        <View style={[styles.dot, look.dot]} />
        {isPlayer ? (
          <Text allowFontScaling={false} style={styles.caption}>
            {NAME}
          </Text>
        ) : null}
      </ImageBackground>
    </Pressable>
  );
}

const SIZE = 166;

const styles = StyleSheet.create({
  picture: { width: SIZE, height: SIZE },
  time: {
    color: 'rgba(255, 255, 255, 0.6)',
    fontSize: 10,
    lineHeight: 12,
    fontFamily: fontFamilyForLatin('400'),
  },
  message: {
    color: 'rgba(255, 255, 255, 0.9)',
    fontSize: 13,
    lineHeight: 16,
    fontWeight: '500',
    fontFamily: fontFamilyForLatin('500'),
  },
  dot: { position: 'absolute', width: 5, height: 5, borderRadius: 2.5, backgroundColor: '#DF3326' },
  caption: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 14.5,
    color: '#878787',
    fontSize: 13,
    lineHeight: 16,
    fontWeight: '500',
    fontFamily: fontFamilyForLatin('500'),
    textAlign: 'center',
  },
});

/** Positions on the picture of a white player with a dark screen. */
const player = StyleSheet.create({
  card: { width: SIZE, height: SIZE, borderRadius: 27.5, overflow: 'hidden' },
  screen: {
    position: 'absolute',
    left: 11.5,
    top: 11.5,
    width: 143,
    height: 109,
    borderRadius: 16,
    paddingTop: 42,
    paddingHorizontal: 12,
    overflow: 'hidden',
  },
  messageUnderTime: { marginTop: 8 },
  badge: { position: 'absolute', left: 23.5, top: 24 },
  dot: { right: 23.5, top: 32 },
});

/** Positions on the picture of a wooden television. */
const television = StyleSheet.create({
  card: { width: SIZE, height: SIZE, borderRadius: 28, overflow: 'hidden' },
  screen: {
    position: 'absolute',
    left: 17,
    right: 17,
    top: 16,
    height: 98,
    paddingTop: 24,
    paddingHorizontal: 7,
    overflow: 'hidden',
  },
  messageUnderTime: { marginTop: 10 },
  badge: { position: 'absolute', left: 24, top: 17 },
  dot: { left: 138, top: 25 },
});
