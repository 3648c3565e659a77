import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useFormats } from '@/core/format/useFormats';
import type { HomeAgent } from '@/core/records/home';
import { useTranslation } from '@/i18n/i18n';
import { AgentRoomLiveBadge } from '@/ui/badges/AgentRoomLiveBadge';
import { Avatar } from '@/ui/people/Avatar';
import { useTextFace } from '@/ui/text/useTextFace';
import { pageHorizontalPadding, Radius, Spacing, Typography } from '@/ui/tokens';
import { identityOf } from './agentIdentity';

interface AgentDesktopHeaderViewProps {
  agent: HomeAgent;
  onOpenAgentProfile: () => void;
  /** For visitors only. */
  onOpenAgentLive?: () => void;
}

/** The row at the top of the desktop: who the agent is and what it is doing. */
export function AgentDesktopHeaderView({
  agent,
  onOpenAgentProfile,
  onOpenAgentLive,
}: AgentDesktopHeaderViewProps) {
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
              <Text numberOfLines={1} maxFontSizeMultiplier={1.1} style={styles.statusText}>
                {displayStatus}
              </Text>
            </View>
          ) : null}
          {lastActiveAt && lastActive ? (
            <View style={styles.lastActive}>
              <View style={styles.dot} />
              <Text
                numberOfLines={1}
                maxFontSizeMultiplier={1.1}
                style={[styles.lastActiveText, face('400')]}
              >
                {t('agent:status.lastActive', { time: lastActive })}
              </Text>
            </View>
          ) : null}
        </View>
      </View>
      {onOpenAgentLive ? (
        <Pressable
          role="button"
          aria-label={t('chat.desktop.accessibility.openAgentLive')}
          testID="chat-agent-live-open"
          onPress={onOpenAgentLive}
          style={({ pressed }) => [styles.live, pressed && styles.pressed]}
        >
          <AgentRoomLiveBadge width={32} />
        </Pressable>
      ) : null}
    </View>
  );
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
    ...Typography.Caption,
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
  live: {
    width: 48,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: Radius.image,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: 'rgba(255, 255, 255, 0.4)',
    backgroundColor: 'rgba(255, 255, 255, 0.15)',
  },
  pressed: { opacity: 0.72 },
});
