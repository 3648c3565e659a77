/*
 * Draws the card at the top of the room, with the agent's picture, name and status line beside the
 * live badge, and the calendar strip under a divider. The card handles the identity part itself
 * and passes the calendar's props through untouched. Pressing the picture or the name calls
 * onAvatarPress.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';
import type { AgentRoomInfo } from '@/core/records/rooms';
import { AgentRoomLiveBadge } from '@/ui/badges/AgentRoomLiveBadge';
import { Avatar } from '@/ui/people/Avatar';
import { spokenValue } from '@/ui/text/spokenValue';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { AgentRoomCalendarStrip, type CalendarStripProps } from './calendar/AgentRoomCalendarStrip';
import { glassCard, RoomColors } from './roomLook';
import { meaningful, statusLineOf } from './roomRules';

/**
 * Extends the strip's own props, so what the calendar needs is declared in one place.
 */
interface HeaderCardProps extends CalendarStripProps {
  agent: AgentRoomInfo['agent'];
  onAvatarPress: () => void;
}

/**
 * What is not named here goes to the calendar strip, so a new prop of the card has to be taken out
 * by name or it ends up there.
 */
export function AgentRoomKLogHeaderCard({ agent, onAvatarPress, ...calendar }: HeaderCardProps) {
  const text = useTextStyles();
  // A missing name becomes an empty string, since the label, the avatar and the text below share
  // this value.
  const name = agent.name?.trim() ?? '';
  const statusLine = statusLineOf(agent);
  // The label of the pressable stands in for the texts inside it when read aloud, so the status
  // line is given separately as its value.
  return (
    <View style={styles.card}>
      <View style={styles.row}>
        <Pressable
          role="button"
          aria-label={name}
          accessibilityValue={spokenValue(statusLine)}
          hitSlop={4}
          onPress={onAvatarPress}
          style={styles.identity}
        >
          <Avatar url={meaningful(agent.avatarUrl)} name={name} size={42} radius={12} tone="ink" />
          <View style={styles.names}>
            <Text numberOfLines={1} style={text.title}>
              {name}
            </Text>
            {statusLine ? (
              <Text numberOfLines={1} style={text.captionQuiet}>
                {statusLine}
              </Text>
            ) : null}
          </View>
        </Pressable>
        <AgentRoomLiveBadge width={48} />
      </View>
      <View style={styles.divider} />
      <AgentRoomCalendarStrip {...calendar} />
    </View>
  );
}

/**
 * Both identity and names may shrink, so a long name is cut off with dots and does not push the
 * live badge out of the row. The glass look is spread first, which lets the paddings after it win.
 */
const styles = StyleSheet.create({
  card: { ...glassCard, paddingHorizontal: 16, paddingTop: 16, paddingBottom: 12 },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
  identity: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 10 },
  names: { flexShrink: 1 },
  divider: { height: StyleSheet.hairlineWidth, marginTop: 12, backgroundColor: RoomColors.divider },
});
