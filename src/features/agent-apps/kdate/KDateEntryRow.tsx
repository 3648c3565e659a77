import { Pressable, StyleSheet, Text, View } from 'react-native';
import { ChevronRightIcon } from '@/ui/icons/line';
import { spokenValue } from '@/ui/text/spokenValue';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Colors, quietInk, Radius, Spacing } from '@/ui/tokens';
import { KDateEntryIcon } from './KDateEntryIcon';
import type { WordedEntry } from './useWordedEntries';

type KDateEntryRowProps = Pick<WordedEntry, 'entryId' | 'title'> &
  Partial<WordedEntry> & { onPress: () => void };

export function KDateEntryRow({ entryId, title, dateLine, dayCount, dayUnit, onPress }: KDateEntryRowProps) {
  const text = useTextStyles();
  return (
    <Pressable
      role="button"
      aria-label={title}
      accessibilityValue={spokenValue(dateLine, dayCount === undefined ? null : `${dayCount} ${dayUnit}`)}
      onPress={onPress}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <View style={styles.tile}>
        <KDateEntryIcon entryId={entryId} size={20} />
      </View>
      <View style={styles.words}>
        <Text numberOfLines={2} style={text.bodyStrong}>
          {title}
        </Text>
        {dateLine ? (
          <Text numberOfLines={3} style={text.captionQuiet}>
            {dateLine}
          </Text>
        ) : null}
      </View>
      {dayCount === undefined ? (
        <ChevronRightIcon size={20} color={quietInk} />
      ) : (
        <View style={styles.badge}>
          <Text allowFontScaling={false} style={[text.title, styles.figure]}>
            {dayCount}
          </Text>
          <Text allowFontScaling={false} style={[text.caption, styles.figure]}>
            {dayUnit}
          </Text>
        </View>
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    padding: Spacing.md,
    borderRadius: Radius.card,
    backgroundColor: Colors.cardBackground,
  },
  pressed: { opacity: 0.82 },
  tile: {
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: Radius.image,
    backgroundColor: Colors.borderLight,
  },
  words: { flex: 1, gap: 2 },
  badge: {
    flexDirection: 'row',
    alignItems: 'baseline',
    gap: 3,
    paddingHorizontal: 10,
    paddingVertical: Spacing.xs,
    borderRadius: Radius.pill,
    backgroundColor: Colors.brandLight,
  },
  figure: { color: Colors.brandDark },
});
