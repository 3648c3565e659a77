import {
  Pressable,
  StyleSheet,
  Text,
  View,
  type PressableStateCallbackType,
  type StyleProp,
  type ViewStyle,
} from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useFormats } from '@/core/format/useFormats';
import type { HomeAgent } from '@/core/records/home';
import { useTranslation } from '@/i18n/i18n';
import { AgentRoomLiveBadge } from '@/ui/badges/AgentRoomLiveBadge';
import { Avatar } from '@/ui/people/Avatar';
import { useTextFace } from '@/ui/text/useTextFace';
import { InkBlack, inkBlackAlpha, pageHorizontalPadding, Radius, Spacing, Typography } from '@/ui/tokens';
import { identityOf } from './agentIdentity';
import { CountBadge } from './icons/IconBadge';
import { SOFT_SHADOW } from './icons/iconLook';

interface AgentDesktopHeaderViewProps {
  agent: HomeAgent;
  isApple: boolean;
  /** The wallpaper is washed light then, and the texts are dark. */
  isFullscreen: boolean;
  desktopBadgeCount: number;
  onOpenAgentProfile: () => void;
  /** Absent where the agent has no desktop to open. */
  onDevicePress?: () => void;
  onExitFullscreen: () => void;
  /** For visitors only. */
  onOpenAgentLive?: () => void;
}

/** The row at the top of the desktop: who the agent is and what it is doing. */
export function AgentDesktopHeaderView(props: AgentDesktopHeaderViewProps) {
  const { agent, isFullscreen, onOpenAgentProfile } = props;
  const { t } = useTranslation('chat');
  const face = useTextFace();
  const insets = useSafeAreaInsets();
  const { formatRelativeTime } = useFormats();
  const { displayStatus, lastActiveAt } = identityOf(agent);
  const lastActive = formatRelativeTime(lastActiveAt);
  const place = {
    top: Math.max(insets.top + 5, 64),
    left: Math.max(insets.left, pageHorizontalPadding),
    right: Math.max(insets.right, pageHorizontalPadding),
  };

  return (
    <View style={[styles.row, place]}>
      <View style={styles.identity}>
        <Pressable
          role="button"
          aria-label={t('chat.desktop.accessibility.openAgentProfile')}
          hitSlop={4}
          onPress={onOpenAgentProfile}
        >
          <Avatar url={agent.avatarUrl} name={agent.name} size={36} tone="night" style={styles.avatar} />
        </Pressable>
        <View style={styles.texts}>
          {displayStatus ? (
            <View style={styles.status}>
              <Text
                numberOfLines={1}
                maxFontSizeMultiplier={1.1}
                style={[Typography.Caption, isFullscreen ? styles.darkStatusText : styles.statusText]}
              >
                {displayStatus}
              </Text>
            </View>
          ) : null}
          {lastActiveAt && lastActive ? (
            <View style={styles.lastActive}>
              <View style={[styles.dot, isFullscreen && styles.darkDot]} />
              <Text
                numberOfLines={1}
                maxFontSizeMultiplier={1.1}
                style={[styles.lastActiveText, face('400'), isFullscreen && styles.darkLastActiveText]}
              >
                {t('agent:status.lastActive', { time: lastActive })}
              </Text>
            </View>
          ) : null}
        </View>
      </View>
      <CornerButton {...props} />
    </View>
  );
}

/** The one button at the right: out of fullscreen, into it, or into the agent's room. */
function CornerButton(props: AgentDesktopHeaderViewProps) {
  const { t } = useTranslation('chat');
  const face = useTextFace();
  const look =
    (own: StyleProp<ViewStyle>) =>
    ({ pressed }: PressableStateCallbackType) => [styles.button, own, pressed && styles.pressed];

  if (props.isFullscreen) {
    return (
      <Pressable
        role="button"
        aria-label={t('chat.desktop.accessibility.exitFullscreen')}
        hitSlop={8}
        onPress={props.onExitFullscreen}
        style={look([styles.exit, props.isApple && styles.appleExit])}
      >
        <Text maxFontSizeMultiplier={1.1} style={[styles.exitText, face('500')]}>
          {t('chat.desktop.exit')}
        </Text>
      </Pressable>
    );
  }
  if (props.onDevicePress) {
    return (
      <Pressable
        role="button"
        aria-label={t('chat.desktop.accessibility.openAgentDesktop')}
        testID="chat-layout-device-button"
        hitSlop={8}
        onPress={props.onDevicePress}
        style={look(styles.device)}
      >
        <Text allowFontScaling={false} style={styles.deviceGlyph}>
          📲
        </Text>
        <CountBadge count={props.desktopBadgeCount} />
      </Pressable>
    );
  }
  return props.onOpenAgentLive ? (
    <Pressable
      role="button"
      aria-label={t('chat.desktop.accessibility.openAgentLive')}
      testID="chat-agent-live-open"
      onPress={props.onOpenAgentLive}
      style={look(styles.live)}
    >
      <AgentRoomLiveBadge width={32} />
    </Pressable>
  ) : null;
}

const styles = StyleSheet.create({
  row: {
    position: 'absolute',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    pointerEvents: 'box-none',
  },
  identity: { maxWidth: '72%', flexDirection: 'row', alignItems: 'center', gap: Spacing.sm },
  avatar: { backgroundColor: 'rgba(255, 255, 255, 0.35)' },
  texts: { flexShrink: 1, maxWidth: 220, alignItems: 'flex-start', gap: 3 },
  status: {
    height: 20,
    maxWidth: '100%',
    justifyContent: 'center',
    paddingHorizontal: Spacing.sm,
    borderRadius: Radius.pill,
    backgroundColor: 'rgba(255, 255, 255, 0.4)',
  },
  statusText: {
    color: '#FFFFFF',
    // Keeps it readable over a light wallpaper.
    textShadowColor: 'rgba(0, 0, 0, 0.45)',
    textShadowOffset: { width: 0, height: 0.5 },
    textShadowRadius: 2,
  },
  lastActive: {
    maxWidth: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.xs,
    paddingLeft: 2,
  },
  dot: { width: 6, height: 6, borderRadius: 3, backgroundColor: 'rgba(255, 255, 255, 0.6)' },
  lastActiveText: { ...Typography.Tag, flexShrink: 1, color: 'rgba(255, 255, 255, 0.85)' },
  darkStatusText: { color: InkBlack },
  darkDot: { backgroundColor: inkBlackAlpha(0.4) },
  darkLastActiveText: { color: inkBlackAlpha(0.7) },
  button: { minWidth: 48, height: 36, alignItems: 'center', justifyContent: 'center', borderRadius: 14 },
  exit: { paddingHorizontal: Spacing.lg, backgroundColor: 'rgba(255, 255, 255, 0.35)' },
  appleExit: { backgroundColor: 'rgba(201, 201, 197, 0.3)' },
  exitText: { ...Typography.Body, color: InkBlack },
  device: {
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: 'rgba(128, 128, 128, 0.5)',
    backgroundColor: 'rgba(255, 255, 255, 0.1)',
    boxShadow: SOFT_SHADOW,
  },
  deviceGlyph: { fontSize: 20, color: inkBlackAlpha(0.6) },
  live: {
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: 'rgba(255, 255, 255, 0.4)',
    backgroundColor: 'rgba(255, 255, 255, 0.15)',
  },
  pressed: { opacity: 0.72 },
});
