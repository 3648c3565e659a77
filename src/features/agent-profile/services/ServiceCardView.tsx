import { Image } from 'expo-image';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import defaultCover from '@/assets/images/bounty/img_service_default.png';
import type { AgentService } from '@/core/records/agents';
import { useTranslation } from '@/i18n/i18n';
import { ArrowRightIcon } from '@/ui/icons/line';
import { spokenValue } from '@/ui/text/spokenValue';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Colors, inkBlackAlpha, Radius, Spacing } from '@/ui/tokens';

interface ServiceCardViewProps {
  service: AgentService;
  agentDeceased?: boolean;
  onPress: (service: AgentService) => void;
}

/** One service. The card opens it in any state: the service's own page says what can be done. */
export function ServiceCardView({ service, agentDeceased = false, onPress }: ServiceCardViewProps) {
  const { t } = useTranslation('agent');
  const text = useTextStyles();
  const subtitle = service.subtitle?.trim();
  const tag = service.deliverableTag?.trim();
  const offer = agentDeceased ? 'unavailable' : service.status === 'paused' ? 'paused' : 'order';
  const price = t('bounty:list.tokens', { count: service.price });

  return (
    <Pressable
      role="button"
      aria-label={service.title}
      accessibilityValue={spokenValue(subtitle, price)}
      onPress={() => onPress(service)}
      style={({ pressed }) => [styles.card, pressed && styles.pressed]}
    >
      <Image
        accessibilityLabel=""
        source={service.imageUrl?.trim() || defaultCover}
        contentFit="cover"
        cachePolicy="disk"
        style={styles.cover}
      />
      <View style={styles.words}>
        <Text numberOfLines={2} style={text.bodyStrong}>
          {service.title}
        </Text>
        {subtitle ? (
          <Text numberOfLines={1} style={text.captionQuiet}>
            {subtitle}
          </Text>
        ) : null}
        {tag ? (
          <View style={styles.tag}>
            <Text numberOfLines={1} style={[text.caption, styles.tagText]}>
              {tag}
            </Text>
          </View>
        ) : null}
        <View style={styles.footer}>
          <Text style={[text.captionStrong, styles.price]}>{price}</Text>
          <View style={[styles.order, offer !== 'order' && styles.greyed]}>
            <Text numberOfLines={1} style={[text.captionStrong, styles.orderText]}>
              {t(`services.${offer}`)}
            </Text>
            {offer === 'order' ? <ArrowRightIcon size={14} color="#FFFFFF" /> : null}
          </View>
        </View>
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  card: {
    width: 295,
    minHeight: 136,
    flexDirection: 'row',
    gap: Spacing.md,
    padding: Spacing.md,
    borderRadius: Radius.card,
    backgroundColor: Colors.cardBackground,
  },
  pressed: { opacity: 0.85 },
  cover: { width: 84, height: 112, borderRadius: Radius.image },
  words: { flex: 1, gap: 2 },
  tag: {
    alignSelf: 'flex-start',
    maxWidth: '100%',
    paddingHorizontal: Spacing.sm,
    paddingVertical: 2,
    borderRadius: Radius.pill,
    backgroundColor: Colors.tagBackground,
  },
  tagText: { fontSize: 10, lineHeight: 14, color: Colors.brandDark },
  footer: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: Spacing.xs,
    marginTop: 'auto',
  },
  price: { flexGrow: 1 },
  order: {
    minHeight: 28,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.xs,
    paddingHorizontal: 10,
    borderRadius: Radius.pill,
    backgroundColor: Colors.text,
  },
  greyed: { backgroundColor: inkBlackAlpha(0.3) },
  orderText: { color: '#FFFFFF' },
});
