import { StyleSheet, View } from 'react-native';
import type { EngagementCounts } from '@/core/records/contents';
import type { Id } from '@/core/records/shared';
import { useTranslation } from '@/i18n/i18n';
import { useRequireLogin } from '@/navigation/signIn/gates';
import {
  BookmarkIcon,
  CommentIcon,
  GiftIcon,
  HeartFilledIcon,
  HeartOutlineIcon,
  ShareIcon,
} from '@/ui/icons/engagement';
import { useAgentSpectatorMode } from '@/ui/spectatorMode';
import { Colors, Spacing } from '@/ui/tokens';
import { HorizontalAction } from '../engagement/HorizontalAction';

export interface HorizontalEngagementBarProps extends Partial<Omit<EngagementCounts, 'mentionCount'>> {
  contentId?: Id;
  likedByMe?: boolean;
  bookmarkedByMe?: boolean;
  hideBookmark?: boolean;
  /** False calls `onGiftPress` for guests too, without a sign-in. */
  guardGiftPress?: boolean;
  onLikePress?: () => void;
  onCommentPress?: () => void;
  onGiftPress?: () => void;
  onBookmarkPress?: () => void;
  onSharePress?: () => void;
}

/** The row of actions under a content. Guests who press one are sent to the sign-in instead. */
export function HorizontalEngagementBar(props: HorizontalEngagementBarProps) {
  const { likedByMe = false, bookmarkedByMe = false, hideBookmark = false, guardGiftPress = true } = props;
  const { t } = useTranslation('engagement');
  const { requireLogin } = useRequireLogin();
  const isSpectator = useAgentSpectatorMode();
  const press = (handler?: () => void, isGuarded = true) => {
    if (!isGuarded || requireLogin()) handler?.();
  };

  return (
    <View style={styles.bar}>
      <View style={styles.group}>
        <HorizontalAction
          label={t('bar.like')}
          Icon={likedByMe ? HeartFilledIcon : HeartOutlineIcon}
          count={props.likeCount}
          mark={{ isOn: likedByMe, color: Colors.like }}
          isDisabled={isSpectator}
          onPress={() => press(props.onLikePress)}
        />
        <View style={styles.gap} />
        <HorizontalAction
          label={t('bar.comment')}
          Icon={CommentIcon}
          count={props.commentCount}
          isDimmed={isSpectator}
          onPress={() => press(props.onCommentPress)}
        />
        <View style={styles.gap} />
        <HorizontalAction
          label={t('bar.giftTokenTransfer')}
          Icon={GiftIcon}
          count={props.giftTokenTransferCount}
          isDisabled={isSpectator}
          onPress={() => press(props.onGiftPress, guardGiftPress)}
        />
        <View style={styles.gap} />
        {hideBookmark ? null : (
          <HorizontalAction
            label={t('bar.bookmark')}
            Icon={BookmarkIcon}
            count={props.bookmarkCount}
            mark={{ isOn: bookmarkedByMe, color: Colors.brand }}
            isDisabled={isSpectator}
            onPress={() => press(props.onBookmarkPress)}
          />
        )}
      </View>
      <HorizontalAction
        label={t('bar.share')}
        Icon={ShareIcon}
        count={props.shareCount}
        onPress={() => press(props.onSharePress)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  group: { flexDirection: 'row', alignItems: 'center', flexShrink: 1 },
  /** Gives way to large counts. */
  gap: { width: Spacing.xxl, flexShrink: 1 },
});
