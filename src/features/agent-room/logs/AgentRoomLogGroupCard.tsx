import { StyleSheet, Text, View } from 'react-native';
import { useFormats } from '@/core/format/useFormats';
import { useTranslation } from '@/i18n/i18n';
import { inkBlackAlpha } from '@/ui/tokens';
import { Mono, RoomColors, SHEET } from '../roomLook';
import { AgentRoomLogItemView, AgentRoomTimestampDivider } from './logCards';
import { needsDivider, type GroupEntry, type HeartbeatLogGroup } from './logGroups';

/** The top of a group's card; all of it when the group has no logs. */
export function GroupCardHeading({ group, isFirst }: { group: HeartbeatLogGroup; isFirst: boolean }) {
  const { t } = useTranslation('agent');
  const { formatContextualTime } = useFormats();
  const hasLogs = group.logs.length > 0;
  return (
    <View style={[styles.top, !isFirst && styles.apart, !hasLogs && styles.alone]}>
      <View style={styles.heading}>
        <Text role="heading" numberOfLines={1} style={styles.title}>
          {group.title || t('room.groups.inProgress')}
        </Text>
        <Text allowFontScaling={false} style={styles.time}>
          {formatContextualTime(group.timestampIso)}
        </Text>
      </View>
      {hasLogs ? <View style={styles.rule} /> : null}
    </View>
  );
}

/** One log's slice of its group's card; the last one rounds the card off. */
export function GroupCardEntry({ log, previous, isLast }: GroupEntry) {
  return (
    <View style={[styles.entry, !previous && styles.firstEntry, isLast && styles.lastEntry]}>
      {log.createdAt && needsDivider(log, previous) ? (
        <AgentRoomTimestampDivider isoTime={log.createdAt} />
      ) : null}
      <AgentRoomLogItemView log={log} />
    </View>
  );
}

const { backgroundColor, radius, padding, gap } = SHEET;
const roundBottom = { borderBottomLeftRadius: radius, borderBottomRightRadius: radius };

const styles = StyleSheet.create({
  top: {
    backgroundColor,
    paddingTop: padding,
    paddingHorizontal: padding,
    borderTopLeftRadius: radius,
    borderTopRightRadius: radius,
  },
  apart: { marginTop: gap },
  alone: { ...roundBottom, paddingBottom: padding },
  heading: {
    minHeight: 26,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 8,
    paddingVertical: 4,
  },
  title: { flex: 1, fontFamily: Mono.regular, fontSize: 14, lineHeight: 20, color: '#1A1A1A' },
  // Earlier days write their whole date, which takes a second line and leaves the title its room.
  time: {
    maxWidth: '40%',
    textAlign: 'right',
    fontFamily: Mono.light,
    fontSize: 10,
    lineHeight: 14,
    color: RoomColors.textCaption,
  },
  // Not at the very edge of the slice, where rounding may let the next one cover it.
  rule: {
    height: StyleSheet.hairlineWidth,
    marginBottom: padding,
    marginHorizontal: 8,
    backgroundColor: inkBlackAlpha(0.1),
  },
  entry: { backgroundColor, gap: 8, paddingTop: 12, paddingHorizontal: 2 * padding },
  firstEntry: { paddingTop: 0 },
  lastEntry: { ...roundBottom, paddingBottom: 2 * padding },
});
