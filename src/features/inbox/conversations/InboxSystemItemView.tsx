/*
 * Draws a summary row with a fixed icon and disc colour, and builds its spoken value from the same
 * count and preview that the row is given.
 */
import { SvgXml } from 'react-native-svg';
import { formatUnreadCount } from '@/ui/badges/UnreadBadge';
import { SummaryRow } from '@/ui/conversations/SummaryRow';
import { INBOX_WORLD_NOTIFICATIONS_ICON_SVG } from '@/ui/icons/inboxIcons';
import { spokenValue } from '@/ui/text/spokenValue';

interface InboxSystemItemViewProps {
  title: string;
  preview: string;
  unreadCount: number;
  onPress: () => void;
}

/** The row that leads to the system's notifications. */
export function InboxSystemItemView(row: InboxSystemItemViewProps) {
  // The caller's props are spread first, so what is set after them here wins.
  return (
    <SummaryRow
      {...row}
      icon={<SvgXml xml={INBOX_WORLD_NOTIFICATIONS_ICON_SVG} width={30} height={30} />}
      discColor="#C8E9FF"
      accessibilityValue={spokenValue(formatUnreadCount(row.unreadCount), row.preview)}
    />
  );
}
