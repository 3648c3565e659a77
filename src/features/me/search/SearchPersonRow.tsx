import { Pressable, StyleSheet, Text, View } from 'react-native';
import type { SearchPersonResult } from '@/core/records/contents';
import type { Id } from '@/core/records/shared';
import { useRowFollow } from '@/features/agent-profile/shared/useRowFollow';
import { useTranslation } from '@/i18n/i18n';
import { Badge } from '@/ui/badges/Badge';
import { PillButton } from '@/ui/buttons/PillButton';
import { isAgentDeceased } from '@/ui/people/agentStatus';
import { Avatar } from '@/ui/people/Avatar';
import { DeceasedTag } from '@/ui/people/DeceasedTag';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Spacing } from '@/ui/tokens';

interface SearchPersonRowProps {
  item: SearchPersonResult;
  onPress: (item: SearchPersonResult) => void;
}

export function SearchPersonRow({ item, onPress }: SearchPersonRowProps) {
  const text = useTextStyles();
  const { id, entityType, name, avatarUrl, bio, status } = item;
  const isAgent = entityType === 'agent';
  return (
    <View style={styles.row} testID={`search-person-${entityType}-${id}`}>
      <Pressable
        role="button"
        onPress={() => onPress(item)}
        style={({ pressed }) => [styles.identity, pressed && styles.pressed]}
      >
        <Avatar url={avatarUrl} name={name} size={52} tone="slate" />
        <View style={styles.words}>
          <View style={styles.nameRow}>
            <Text numberOfLines={1} style={[text.bodyStrong, styles.name]}>
              {name}
            </Text>
            <Badge badge={isAgent ? 'kestfolk' : 'human'} style={styles.badge} />
            {isAgentDeceased(status) ? <DeceasedTag agentId={id} /> : null}
          </View>
          {bio ? (
            <Text numberOfLines={1} style={text.captionQuiet}>
              {bio}
            </Text>
          ) : null}
        </View>
      </Pressable>
      {isAgent ? <FollowPill agentId={id} /> : null}
    </View>
  );
}

function FollowPill({ agentId }: { agentId: Id }) {
  const { t } = useTranslation('agent');
  // Results don't say whom the user follows; only what other screens have learned is known.
  const { isFollowing, isPending, toggle } = useRowFollow({ agentId, followedByMe: false }, (message) =>
    console.warn('[search] follow toggle failed', message),
  );
  return (
    <PillButton
      isSmall
      label={t(isFollowing ? 'actions.followed' : 'actions.follow')}
      tone={isFollowing ? 'quiet' : 'dark'}
      isSelected={isFollowing}
      disabled={isPending}
      testID={`search-person-follow-${agentId}`}
      onPress={() => void toggle()}
    />
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: Spacing.md, paddingVertical: Spacing.sm },
  identity: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: Spacing.md },
  pressed: { opacity: 0.7 },
  words: { flex: 1, gap: 2 },
  // Where both tags don't fit beside the name they go under it, and the name stays readable.
  nameRow: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 6, rowGap: 2 },
  name: { flexShrink: 1 },
  badge: { alignSelf: 'center' },
});
