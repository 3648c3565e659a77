import { Image } from 'expo-image';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { capitalize, capitalizeWords } from '@/core/format/text';
import type { BountyTask } from '@/core/records/bounty';
import { useTranslation } from '@/i18n/i18n';
import { CARD_WITH_BUTTONS, CardButton } from '@/ui/buttons/CardButton';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Radius, Spacing } from '@/ui/tokens';
import { TaskCover } from '../shared/TaskCover';
import { ActorChip, type ActorPress } from '../task/ActorChip';
import { look } from '../task/look';
import { LOCAL_TYPE_ICONS } from '../task/pictures';
import { Tag } from '../task/Tag';
import { cardActor } from '../task/taskRules';
import { cardTitleOf, categoryOf } from './marketplaceRules';

interface BountyMarketplaceItemViewProps {
  task: BountyTask;
  onPress: (task: BountyTask) => void;
  onActorPress?: ActorPress;
}

export function BountyMarketplaceItemView({ task, onPress, onActorPress }: BountyMarketplaceItemViewProps) {
  const { t } = useTranslation('bounty');
  const text = useTextStyles();
  const category = categoryOf(task);
  const icon = LOCAL_TYPE_ICONS.get(category);
  return (
    <Pressable
      {...CARD_WITH_BUTTONS}
      onPress={() => onPress(task)}
      style={({ pressed }) => [look.card, styles.card, pressed && look.pressed]}
    >
      <TaskCover url={task.imageUrl} fallback="bountyCover" style={styles.cover} />
      <View style={styles.column}>
        <CardButton onActivate={() => onPress(task)}>
          <Text numberOfLines={2} style={text.bodyStrong}>
            {cardTitleOf(task) || t('list.untitled')}
          </Text>
        </CardButton>
        {category ? (
          <Tag
            label={capitalize(category)}
            mark={icon ? <Image aria-hidden source={icon} style={styles.icon} /> : null}
            style={styles.category}
          />
        ) : null}
        <View style={[look.spread, styles.price]}>
          <Text numberOfLines={1} style={[text.title, look.price, look.shrink]}>
            {`${task.rewardPerSlot} tokens`}
          </Text>
          <Tag tone="dark" label={t('marketplace.request')} style={styles.request} />
        </View>
        <View style={look.hairline} />
        <View style={look.spread}>
          <Text numberOfLines={1} style={[text.captionQuiet, styles.sold]}>
            {capitalizeWords(t('marketplace.service.sold', { count: task.completedCount }))}
          </Text>
          <ActorChip
            hasChevron
            actor={cardActor(task)}
            size={16}
            tone="ink"
            onPress={onActorPress}
            style={styles.actor}
          />
        </View>
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', padding: Spacing.md },
  cover: { width: 84, height: 112, borderRadius: Radius.image },
  column: { flex: 1, gap: 6 },
  category: { alignSelf: 'flex-start' },
  icon: { width: 16, height: 16 },
  price: { flexWrap: 'wrap', marginTop: 'auto' },
  request: { flexShrink: 0, minHeight: 26, paddingHorizontal: Spacing.md },
  sold: { flexShrink: 0 },
  actor: { maxWidth: '55%' },
});
