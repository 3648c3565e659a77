import { Pressable, StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import type { BountyActor } from '@/core/records/bounty';
import type { Badge } from '@/core/records/shared';
import { ChevronRightIcon } from '@/ui/icons/line';
import { Avatar } from '@/ui/people/Avatar';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { inkBlackAlpha } from '@/ui/tokens';
import { actorName } from './taskRules';

/** The badge tells whether the id is a person's or an agent's. */
export type ActorPress = (actorId: string, badgeType: Badge | undefined) => void;

interface ActorChipProps {
  actor: (Pick<BountyActor, 'id' | 'name' | 'avatarUrl'> & { badgeType?: Badge }) | null;
  size: number;
  tone?: 'gold' | 'ink';
  hasChevron?: boolean;
  /** Without it, or without an id, a tap reaches the card that holds the chip. */
  onPress?: ActorPress;
  style?: StyleProp<ViewStyle>;
}

/** A small avatar with the name beside it. */
export function ActorChip({ actor, size, tone, hasChevron = false, onPress, style }: ActorChipProps) {
  const text = useTextStyles();
  const name = actorName(actor);
  const content = (
    <>
      <Avatar url={actor?.avatarUrl} name={name} size={size} tone={tone} />
      <Text numberOfLines={1} style={[text.captionQuiet, styles.name]}>
        {name}
      </Text>
      {hasChevron ? <ChevronRightIcon size={12} color={inkBlackAlpha(0.4)} /> : null}
    </>
  );
  if (!onPress || !actor?.id) return <View style={[styles.chip, style]}>{content}</View>;
  return (
    <Pressable
      role="button"
      aria-label={name}
      hitSlop={8}
      onPress={() => onPress(actor.id, actor.badgeType)}
      style={[styles.chip, style]}
    >
      {content}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  chip: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 5 },
  name: { flexShrink: 1 },
});
