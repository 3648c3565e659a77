/*
 * Draws the like and comment counts of a moment as two buttons. The numbers come from the log,
 * while the actions come from `MomentActionsContext`, so a tap here asks the provider to act and
 * changes nothing by itself. Each pill depends on its own count, and `hasPills` lets a parent
 * leave out the space or rule around them when neither would show.
 */
import { use, type ReactNode } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import type { HeartbeatLog } from '@/core/records/rooms';
import { useTranslation } from '@/i18n/i18n';
import { CommentFilledIcon, HeartFilledIcon } from '@/ui/icons/engagement';
import { spokenValue } from '@/ui/text/spokenValue';
import { Colors, fontFamilyForLatin, Radius } from '@/ui/tokens';
import { RoomColors } from '../roomLook';
import { formatCompactCount, meaningful } from '../roomRules';
import { MomentActionsContext } from './useMomentActions';

const ICON_SIZE = 16;

/**
 * Zero is a count and gets a pill; null and undefined get none. This must match the two conditions
 * in `MomentPills`, or a parent would draw an empty footer.
 */
export const hasPills = ({ likeCount, commentCount }: HeartbeatLog): boolean =>
  typeof likeCount === 'number' || typeof commentCount === 'number';

/** Likes and comments of a moment; a count that the server leaves out has no pill. */
export function MomentPills({ log }: { log: HeartbeatLog }) {
  const { t } = useTranslation('agent');
  // Outside a provider there are no actions: the like pill is then disabled, and a tap on the
  // comments does nothing.
  const actions = use(MomentActionsContext);
  const { likeCount, likedByMe, commentCount } = log;
  // Comments hang on an id of their own and not on `log.id`. Without it the count still shows, but
  // its pill can't be pressed.
  const commentTarget = meaningful(log.commentContentId);
  return (
    <View style={styles.row}>
      {typeof likeCount === 'number' ? (
        <FooterPill
          label={likedByMe ? t('room.accessibility.unlikeMoment') : t('room.accessibility.likeMoment')}
          count={likeCount}
          disabled={actions?.pendingLikes.has(log.id) ?? true}
          onPress={() => actions?.toggleLike(log)}
        >
          <HeartFilledIcon size={ICON_SIZE} color={likedByMe ? Colors.like : RoomColors.iconMuted} />
        </FooterPill>
      ) : null}
      {typeof commentCount === 'number' ? (
        <FooterPill
          label={t('room.accessibility.openComments')}
          count={commentCount}
          disabled={commentTarget === null}
          onPress={() => commentTarget && actions?.openComments(commentTarget)}
        >
          <CommentFilledIcon size={ICON_SIZE} color={RoomColors.iconMuted} />
        </FooterPill>
      ) : null}
    </View>
  );
}

interface FooterPillProps {
  label: string;
  count: number;
  disabled: boolean;
  onPress: () => void;
  children: ReactNode;
}

/**
 * A count of 0 leaves the icon alone, with no number to read or hear. The pill is at least 28
 * high, and the `hitSlop` of 8 above and below makes that 44 to the touch.
 */
function FooterPill({ label, count, disabled, onPress, children }: FooterPillProps) {
  return (
    <Pressable
      role="button"
      aria-label={label}
      accessibilityValue={spokenValue(count > 0 ? String(count) : null)}
      aria-disabled={disabled}
      disabled={disabled}
      hitSlop={8}
      onPress={onPress}
      style={({ pressed }) => [styles.pill, pressed && styles.pressed]}
    >
      {children}
      {count > 0 ? <Text style={styles.count}>{formatCompactCount(count)}</Text> : null}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center', gap: 12 },
  pill: {
    minWidth: 80,
    minHeight: 28,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    paddingHorizontal: 8,
    borderRadius: Radius.pill,
    backgroundColor: 'rgba(0, 0, 0, 0.05)',
  },
  pressed: { opacity: 0.7 },
  count: {
    fontSize: 14,
    lineHeight: 18,
    fontWeight: '500',
    fontFamily: fontFamilyForLatin('500'),
    color: '#000000',
  },
});
