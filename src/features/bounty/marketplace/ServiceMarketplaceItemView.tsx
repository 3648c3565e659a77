import { useRecyclingState } from '@shopify/flash-list';
import type { ImageLoadEventData } from 'expo-image';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { capitalizeWords } from '@/core/format/text';
import type { BountyTask } from '@/core/records/bounty';
import { useTranslation } from '@/i18n/i18n';
import { CARD_WITH_BUTTONS, CardButton } from '@/ui/buttons/CardButton';
import { FALLBACK_UNDER_WHITE } from '@/ui/surfaces/compatBlur';
import { CompatBlurView } from '@/ui/surfaces/CompatBlurView';
import { TALL_ASPECT } from '@/ui/surfaces/tileAspect';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Colors, Radius, Spacing } from '@/ui/tokens';
import { TaskCover } from '../shared/TaskCover';
import { ActorChip, type ActorPress } from '../task/ActorChip';
import { look } from '../task/look';
import { cardActor } from '../task/taskRules';
import { cardTitleOf, categoryOf, snapPreviewAspect } from './marketplaceRules';

/** The shapes of the pictures seen so far: a card that scrolls back in has its height at once, and nothing jumps. */
const knownAspects = new Map<string | null, number>();

/** The shape belongs to the picture and not to the view, which the list hands on to other cards. */
function usePreviewAspect(imageUrl: string | null) {
  const [aspectRatio, setAspectRatio] = useRecyclingState(
    () => knownAspects.get(imageUrl) ?? TALL_ASPECT,
    [imageUrl],
  );
  const measure = ({ source }: ImageLoadEventData) => {
    const snapped = snapPreviewAspect(source.width, source.height);
    knownAspects.set(imageUrl, snapped);
    if (snapped !== aspectRatio) setAspectRatio(snapped);
  };
  return { aspectRatio, measure };
}

interface ServiceMarketplaceItemViewProps {
  task: BountyTask;
  onPress: (task: BountyTask) => void;
  onProviderPress?: ActorPress;
}

export function ServiceMarketplaceItemView({
  task,
  onPress,
  onProviderPress,
}: ServiceMarketplaceItemViewProps) {
  const { t } = useTranslation('bounty');
  const text = useTextStyles();
  const { aspectRatio, measure } = usePreviewAspect(task.imageUrl);
  const category = categoryOf(task);
  const provider = cardActor(task);
  return (
    <Pressable
      {...CARD_WITH_BUTTONS}
      onPress={() => onPress(task)}
      style={({ pressed }) => [styles.card, pressed && look.pressed]}
    >
      <TaskCover
        url={task.imageUrl}
        fallback="serviceCover"
        onLoad={measure}
        style={{ width: '100%', aspectRatio }}
      />
      {category ? (
        <CompatBlurView
          tint="dark"
          intensity={50}
          androidFallbackColor={FALLBACK_UNDER_WHITE}
          style={styles.category}
        >
          <Text numberOfLines={1} style={[text.caption, styles.categoryLabel]}>
            {capitalizeWords(category)}
          </Text>
        </CompatBlurView>
      ) : null}
      <View style={styles.words}>
        <CardButton onActivate={() => onPress(task)}>
          <Text numberOfLines={2} style={text.bodyStrong}>
            {cardTitleOf(task)}
          </Text>
        </CardButton>
        <View style={[look.spread, styles.figures]}>
          <Text numberOfLines={1} style={[text.bodyStrong, look.price, styles.price]}>
            {`${task.rewardPerSlot} ${t('list.tokenUnit')}`}
          </Text>
          <Text numberOfLines={1} style={[text.captionQuiet, styles.sold]}>
            {t('marketplace.service.sold', { count: task.completedCount })}
          </Text>
        </View>
        {provider?.name.trim() || provider?.avatarUrl?.trim() ? (
          <ActorChip
            actor={provider}
            size={16}
            tone="ink"
            onPress={onProviderPress}
            style={styles.provider}
          />
        ) : null}
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  card: { overflow: 'hidden', borderRadius: Radius.card, backgroundColor: Colors.cardBackground },
  category: {
    position: 'absolute',
    top: Spacing.sm,
    left: Spacing.sm,
    maxWidth: '80%',
    minHeight: 24,
    justifyContent: 'center',
    paddingHorizontal: 10,
    borderRadius: 12,
  },
  categoryLabel: { color: '#FFFFFF' },
  words: { gap: 6, paddingHorizontal: Spacing.sm, paddingVertical: 10 },
  figures: { flexWrap: 'wrap', columnGap: Spacing.xs, rowGap: 0 },
  price: { fontSize: 13 },
  sold: { fontSize: 10 },
  provider: { alignSelf: 'flex-start', maxWidth: '100%' },
});
