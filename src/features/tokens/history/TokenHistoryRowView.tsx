import { StyleSheet, Text } from 'react-native';
import { useFormats } from '@/core/format/useFormats';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { quietInk, Spacing } from '@/ui/tokens';
import { TokenHistoryItemView } from './TokenHistoryItemView';
import type { TokenHistoryRow } from './tokenHistoryRules';

/** A row of the user's history or of an agent's statement. */
export const TokenHistoryRowView = ({ row }: { row: TokenHistoryRow }) =>
  row.kind === 'day' ? (
    <TokenHistoryDayHeader dayStartMs={row.dayStartMs} />
  ) : (
    <TokenHistoryItemView entry={row.entry} />
  );

function TokenHistoryDayHeader({ dayStartMs }: { dayStartMs: number }) {
  const { formatDayLabel } = useFormats();
  const text = useTextStyles();
  return (
    <Text accessibilityRole="header" numberOfLines={1} style={[text.captionStrong, styles.day]}>
      {formatDayLabel(new Date(dayStartMs))}
    </Text>
  );
}

const styles = StyleSheet.create({
  day: { paddingTop: Spacing.md, paddingBottom: Spacing.sm, color: quietInk },
});
