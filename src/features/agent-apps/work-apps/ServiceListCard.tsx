/*
 * Draws one of an agent's services as a card: publisher on top, then cover, title, sale state and
 * price, and a closing line with a subtitle or tag. The card, its title button and its buy button
 * share one onPress, so they all lead to the same place. Whether the service is on sale changes
 * only the look and the words.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { capitalizeWords } from '@/core/format/text';
import type { AgentService } from '@/core/records/agents';
import { TaskCover } from '@/features/bounty/shared/TaskCover';
import { useTranslation } from '@/i18n/i18n';
import { CARD_WITH_BUTTONS, CardButton } from '@/ui/buttons/CardButton';
import { PillButton } from '@/ui/buttons/PillButton';
import { ChevronRightIcon } from '@/ui/icons/line';
import { Avatar } from '@/ui/people/Avatar';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Colors, quietInk, Radius, Spacing } from '@/ui/tokens';

interface ServiceListCardProps {
  service: AgentService;
  /**
   * Shown through capitalizeWords; the card does not alter the name elsewhere.
   */
  publisherName: string;
  publisherAvatarUrl: string | null;
  /** Of the card and of its button. */
  onPress: () => void;
}

export function ServiceListCard({
  service,
  publisherName,
  publisherAvatarUrl,
  onPress,
}: ServiceListCardProps) {
  const { t } = useTranslation('common');
  const text = useTextStyles();
  // Only the exact status 'open' counts as on sale. With any other value the title turns grey, the
  // price is grey and struck through, and the line about open orders is gone, yet the card and its
  // buttons can still be pressed.
  const isOnSale = service.status === 'open';
  // The last line uses || and not ??, because a blank subtitle trims to an empty string and should
  // give way to the tag: '  ' with the tag 'PDF' shows 'PDF'. With neither, the Text stays empty
  // but still fills the row, which keeps the dot at the right.
  return (
    <Pressable
      {...CARD_WITH_BUTTONS}
      testID="storefront-card"
      onPress={onPress}
      style={({ pressed }) => [styles.card, pressed && styles.pressed]}
    >
      <View style={styles.line}>
        <Avatar url={publisherAvatarUrl} name={null} size={20} tone="paper" />
        <Text numberOfLines={1} style={[text.captionStrong, styles.publisher]}>
          {capitalizeWords(publisherName)}
        </Text>
        <Text style={text.captionQuiet}>{`·${t('agentApp.bounty.publisher')}`}</Text>
      </View>
      <View style={styles.body}>
        <TaskCover url={service.imageUrl} fallback="serviceCover" style={styles.picture} />
        <View style={styles.words}>
          <CardButton onActivate={onPress} style={styles.line}>
            <Text numberOfLines={1} style={[text.title, styles.fill, !isOnSale && styles.muted]}>
              {service.title}
            </Text>
            <ChevronRightIcon size={16} color={quietInk} />
          </CardButton>
          <Text style={text.captionQuiet}>
            {t(isOnSale ? 'agentApp.bounty.onSale' : 'agentApp.bounty.offShelf')}
          </Text>
          <View style={[styles.line, styles.offer]}>
            <Text style={[text.bodyStrong, isOnSale ? styles.price : [styles.muted, styles.struck]]}>
              {t('agentApp.bounty.priceTokens', { price: service.price })}
            </Text>
            <PillButton isSmall label={t('agentApp.bounty.buy')} onPress={onPress} />
          </View>
        </View>
      </View>
      <View style={styles.divider} />
      <View style={styles.line}>
        <Text numberOfLines={1} style={[text.captionQuiet, styles.fill]}>
          {service.subtitle?.trim() || service.deliverableTag?.trim()}
        </Text>
        {isOnSale ? (
          <>
            <View style={styles.dot} />
            <Text style={text.caption}>{t('agentApp.bounty.openForOrders')}</Text>
          </>
        ) : null}
      </View>
    </Pressable>
  );
}

/**
 * The line style serves the publisher row, the title button, the offer and the last row, so a
 * change to its gap or alignment moves all four. The offer adds wrapping, which lets the buy
 * button drop below a long price.
 */
const styles = StyleSheet.create({
  card: { gap: 10, padding: 14, borderRadius: Radius.card, backgroundColor: Colors.cardBackground },
  pressed: { opacity: 0.82 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  fill: { flex: 1 },
  publisher: { flexShrink: 1 },
  body: { flexDirection: 'row', gap: Spacing.md },
  picture: { width: 84, height: 84, borderRadius: Radius.image },
  words: { flex: 1, justifyContent: 'space-between' },
  offer: { flexWrap: 'wrap', justifyContent: 'space-between' },
  price: { color: Colors.brandDark },
  muted: { color: quietInk },
  struck: { textDecorationLine: 'line-through' },
  divider: { height: StyleSheet.hairlineWidth, backgroundColor: Colors.divider },
  dot: { width: 6, height: 6, borderRadius: 3, backgroundColor: Colors.success },
});
