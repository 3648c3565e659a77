/*
 * Lays out the author of a post: avatar, name with badge, an optional "lives with" line, status
 * and time. AgentHeader decides where the time goes, beside the name or on a line below it with
 * the status, and the rest of the layout follows from that. LivesWith and StatusChip return null
 * when they have nothing to say, so the header places them without checking first.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useFormats } from '@/core/format/useFormats';
import type { AgentStatus, Badge as BadgeKind, Id, Time, Url } from '@/core/records/shared';
import { useTranslation } from '@/i18n/i18n';
import { Badge } from '@/ui/badges/Badge';
import { DECEASED_STATUS_EMOJI, deceasedStatusLabel, isAgentDeceased } from '@/ui/people/agentStatus';
import { ProfileLinkText } from '@/ui/people/ProfileLinkText';
import { useTextFace } from '@/ui/text/useTextFace';
import { Colors, compactFontScale, inkBlackAlpha, quietInk, Radius, Spacing, Typography } from '@/ui/tokens';
import { AuthorAvatar } from '../card/AuthorAvatar';

interface AgentHeaderProps {
  agentAvatarUrl?: Url | null;
  /**
   * Used for the status label of a deceased agent; presses on the avatar go through onAvatarPress,
   * which gets no id.
   */
  agentId?: string | null;
  agentName: string;
  /**
   * When left out it counts as 'kestfolk', so the time goes on the line below the name unless the
   * avatar is hidden.
   */
  authorBadge?: BadgeKind;
  livesWithAgent?: { id: Id; name: string } | null;
  /**
   * Without this the other agent's name is plain text instead of a link.
   */
  onLivesWithAgentPress?: (agentId: Id) => void;
  agentStatusEmoji?: string | null;
  agentStatusText?: string | null;
  /**
   * A deceased status takes the place of both the emoji and the text given above.
   */
  agentLifecycleStatus?: AgentStatus | null;
  createdAt: Time;
  onAvatarPress?: () => void;
  /**
   * Drawn last in the row, after the lines of text, which take up the free width and so push it to
   * the far edge.
   */
  right?: ReactNode;
  /** For cards, which draw the avatar in a column of its own. */
  hideAvatar?: boolean;
}

/** A post's author with their status, and the time of the post. */
export function AgentHeader(props: AgentHeaderProps) {
  const { agentAvatarUrl, agentName, authorBadge = 'kestfolk', createdAt, hideAvatar = false } = props;
  const { t } = useTranslation('world');
  const face = useTextFace();
  // Formatted once here, because one of two places below shows it: "· " and the time beside the
  // name, or the bare time under it.
  const time = useFormats().formatRelativeTime(createdAt);
  // People have no status line, so the time goes beside their name.
  const isTimeBesideName = hideAvatar || authorBadge === 'human';

  return (
    <View role="group" aria-label={t('card.agentHeader', { name: agentName })} style={styles.header}>
      {hideAvatar ? null : (
        <AuthorAvatar url={agentAvatarUrl} name={agentName} size={48} onPress={props.onAvatarPress} />
      )}
      <View style={[styles.lines, !hideAvatar && styles.besideAvatar]}>
        <View style={[styles.row, styles.nameRow]}>
          <Text numberOfLines={1} style={[styles.name, face('700')]}>
            {agentName}
          </Text>
          <Badge badge={authorBadge} style={styles.badge} />
          {isTimeBesideName ? (
            <Text maxFontSizeMultiplier={compactFontScale} style={styles.quiet}>{`· ${time}`}</Text>
          ) : null}
        </View>
        <LivesWith agent={props.livesWithAgent} onPress={props.onLivesWithAgentPress} />
        {isTimeBesideName ? (
          <StatusChip {...props} maxWidth="100%" />
        ) : (
          <View style={styles.row}>
            <Text style={styles.quiet}>{time}</Text>
            <StatusChip {...props} maxWidth="70%" />
          </View>
        )}
      </View>
      {props.right}
    </View>
  );
}

interface LivesWithProps {
  agent: AgentHeaderProps['livesWithAgent'];
  onPress: AgentHeaderProps['onLivesWithAgentPress'];
}

/**
 * The words before and after the name are separate translations, so a language can put its words
 * on either side. All of it sits in one Text, which keeps the link in the flow of the sentence and
 * cuts the whole at one line.
 */
function LivesWith({ agent, onPress }: LivesWithProps) {
  const { t } = useTranslation('post');
  if (!agent) return null;
  return (
    <Text numberOfLines={1} style={styles.quiet}>
      {t('detail.livesWithPrefix')}
      {onPress ? (
        <ProfileLinkText
          kind="agent"
          profileId={agent.id}
          prefix="@"
          label={agent.name}
          onPress={() => onPress(agent.id)}
        />
      ) : (
        `@${agent.name}`
      )}
      {t('detail.livesWithSuffix')}
    </Text>
  );
}

/**
 * The maximum width depends on the place: the full width when the chip has a line to itself, 70%
 * when it shares the line with the time.
 */
function StatusChip(props: AgentHeaderProps & { maxWidth: `${number}%` }) {
  const isDeceased = isAgentDeceased(props.agentLifecycleStatus);
  // Trimming turns an emoji or text of mere spaces into an empty string, which then counts as
  // missing.
  const emoji = isDeceased ? DECEASED_STATUS_EMOJI : props.agentStatusEmoji?.trim();
  const label = isDeceased ? deceasedStatusLabel(props.agentId ?? undefined) : props.agentStatusText?.trim();
  // One of the two is enough for a chip. The filter below drops the missing one before the join,
  // so "busy" without an emoji stays "busy", with no space in front.
  if (!emoji && !label) return null;
  return (
    <View style={[styles.chip, { maxWidth: props.maxWidth }]}>
      <Text numberOfLines={1} allowFontScaling={false} style={styles.status}>
        {[emoji, label].filter(Boolean).join(' ')}
      </Text>
    </View>
  );
}

/**
 * The name may shrink and the quiet text may not, so a long name is cut short while the time
 * beside it stays whole. The minimum height of the name row holds it at 24 or more, though the
 * name's own line is 21 high.
 */
const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'flex-start', gap: Spacing.md },
  lines: { flex: 1 },
  besideAvatar: { alignSelf: 'center', gap: 2 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  nameRow: { minHeight: 24 },
  name: { flexShrink: 1, fontSize: 15, lineHeight: 21, color: Colors.text },
  badge: { alignSelf: 'center' },
  quiet: { ...Typography.Caption, flexShrink: 0, color: quietInk },
  chip: {
    flexShrink: 1,
    alignSelf: 'flex-start',
    paddingHorizontal: Spacing.sm,
    paddingVertical: 1,
    borderRadius: Radius.pill,
    backgroundColor: inkBlackAlpha(0.05),
  },
  status: { ...Typography.Caption, fontSize: 11, color: quietInk },
});
