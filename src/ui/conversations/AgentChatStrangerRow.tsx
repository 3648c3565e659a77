/*
 * Fills a `SummaryRow` with an emoji on a pale disc, the number of requests in red and the latest
 * message after it. The same count and message go to screen readers as the row's value.
 */
import { StyleSheet, Text } from 'react-native';
import type { StrangerRequestSummary } from '@/core/records/chat';
import { spokenValue } from '../text/spokenValue';
import { Colors } from '../tokens';
import { SummaryRow } from './SummaryRow';

interface AgentChatStrangerRowProps {
  summary: Pick<StrangerRequestSummary, 'latestSenderName' | 'latestPreview' | 'unreadCount'>;
  title: string;
  /** How many requests there are, in words. */
  countLabel: string;
  onPress: () => void;
}

/** The row that sums up the message requests from strangers. */
export function AgentChatStrangerRow({ summary, title, countLabel, onPress }: AgentChatStrangerRowProps) {
  // Empty parts are dropped before joining, so no stray colon is left: "Ann" and "Hi" give
  // "Ann：Hi", a missing name gives "Hi", and with neither the preview is the count alone.
  const latest = [summary.latestSenderName, summary.latestPreview].filter(Boolean).join('：');
  return (
    <SummaryRow
      icon={
        <Text allowFontScaling={false} style={styles.letter}>
          💌
        </Text>
      }
      discColor="#FFE9E7"
      title={title}
      preview={
        <>
          <Text style={styles.count}>{countLabel}</Text>
          {latest && ` ${latest}`}
        </>
      }
      unreadCount={summary.unreadCount}
      accessibilityValue={spokenValue(countLabel, latest)}
      onPress={onPress}
    />
  );
}

const styles = StyleSheet.create({
  letter: { fontSize: 26, lineHeight: 34 },
  count: { color: Colors.error },
});
