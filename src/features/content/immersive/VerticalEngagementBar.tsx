import type { ComponentType } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import Animated, {
  useAnimatedStyle,
  useSharedValue,
  withSequence,
  withSpring,
  withTiming,
} from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { Url } from '@/core/records/shared';
import { formatEngagementCount } from '@/features/comments/shared/formatEngagementCount';
import type { HorizontalEngagementBarProps } from '@/features/comments/shared/HorizontalEngagementBar';
import { useTranslation } from '@/i18n/i18n';
import { useRequireLogin } from '@/navigation/signIn/gates';
import { selectedState } from '@/platform/screens/screenReader';
import {
  BookmarkIcon,
  CommentSolidIcon,
  GiftSolidIcon,
  HeartSolidIcon,
  ShareSolidIcon,
  type EngagementIconProps,
} from '@/ui/icons/engagement';
import { PlusIcon, TickIcon } from '@/ui/icons/line';
import { Avatar } from '@/ui/people/Avatar';
import { spokenValue } from '@/ui/text/spokenValue';
import { Colors, fontFamilyForLatin, Spacing } from '@/ui/tokens';
import { overVideo } from './overVideo';

const ICON_SIZE = 32;
const BADGE_SIZE = 22;
/** A friction of 4 and a tension of 200, in the terms of a physical spring. */
const POP_SPRING = { damping: 13, stiffness: 810, mass: 1 };

interface Publisher {
  name: string;
  avatarUrl: Url | null;
  followedByMe: boolean;
  onPress: () => void;
  /** Without it there is nobody to follow, and no badge. */
  onFollowPress?: () => void;
}

interface VerticalEngagementBarProps extends HorizontalEngagementBarProps {
  publisher?: Publisher;
}

/** The column at the viewer's right edge. An action reaches the host only from a user who is signed in. */
export function VerticalEngagementBar(props: VerticalEngagementBarProps) {
  const { publisher, likedByMe = false, bookmarkedByMe = false, hideBookmark, guardGiftPress = true } = props;
  const { t } = useTranslation('engagement');
  const { bottom } = useSafeAreaInsets();
  const { requireLogin } = useRequireLogin();
  const guarded = (handler?: () => void) => () => {
    if (requireLogin()) handler?.();
  };
  return (
    <View style={[styles.bar, { bottom: bottom + Spacing.xxxl }]}>
      {publisher ? <PublisherAvatarAction {...publisher} /> : null}
      <View style={styles.actions}>
        <VerticalAction
          label={t('bar.like')}
          Icon={HeartSolidIcon}
          count={props.likeCount}
          mark={{ isOn: likedByMe, color: Colors.like }}
          onPress={guarded(props.onLikePress)}
        />
        <VerticalAction
          label={t('bar.comment')}
          Icon={CommentSolidIcon}
          count={props.commentCount}
          onPress={guarded(props.onCommentPress)}
        />
        <VerticalAction
          label={t('bar.giftTokenTransfer')}
          Icon={GiftSolidIcon}
          count={props.giftTokenTransferCount}
          onPress={guardGiftPress ? guarded(props.onGiftPress) : props.onGiftPress}
        />
        {hideBookmark ? null : (
          <VerticalAction
            label={t('bar.bookmark')}
            Icon={BookmarkIcon}
            count={props.bookmarkCount}
            mark={{ isOn: bookmarkedByMe, color: Colors.brand }}
            onPress={guarded(props.onBookmarkPress)}
          />
        )}
        <VerticalAction
          label={t('bar.share')}
          Icon={ShareSolidIcon}
          count={props.shareCount}
          onPress={guarded(props.onSharePress)}
        />
      </View>
    </View>
  );
}

/** Lets what is pressed swell and spring back. */
function usePop(onPress?: () => void) {
  const scale = useSharedValue(1);
  const popLook = useAnimatedStyle(() => ({ transform: [{ scale: scale.get() }] }));
  const press = () => {
    scale.set(withSequence(withTiming(1.3, { duration: 120 }), withSpring(1, POP_SPRING)));
    onPress?.();
  };
  return { popLook, press };
}

interface VerticalActionProps {
  label: string;
  Icon: ComponentType<EngagementIconProps>;
  count?: number;
  /** For a like or a bookmark: whether the user has set it, and its colour then. */
  mark?: { isOn: boolean; color: string };
  onPress?: () => void;
}

function VerticalAction({ label, Icon, count, mark, onPress }: VerticalActionProps) {
  const { popLook, press } = usePop(onPress);
  const countText = formatEngagementCount(count);
  return (
    <Pressable
      role="button"
      aria-label={label}
      {...selectedState(mark?.isOn)}
      accessibilityValue={spokenValue(countText)}
      hitSlop={8}
      onPress={press}
      style={styles.action}
    >
      <Animated.View style={popLook}>
        <Icon size={ICON_SIZE} color={mark?.isOn ? mark.color : '#FFFFFF'} />
      </Animated.View>
      {countText ? <Text style={[overVideo, styles.count]}>{countText}</Text> : null}
    </Pressable>
  );
}

function PublisherAvatarAction({ name, avatarUrl, followedByMe, onPress, onFollowPress }: Publisher) {
  const { t } = useTranslation('engagement');
  const { popLook, press } = usePop(onFollowPress);
  const BadgeIcon = followedByMe ? TickIcon : PlusIcon;
  return (
    <View style={styles.action}>
      <Pressable
        role="button"
        aria-label={t('bar.viewProfile', { name })}
        onPress={onPress}
        style={styles.ring}
      >
        <Avatar url={avatarUrl} name={name} size={45} tone="night" />
      </Pressable>
      {onFollowPress ? (
        <Pressable
          role="button"
          aria-label={t(followedByMe ? 'bar.following' : 'bar.follow', { name })}
          hitSlop={8}
          onPress={press}
          style={styles.badgePlace}
        >
          <Animated.View style={[styles.badge, popLook]}>
            <BadgeIcon size={14} strokeWidth={3} color="#FFFFFF" />
          </Animated.View>
        </Pressable>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    right: Spacing.md,
    alignItems: 'center',
    gap: Spacing.lg,
    pointerEvents: 'box-none',
  },
  actions: { gap: Spacing.lg, opacity: 0.6, pointerEvents: 'box-none' },
  action: { alignItems: 'center' },
  count: { fontSize: 12, lineHeight: 17, fontWeight: '600', fontFamily: fontFamilyForLatin('600') },
  ring: { borderRadius: 24, borderWidth: 1.5, borderColor: 'rgba(255, 255, 255, 0.9)' },
  badgePlace: { marginTop: -BADGE_SIZE / 2 },
  badge: {
    width: BADGE_SIZE,
    height: BADGE_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: BADGE_SIZE / 2,
    backgroundColor: Colors.brandDark,
  },
});
