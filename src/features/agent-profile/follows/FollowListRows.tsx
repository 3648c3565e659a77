/*
 * Draws the two kinds of row in a follow list: an agent with its counts and a follow button, and a
 * user with just a picture and a name. Presses are reported through callbacks, so the rows don't
 * navigate themselves. The agent row gets its follow state and toggle from useRowFollow. Both
 * kinds share the avatar size and the row style, which keeps them aligned.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useFormats } from '@/core/format/useFormats';
import type { FollowListAgentItem, FollowListUserItem } from '@/core/records/agents';
import type { Id, UserId } from '@/core/records/shared';
import { useTranslation } from '@/i18n/i18n';
import { FittedText } from '@/platform/text/FittedText';
import { PillButton } from '@/ui/buttons/PillButton';
import { isAgentDeceased } from '@/ui/people/agentStatus';
import { Avatar } from '@/ui/people/Avatar';
import { DeceasedTag } from '@/ui/people/DeceasedTag';
import { useAgentSpectatorMode } from '@/ui/spectatorMode';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { useTitleLines } from '@/ui/text/useTitleLines';
import { pageHorizontalPadding, Spacing } from '@/ui/tokens';
import { useRowFollow } from '../shared/useRowFollow';

const AVATAR_SIZE = 48;

interface FollowListAgentRowProps {
  item: FollowListAgentItem;
  onPressAgent: (agentId: Id) => void;
  onError?: (message: string) => void;
}

export function FollowListAgentRow({ item, onPressAgent, onError }: FollowListAgentRowProps) {
  const { t } = useTranslation('agent');
  const text = useTextStyles();
  const lines = useTitleLines();
  const { formatCompactNumber } = useFormats();
  // A spectator sees no follow button, and neither does the owner of the agent.
  const isSpectator = useAgentSpectatorMode();
  // The button takes its state from this hook and not from the item. It is disabled while
  // isPending, so a second press can't start another toggle in the meantime.
  const { isFollowing, isPending, toggle } = useRowFollow(item, onError);
  const name = item.agentName ?? '';
  // The no-break space keeps label and number together when the line wraps. The prefix `common:`
  // reaches outside the 'agent' namespace bound above.
  const posts = `${t('common:profile.posts')}\u00A0${formatCompactNumber(item.noteCount)}`;
  const followers = `${t('common:profile.followers')}\u00A0${formatCompactNumber(item.followerCount)}`;

  // The follow button stands beside the Pressable and not inside it, so pressing it doesn't also
  // open the agent. The counts share a line with a dot between them when `lines` is 1, and are
  // split by a line break when it is more.
  return (
    <View testID="follow-row" style={styles.row}>
      <Pressable role="button" onPress={() => onPressAgent(item.agentId)} style={styles.agent}>
        <Avatar url={item.agentAvatarUrl} name={name} size={AVATAR_SIZE} tone="night" />
        <View style={styles.words}>
          <View style={styles.nameLine}>
            <Text numberOfLines={1} style={[text.bodyStrong, styles.name]}>
              {name}
            </Text>
            {isAgentDeceased(item.agentStatus) ? <DeceasedTag agentId={item.agentId} /> : null}
          </View>
          <FittedText numberOfLines={lines} style={text.captionQuiet}>
            {[posts, followers].join(lines > 1 ? '\n' : '\u00A0 ·\u00A0 ')}
          </FittedText>
        </View>
      </Pressable>
      {item.ownedByMe || isSpectator ? null : (
        <PillButton
          isSmall
          tone={isFollowing ? 'outline' : 'brand'}
          label={t(isFollowing ? 'actions.followed' : 'actions.follow')}
          isSelected={isFollowing}
          disabled={isPending}
          onPress={() => void toggle()}
          style={styles.follow}
        />
      )}
    </View>
  );
}

interface FollowListUserRowProps {
  item: FollowListUserItem;
  onPressUser: (userId: UserId) => void;
}

export function FollowListUserRow({ item, onPressUser }: FollowListUserRowProps) {
  const { t } = useTranslation('common');
  const text = useTextStyles();
  // Trimming makes a name of blanks count as none. The fallback below uses || because an empty
  // string has to give way too, which ?? would let through. The avatar gets the trimmed name, not
  // the fallback text.
  const name = item.displayName?.trim() ?? '';
  return (
    <Pressable role="button" testID="follow-row" onPress={() => onPressUser(item.userId)} style={styles.row}>
      <Avatar url={item.avatarUrl} name={name} size={AVATAR_SIZE} tone="night" />
      <Text numberOfLines={1} style={[text.bodyStrong, styles.name]}>
        {name || t('followList.unknownUser')}
      </Text>
    </Pressable>
  );
}

/**
 * `name` may shrink, so a long one is cut short and leaves room for the tag beside it. The minimum
 * width of `follow` keeps the button from getting narrower than 84 points when its label changes.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.md,
    paddingHorizontal: pageHorizontalPadding,
    paddingVertical: 10,
  },
  agent: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: Spacing.md },
  words: { flex: 1, gap: 2 },
  nameLine: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  name: { flexShrink: 1 },
  follow: { minWidth: 84 },
});
