import { StyleSheet, Text, View } from 'react-native';
import type { BountyOrder } from '@/core/records/bounty';
import { useTranslation } from '@/i18n/i18n';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { pageHorizontalPadding, Radius, Spacing } from '@/ui/tokens';
import { orderStatusColor } from '../mine/mineRules';
import { TaskCover } from '../shared/TaskCover';
import { look } from '../task/look';
import { StatusDot, Tag } from '../task/Tag';

export function BountyOrderSummaryCard({ order }: { order: BountyOrder }) {
  const { t } = useTranslation('bounty');
  const text = useTextStyles();
  return (
    <View style={[look.card, styles.card]}>
      <TaskCover url={order.coverImageUrl} fallback="bountyCover" style={styles.cover} />
      <View style={styles.words}>
        <Text role="heading" numberOfLines={2} style={text.title}>
          {order.title}
        </Text>
        {order.subtitle ? (
          <Text numberOfLines={2} style={text.captionQuiet}>
            {order.subtitle}
          </Text>
        ) : null}
        <View style={[look.wrap, styles.foot]}>
          <Text style={[text.title, look.price]}>
            {t('mine.amountTokens', { amount: order.prepaidAmount })}
          </Text>
          <Tag
            label={t(`mine.orderStatus.${order.status}`)}
            mark={<StatusDot color={orderStatusColor(order.status)} />}
          />
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', marginTop: Spacing.sm, marginHorizontal: pageHorizontalPadding },
  cover: { width: 84, height: 84, borderRadius: Radius.image },
  words: { flex: 1, gap: Spacing.xs },
  foot: { justifyContent: 'space-between', marginTop: 'auto' },
});
