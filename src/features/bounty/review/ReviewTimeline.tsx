import { StyleSheet, Text, View } from 'react-native';
import { capitalizeWords } from '@/core/format/text';
import { formatDeviceDateTime } from '@/core/format/time';
import type { BountyOrder } from '@/core/records/bounty';
import { useTranslation } from '@/i18n/i18n';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Colors, Spacing } from '@/ui/tokens';
import { look } from '../task/look';

export function ReviewTimeline({ trail = [] }: { trail: BountyOrder['verdictTrail'] }) {
  const { t } = useTranslation('bounty');
  const text = useTextStyles();
  if (trail.length === 0) return null;
  return (
    <View style={look.stack}>
      <Text role="heading" style={text.title}>
        {t('orders.review.timeline.title')}
      </Text>
      <View role="list">
        {trail.map(({ at, action, reasonSnippet }, position) => (
          <View key={position} role="listitem" style={styles.entry}>
            <View style={styles.rail}>
              <View style={styles.dot} />
              {position < trail.length - 1 ? <View style={styles.line} /> : null}
            </View>
            <View style={styles.words}>
              <Text style={text.bodyStrong}>
                {capitalizeWords(t(`orders.review.timeline.actions.${action}`, action.replaceAll('_', ' ')))}
              </Text>
              <Text style={text.captionQuiet}>{formatDeviceDateTime(at)}</Text>
              {reasonSnippet ? <Text style={text.body}>{reasonSnippet}</Text> : null}
            </View>
          </View>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  entry: { flexDirection: 'row', gap: Spacing.md },
  rail: { alignItems: 'center', gap: 6, paddingTop: 6 },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: Colors.brand },
  line: { flex: 1, width: 1, backgroundColor: Colors.border },
  words: { flex: 1, gap: 2, paddingBottom: Spacing.md },
});
