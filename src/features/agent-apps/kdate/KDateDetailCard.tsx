import { Pressable, StyleSheet, Text, View } from 'react-native';
import { FittedText } from '@/platform/text/FittedText';
import { spokenValue } from '@/ui/text/spokenValue';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { cardShadow, Colors, Spacing, Typography } from '@/ui/tokens';
import { KDateEntryIcon } from './KDateEntryIcon';
import type { WordedEntry } from './useWordedEntries';

/** A leaf of a tear-off calendar. */
export function KDateDetailCard(props: WordedEntry & { onPress?: () => void }) {
  const { entryId, title, countLine, dateLine, dayCount, dayUnit, onPress } = props;
  const text = useTextStyles();
  const spoken = { 'aria-label': title, accessibilityValue: spokenValue(countLine, dateLine) };
  const leaf = (
    <>
      <View style={styles.band}>
        <KDateEntryIcon entryId={entryId} size={16} />
        <Text numberOfLines={1} style={[text.bodyStrong, styles.title]}>
          {title}
        </Text>
      </View>
      <View style={styles.body}>
        <View style={styles.figures}>
          <FittedText numberOfLines={1} minimumFontScale={0.3} allowFontScaling={false} style={styles.count}>
            {String(dayCount)}
          </FittedText>
          <Text allowFontScaling={false} style={text.title}>
            {dayUnit}
          </Text>
        </View>
        <Text numberOfLines={1} style={text.body}>
          {countLine}
        </Text>
        <View style={styles.divider} />
        <Text numberOfLines={2} style={[text.captionQuiet, styles.date]}>
          {dateLine}
        </Text>
      </View>
    </>
  );
  if (!onPress) {
    return (
      <View role="group" {...spoken} style={styles.card}>
        {leaf}
      </View>
    );
  }
  return (
    <Pressable
      role="button"
      {...spoken}
      onPress={onPress}
      style={({ pressed }) => [styles.card, pressed && styles.pressed]}
    >
      {leaf}
    </Pressable>
  );
}

const RADIUS = 24;

const styles = StyleSheet.create({
  card: { ...cardShadow, borderRadius: RADIUS, backgroundColor: Colors.cardBackground },
  pressed: { opacity: 0.82 },
  band: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: Spacing.sm,
    paddingVertical: Spacing.md,
    paddingHorizontal: Spacing.lg,
    borderTopLeftRadius: RADIUS,
    borderTopRightRadius: RADIUS,
    backgroundColor: Colors.text,
  },
  title: { flexShrink: 1, color: '#FFFFFF' },
  body: { alignItems: 'center', paddingVertical: Spacing.lg, paddingHorizontal: Spacing.xl },
  figures: { maxWidth: '100%', flexDirection: 'row', alignItems: 'baseline', gap: Spacing.sm },
  count: { ...Typography.Display, flexShrink: 1, fontSize: 96, lineHeight: 120, color: Colors.text },
  divider: {
    alignSelf: 'stretch',
    height: StyleSheet.hairlineWidth,
    marginTop: Spacing.xl,
    marginBottom: Spacing.lg,
    backgroundColor: Colors.divider,
  },
  date: { textAlign: 'center' },
});
