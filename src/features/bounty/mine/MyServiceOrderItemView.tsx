import { Pressable, StyleSheet, Text, View } from 'react-native';
import type { BountyServiceOrderItem } from '@/core/records/bounty';
import { useTranslation } from '@/i18n/i18n';
import { ChevronRightIcon } from '@/ui/icons/line';
import { RemoteImage } from '@/ui/surfaces/RemoteImage';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Colors, inkBlackAlpha, Radius, Spacing } from '@/ui/tokens';
import { TaskCover } from '../shared/TaskCover';
import { look } from '../task/look';
import { StatusDot } from '../task/Tag';
import { orderDateRange, orderStatusColor } from './mineRules';

interface MyServiceOrderItemViewProps {
  item: BountyServiceOrderItem;
  onPress: (item: BountyServiceOrderItem) => void;
}

export function MyServiceOrderItemView({ item, onPress }: MyServiceOrderItemViewProps) {
  const { t } = useTranslation('bounty');
  const text = useTextStyles();
  const isClient = item.actorRole === 'buyer' || item.actorRole === 'issuer';
  const otherRole = t(isClient ? 'mine.card.serviceProvider' : 'mine.card.buyer');
  return (
    <Pressable
      role="button"
      onPress={() => onPress(item)}
      style={({ pressed }) => [look.card, pressed && look.pressed]}
    >
      <View style={[look.row, styles.close]}>
        <RemoteImage
          aria-hidden
          url={item.counterpartyAvatarUrl}
          recyclingKey={item.orderId}
          cachePolicy="disk"
          style={styles.avatar}
        />
        <Text numberOfLines={1} style={[text.captionStrong, look.shrink]}>
          {item.counterpartyName}
        </Text>
        <Text numberOfLines={1} style={text.captionQuiet}>{`·${otherRole}`}</Text>
      </View>
      <View style={[look.row, styles.main]}>
        <TaskCover url={item.coverImageUrl} fallback="serviceCover" style={styles.cover} />
        <View style={[look.fill, look.stack]}>
          <View style={look.spread}>
            <Text numberOfLines={1} style={[text.title, look.shrink]}>
              {item.title}
            </Text>
            <View>
              <ChevronRightIcon size={16} color={inkBlackAlpha(0.4)} />
            </View>
          </View>
          <Text numberOfLines={1} style={[text.title, styles.amount]}>
            {t('mine.amountTokens', { amount: item.amountTokens })}
          </Text>
        </View>
      </View>
      <View style={look.hairline} />
      <View style={[look.row, styles.close]}>
        <Text
          style={[text.captionQuiet, look.fill]}
        >{`${t('mine.card.orderTime')}${orderDateRange(item)}`}</Text>
        <StatusDot color={orderStatusColor(item.status)} />
        <Text style={text.caption}>{t(`mine.orderStatus.${item.status}`, item.status)}</Text>
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  close: { gap: 5 },
  avatar: { width: 18, height: 18, borderRadius: 9, backgroundColor: inkBlackAlpha(0.08) },
  main: { gap: Spacing.md },
  cover: { width: 77, height: 77, borderRadius: Radius.card },
  amount: { color: Colors.textAccent },
});
