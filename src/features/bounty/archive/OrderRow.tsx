/*
 * Draws one order of an agent's archive as a pressable row with its title, its number of
 * deliverables and its status. The title and the tone of the status tag are decided in
 * archiveRules, the wording by the translations. A press reports no item, so the caller has to
 * bind the order into onPress.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';
import type { AgentOrderArchiveItem } from '@/core/records/chat';
import { useTranslation } from '@/i18n/i18n';
import { ChevronRightIcon, OrderIcon } from '@/ui/icons/line';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Colors, inkBlackAlpha, Spacing } from '@/ui/tokens';
import { HAIRLINE_COLOR, look } from '../task/look';
import { Tag } from '../task/Tag';
import { orderChipTone, orderTitleOf } from './archiveRules';

/**
 * A task title of blanks counts as none: with the brief "Logo" the row reads "Logo", and with
 * neither it shows the translated words for an untitled order.
 */
export function OrderRow({ item, onPress }: { item: AgentOrderArchiveItem; onPress: () => void }) {
  const { t } = useTranslation('chat');
  const text = useTextStyles();
  return (
    <Pressable
      role="button"
      onPress={onPress}
      style={({ pressed }) => [look.row, styles.row, pressed && look.pressed]}
    >
      <View style={[look.tinted, styles.tile]}>
        <OrderIcon size={20} color={Colors.brandDark} />
      </View>
      <View style={styles.words}>
        <Text numberOfLines={1} style={text.bodyStrong}>
          {orderTitleOf(item) ?? t('chat.archive.orderUntitled')}
        </Text>
        <Text numberOfLines={1} style={text.captionQuiet}>
          {t('chat.archive.deliverables', { count: item.deliverableCount })}
        </Text>
      </View>
      <Tag tone={orderChipTone(item.status)} label={t(`chat.archive.orderStatus.${item.status}`)} />
      <ChevronRightIcon size={16} color={inkBlackAlpha(0.4)} />
    </Pressable>
  );
}

/**
 * The words take the width that the tile, tag and chevron leave, so a long title is cut to its one
 * line and does not push the tag out.
 */
const styles = StyleSheet.create({
  row: { paddingVertical: 14, borderBottomWidth: StyleSheet.hairlineWidth, borderColor: HAIRLINE_COLOR },
  tile: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center', borderRadius: 20 },
  words: { flex: 1, gap: 2, marginLeft: Spacing.xs },
});
