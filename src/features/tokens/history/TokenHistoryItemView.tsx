import { Image } from 'expo-image';
import { StyleSheet, Text, View } from 'react-native';
import creditCoin from '@/assets/images/tokens/coin_credit.png';
import debitCoin from '@/assets/images/tokens/coin_debit.png';
import { useFormats } from '@/core/format/useFormats';
import type { TokenHistoryEntry } from '@/core/records/tokens';
import { useTranslation } from '@/i18n/i18n';
import { GradientNumber } from '@/ui/text/GradientNumber';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { useTitleLines } from '@/ui/text/useTitleLines';
import { Colors, inkBlackAlpha, Radius, Spacing, Typography } from '@/ui/tokens';

/** One movement of tokens. A type or an account that the app has no words for shows as the server names it. */
export function TokenHistoryItemView({ entry }: { entry: TokenHistoryEntry }) {
  const { t } = useTranslation('wallet');
  const { formatClockTime, formatNumber } = useFormats();
  const text = useTextStyles();
  const titleLines = useTitleLines();
  const { direction, amount, balanceAfter, createdAt } = entry;
  const entryType: string = entry.entryType;
  const accountType: string | undefined = entry.accountType;
  const isCredit = direction === 'credit';
  const label = t(`tokenHistory.entryTypes.${entryType}_${direction}`, {
    defaultValue: t(`tokenHistory.entryTypes.${entryType}`, { defaultValue: entryType }),
  });

  return (
    <View accessible style={styles.card} testID="token-line">
      <View style={[styles.tile, isCredit && styles.creditTile]}>
        <Image
          source={isCredit ? creditCoin : debitCoin}
          accessible={false}
          aria-hidden
          style={styles.coin}
        />
      </View>
      <View style={styles.words}>
        <View style={styles.row}>
          <Text numberOfLines={titleLines} style={[text.bodyStrong, styles.yielding]}>
            {label}
          </Text>
          <Text style={text.captionQuiet}>{formatClockTime(createdAt)}</Text>
        </View>
        <View style={[styles.row, styles.figures]}>
          {accountType ? (
            <Text numberOfLines={1} style={[text.caption, styles.chip]}>
              {t(`tokenHistory.accountTypes.${accountType}`, { defaultValue: accountType })}
            </Text>
          ) : null}
          <Text numberOfLines={1} style={[text.captionQuiet, styles.balance]}>
            {t('tokenHistory.balanceAfter', { balance: formatNumber(balanceAfter) })}
          </Text>
          <GradientNumber value={`${isCredit ? '+' : '-'}${formatNumber(amount)}`} isPlain />
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.md,
    marginBottom: Spacing.sm,
    padding: Spacing.md,
    borderWidth: 1,
    borderColor: Colors.borderLight,
    borderRadius: Radius.card,
    backgroundColor: Colors.cardBackground,
  },
  tile: { padding: Spacing.xs, borderRadius: Radius.image, backgroundColor: inkBlackAlpha(0.05) },
  creditTile: { backgroundColor: 'rgba(255, 72, 72, 0.08)' },
  coin: { width: 40, height: 40 },
  words: { flex: 1 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  yielding: { flex: 1 },
  // A long amount takes a line of its own, so that no figure is cut.
  figures: { flexWrap: 'wrap', justifyContent: 'flex-end', rowGap: 0 },
  // Without `flexShrink`: phones take a row's only child that grows and shrinks for 0 wide, and never wrap it.
  balance: { flexGrow: 1, maxWidth: '100%' },
  chip: {
    flexShrink: 0,
    maxWidth: 150,
    overflow: 'hidden',
    paddingHorizontal: 6,
    borderRadius: Radius.tag,
    backgroundColor: Colors.tagBackground,
    color: Colors.brandDark,
    fontSize: Typography.Tag.fontSize,
  },
});
