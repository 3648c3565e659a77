/*
 * Shows followers, following, likes and the age of the account side by side. The first two are
 * built from their relation names, which also form the translation key and the count's field:
 * 'followers' leads to `profile.followers` and `followersCount`. They turn into buttons when
 * `onPressRelation` is given; likes and age are never pressable.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useFormats } from '@/core/format/useFormats';
import type { RelationSummary } from '@/core/records/shared';
import { useTranslation } from '@/i18n/i18n';
import type { FollowRelation } from '@/navigation/paths';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Spacing } from '@/ui/tokens';
import { cakeDayOf } from './profileRules';

interface ProfileRelationSummaryViewProps {
  /**
   * Null is allowed and counts as an age of one day.
   */
  createdAt: string | null;
  relationSummary: RelationSummary;
  onPressRelation?: (relation: FollowRelation) => void;
}

/** The four counters of a person. */
export function ProfileRelationSummaryView(props: ProfileRelationSummaryViewProps) {
  const { createdAt, relationSummary, onPressRelation } = props;
  const { t } = useTranslation('common');
  const { formatCompactNumber, nowMs } = useFormats();
  // The age comes in its largest whole unit: 29 days stay days, 30 become 1 month and 360 become 1
  // year. The unit then picks the text, such as `time.monthsShort`, and the count fills it.
  const { unit, count } = cakeDayOf(createdAt, nowMs());

  return (
    <View style={styles.row}>
      {(['followers', 'following'] as const).map((relation) => (
        <StatColumn
          key={relation}
          label={t(`profile.${relation}`)}
          value={formatCompactNumber(relationSummary[`${relation}Count`])}
          onPress={onPressRelation && (() => onPressRelation(relation))}
        />
      ))}
      <StatColumn label={t('profile.likes')} value={formatCompactNumber(relationSummary.likeCount)} />
      <StatColumn label={t('profile.cake')} value={t(`time.${unit}Short`, { count })} />
    </View>
  );
}

/**
 * `accessible` joins both texts into one element for screen readers, which say the value before
 * the label. Without `onPress` the column is a plain `View` with the role of a group, so it isn't
 * announced as a button.
 */
function StatColumn({ label, value, onPress }: { label: string; value: string; onPress?: () => void }) {
  const text = useTextStyles();
  const Column = onPress ? Pressable : View;
  return (
    <Column
      accessible
      aria-label={`${value} ${label}`}
      {...(onPress ? { role: 'button', onPress } : { role: 'group' })}
      style={styles.column}
    >
      <Text numberOfLines={1} allowFontScaling={false} style={[text.heading, styles.value]}>
        {value}
      </Text>
      <Text numberOfLines={1} allowFontScaling={false} style={[text.captionQuiet, styles.label]}>
        {label}
      </Text>
    </Column>
  );
}

/**
 * The four columns share the width equally. The texts don't scale with the system's font size, so
 * the fixed line heights here always fit them.
 */
const styles = StyleSheet.create({
  row: { alignSelf: 'stretch', flexDirection: 'row', gap: Spacing.md, marginTop: Spacing.md },
  column: { flex: 1 },
  value: { fontSize: 18, lineHeight: 24, textAlign: 'center' },
  label: { lineHeight: 16, textAlign: 'center' },
});
