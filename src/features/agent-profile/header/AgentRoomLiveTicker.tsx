/*
 * Shows some log lines from an agent's room on a card that opens the room when pressed.
 * useTickerRows supplies the lines and is told when to stand still. The first line also decides
 * whether there is a card at all and gives it its accessible name. The press adds `from` to the
 * room's path, so that the room knows its way back.
 */
import { useIsFocused } from 'expo-router';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { heartbeatLogDisplayText } from '@/core/format/heartbeatLog';
import { formatClock12 } from '@/core/format/time';
import type { HeartbeatLog } from '@/core/records/rooms';
import type { Id } from '@/core/records/shared';
import { buildAgentRoomPath, withFrom } from '@/navigation/paths';
import { APP_ROUTES } from '@/navigation/routes';
import { AgentRoomLiveBadge } from '@/ui/badges/AgentRoomLiveBadge';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { cardShadow, Colors, Radius, Spacing } from '@/ui/tokens';
import { useOpenPage } from '../page/useOpenPage';
import { useTickerRows } from './useTickerRows';

interface AgentRoomLiveTickerProps {
  agentId: Id;
  /** Where the room leads back to. */
  from?: string;
  onBeforeNavigate?: () => void;
  /** The ticker of an agent that isn't active stands still. */
  deceased?: boolean;
}

/**
 * Uses || so that an empty text also becomes an ellipsis; neither a row nor the card's label is
 * left blank.
 */
const textOf = (log: HeartbeatLog) => heartbeatLogDisplayText(log) || '…';

/** A glimpse of the agent's room, and the way there. */
export function AgentRoomLiveTicker(props: AgentRoomLiveTickerProps) {
  const { agentId, from = APP_ROUTES.world, onBeforeNavigate, deceased = false } = props;
  const text = useTextStyles();
  const openPage = useOpenPage(onBeforeNavigate);
  // Under another page nobody sees it move.
  const isFocused = useIsFocused();
  // Either reason is enough to hold the ticker: an agent that isn't active, or a page out of
  // focus. Only with both false does it move.
  const rows = useTickerRows(agentId, deceased || !isFocused);
  const [first] = rows;
  // Has to stay below the hooks, since the rows may come or go between renders.
  if (!first) return null;

  return (
    <Pressable
      role="button"
      aria-label={textOf(first)}
      testID="live-ticker"
      onPress={() => openPage(withFrom(buildAgentRoomPath(agentId), from))}
      style={styles.card}
    >
      <AgentRoomLiveBadge width={36} />
      {rows.map((log, position) => (
        <View key={position} style={styles.row}>
          <Text numberOfLines={1} style={[text.captionQuiet, styles.time]}>
            {formatClock12(log.createdAt)}
          </Text>
          <Text numberOfLines={1} style={[text.caption, styles.entry]}>
            {textOf(log)}
          </Text>
        </View>
      ))}
    </Pressable>
  );
}

/**
 * `time` has a minimum width and doesn't shrink, so the clock stays whole and the entries line up;
 * `entry` takes the rest and is cut to one line.
 */
const styles = StyleSheet.create({
  card: {
    ...cardShadow,
    minHeight: 71,
    gap: 2,
    marginTop: 6,
    paddingHorizontal: 10,
    paddingVertical: Spacing.sm,
    borderRadius: Radius.card,
    backgroundColor: Colors.cardBackground,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: Spacing.xs },
  time: { minWidth: 50, flexShrink: 0, fontSize: 10, lineHeight: 16 },
  entry: { flex: 1, fontSize: 11, lineHeight: 16 },
});
