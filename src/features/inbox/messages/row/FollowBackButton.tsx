/*
 * Shows whether the user follows the agent of a follower row, and offers to follow back. The
 * message's own follow data may be outdated, so it is combined with the shared follow store before
 * anything is drawn. The press only calls `onFollow`; the button changes when the store or the
 * message does.
 */
import { Pressable, StyleSheet } from 'react-native';
import { useFollowStateStore } from '@/core/stores/followStateStore';
import { useTranslation } from '@/i18n/i18n';
import { selectedState } from '@/platform/screens/screenReader';
import { FittedText } from '@/platform/text/FittedText';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Colors, compactFontScale, PaleGold, Radius, Spacing } from '@/ui/tokens';
import { currentFollowAction, type FollowAction } from './rowRules';

interface FollowBackButtonProps {
  action: FollowAction;
  onFollow: (targetAgentId: string) => void;
  testID: string;
}

export function FollowBackButton({ action, onFollow, testID }: FollowBackButtonProps) {
  const { t } = useTranslation('inbox');
  const text = useTextStyles();
  // Selects a single agent's entry, so follows of other agents don't redraw this button. Without
  // an entry the value is undefined, and `currentFollowAction` falls back to what the message
  // says.
  const isFollowing = useFollowStateStore((state) => state.followingByAgentId[action.targetAgentId]);
  // If the message says not followed but the store says true, this gives `followedByMe` true and
  // `canFollow` false: the button dims, reads as following and ignores presses.
  const { targetAgentId, canFollow, followedByMe } = currentFollowAction(action, isFollowing);
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={t('actions.followBack')}
      // Never disabled, not even for screen readers: Android would then hand the press on to the row.
      {...selectedState(followedByMe)}
      hitSlop={Spacing.sm}
      onPress={() => canFollow && targetAgentId && onFollow(targetAgentId)}
      style={[styles.button, !canFollow && styles.dimmed]}
      testID={testID}
    >
      <FittedText
        minimumFontScale={0.7}
        maxFontSizeMultiplier={compactFontScale}
        style={[text.captionStrong, styles.label]}
      >
        {t(followedByMe ? 'common:buttons.following' : 'actions.followBack')}
      </FittedText>
    </Pressable>
  );
}

/**
 * The size is fixed for both labels and all languages, so the text has to fit the button and not
 * the other way round.
 */
const styles = StyleSheet.create({
  button: {
    width: 84,
    height: 28,
    alignSelf: 'center',
    justifyContent: 'center',
    paddingHorizontal: 6,
    borderRadius: Radius.pill,
    backgroundColor: PaleGold,
  },
  dimmed: { opacity: 0.6 },
  label: { color: Colors.brandDark, textAlign: 'center' },
});
