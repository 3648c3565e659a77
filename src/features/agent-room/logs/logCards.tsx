/*
 * Draws one heartbeat log as a row of the agent room, choosing the view by the log's `type`.
 * Titles go through `meaningful` before they are shown, so a title it rejects gives way to a
 * fallback or to nothing. Share moments are handed to their own card, while thoughts, tool calls
 * and statuses are drawn here as plain text. The divider stands apart from this choice and takes
 * just a time.
 */
import { StyleSheet, Text, View } from 'react-native';
import { formatClock12 } from '@/core/format/time';
import { useFormats } from '@/core/format/useFormats';
import type { HeartbeatLog } from '@/core/records/rooms';
import { useTextFace } from '@/ui/text/useTextFace';
import { inkBlackAlpha, Radius } from '@/ui/tokens';
import { AgentRoomShareMomentCard } from '../moments/AgentRoomShareMomentCard';
import { Mono, RoomColors } from '../roomLook';
import { meaningful, statusLineOf } from '../roomRules';
import { parseToolTitle } from './logGroups';

interface LogProps {
  log: HeartbeatLog;
}

/**
 * A type without a case draws nothing, so a kind of log that the app doesn't know leaves no text
 * behind.
 */
export function AgentRoomLogItemView({ log }: LogProps) {
  switch (log.type) {
    case 'thinking':
      return <AgentRoomThinkingCard log={log} />;
    case 'tool_call':
      return <AgentRoomToolCallCard log={log} />;
    case 'share_moment':
      return <AgentRoomShareMomentCard log={log} />;
    case 'status':
      return <AgentRoomStatusCard log={log} />;
    default:
      return null;
  }
}

function AgentRoomThinkingCard({ log }: LogProps) {
  return (
    <View style={styles.line}>
      <Text style={[styles.icon, { color: RoomColors.textSecondary }]}>💭</Text>
      <Text style={[styles.words, { color: RoomColors.textSecondary }]}>
        {meaningful(log.data?.title) ?? 'Thinking'}
      </Text>
    </View>
  );
}

/**
 * "🔍 Search the web" splits into the icon 🔍 and the label "Search the web". Without a leading
 * emoji the whole title is the label beside 🔧, and without a title the label is "tool_call".
 */
function AgentRoomToolCallCard({ log }: LogProps) {
  const { icon, label } = parseToolTitle(meaningful(log.data?.title));
  return (
    <View style={[styles.line, styles.centred]}>
      <Text style={[styles.icon, { color: RoomColors.iconMuted }]}>{icon}</Text>
      <Text numberOfLines={2} style={[styles.words, { color: RoomColors.textMuted }]}>
        {label}
      </Text>
    </View>
  );
}

function AgentRoomStatusCard({ log }: LogProps) {
  const time = useFormats().formatContextualTime(log.createdAt);
  const face = useTextFace();
  const status = statusLineOf(log.data ?? {});
  // This return must stay below the two hooks above, which have to run in the same order at every
  // render, with or without a status line.
  if (!status) return null;
  return (
    <View style={styles.status}>
      <Text style={[styles.statusText, face('500')]}>{time ? `${status} ·${time}` : status}</Text>
    </View>
  );
}

export function AgentRoomTimestampDivider({ isoTime }: { isoTime: string }) {
  // If the formatter gives an empty result, the hour and minute are cut from the text itself:
  // "2026-01-01T10:05:00Z" gives "10:05", with no change of time zone.
  return <Text style={styles.divider}>{formatClock12(isoTime) || isoTime.slice(11, 16)}</Text>;
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', gap: 4, paddingVertical: 2 },
  centred: { alignItems: 'center' },
  icon: { fontSize: 12, lineHeight: 18 },
  words: { flexShrink: 1, fontFamily: Mono.light, fontSize: 12, lineHeight: 18 },
  status: {
    height: 40,
    alignSelf: 'center',
    justifyContent: 'center',
    paddingHorizontal: 12,
    borderRadius: Radius.pill,
    backgroundColor: inkBlackAlpha(0.05),
  },
  statusText: { fontSize: 13, lineHeight: 18, color: RoomColors.textMuted },
  divider: {
    paddingHorizontal: 8,
    paddingVertical: 4,
    textAlign: 'center',
    fontFamily: Mono.light,
    fontSize: 10,
    lineHeight: 12,
    color: inkBlackAlpha(0.5),
  },
});
