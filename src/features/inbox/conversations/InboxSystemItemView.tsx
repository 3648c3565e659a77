import { Pressable, StyleSheet, Text, View } from 'react-native';
import { SvgXml } from 'react-native-svg';
import { formatUnreadCount, UnreadBadge } from '@/ui/badges/UnreadBadge';
import { rowStyles, rowText } from '@/ui/conversations/ChatRowView';
import { INBOX_WORLD_NOTIFICATIONS_ICON_SVG } from '@/ui/icons/inboxIcons';
import { spokenValue } from '@/ui/text/spokenValue';
import { Radius } from '@/ui/tokens';

interface InboxSystemItemViewProps {
  title: string;
  preview: string;
  unreadCount: number;
  onPress: () => void;
}

/** The row that leads to the system's notifications. */
export function InboxSystemItemView({ title, preview, unreadCount, onPress }: InboxSystemItemViewProps) {
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={title}
      accessibilityValue={spokenValue(formatUnreadCount(unreadCount), preview)}
      onPress={onPress}
      style={({ pressed }) => [rowStyles.row, pressed && rowStyles.pressed]}
    >
      <View style={[rowStyles.iconColumn, styles.icon]}>
        <SvgXml xml={INBOX_WORLD_NOTIFICATIONS_ICON_SVG} width={30} height={30} />
      </View>
      <View style={rowStyles.content}>
        <Text {...rowText} style={rowStyles.name}>
          {title}
        </Text>
        <Text {...rowText} style={rowStyles.preview}>
          {preview}
        </Text>
      </View>
      <UnreadBadge count={unreadCount} height={16} style={rowStyles.unread} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  icon: {
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: Radius.pill,
    backgroundColor: '#C8E9FF',
  },
});
