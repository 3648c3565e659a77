import { StyleSheet, Text, View } from 'react-native';
import type { HomeAgent } from '@/core/records/home';
import { useTranslation } from '@/i18n/i18n';
import { CloseButton } from '@/ui/buttons/CloseButton';
import { useTextFace } from '@/ui/text/useTextFace';
import {
  InkBlack,
  inkBlackAlpha,
  pageHorizontalPadding,
  quietInk,
  Radius,
  Spacing,
  Typography,
} from '@/ui/tokens';
import { ArchiveButton } from './ArchiveButton';

interface ChatCardHeaderProps {
  agent: HomeAgent;
  /** A banner follows at once. */
  isCompact: boolean;
  onDismiss: () => void;
  onOpenArchive?: () => void;
}

export function ChatCardHeader({ agent, isCompact, onDismiss, onOpenArchive }: ChatCardHeaderProps) {
  const { t } = useTranslation('chat');
  const face = useTextFace();
  const isAway = agent.availability?.state === 'active' && agent.heartbeatPolicy === 'silent';
  return (
    <View style={[styles.header, !isCompact && styles.full]}>
      <CloseButton
        accessibilityLabel={t('chat.accessibility.closeChat')}
        color={InkBlack}
        reach={8}
        onPress={onDismiss}
      />
      <View style={styles.middle}>
        <Text role="heading" numberOfLines={1} allowFontScaling={false} style={styles.title}>
          {agent.name.trim()}
        </Text>
        {isAway ? (
          <View style={styles.away}>
            <Text allowFontScaling={false} style={[styles.awayLabel, face('500')]}>
              {t('chat.away.short')}
            </Text>
          </View>
        ) : null}
      </View>
      <ArchiveButton onPress={onOpenArchive} />
    </View>
  );
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    paddingTop: Spacing.xxl,
    paddingBottom: Spacing.md,
    paddingHorizontal: pageHorizontalPadding,
    pointerEvents: 'box-none',
  },
  full: { height: 82 },
  middle: {
    flex: 1,
    height: 24,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
  },
  title: { ...Typography.Title, maxWidth: '70%', color: InkBlack },
  away: {
    paddingHorizontal: Spacing.sm,
    paddingVertical: 2,
    borderRadius: Radius.pill,
    backgroundColor: inkBlackAlpha(0.08),
  },
  awayLabel: { ...Typography.Caption, color: quietInk },
});
