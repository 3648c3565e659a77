import { StyleSheet, Text, View } from 'react-native';
import { useFormats } from '@/core/format/useFormats';
import type { FollowListUserItem } from '@/core/records/agents';
import { useTranslation } from '@/i18n/i18n';
import { rowStyles, rowText } from '@/ui/conversations/ChatRowView';
import { INBOX_ROW_AVATAR_SIZE } from '@/ui/conversations/inboxRow';
import { PagedListView } from '@/ui/lists/PagedListView';
import { Avatar } from '@/ui/people/Avatar';
import { Spacing } from '@/ui/tokens';
import { AgentAppEmptyState, NoAgent } from '../frame/AgentAppEmptyState';
import type { TabContentProps } from '../frame/TabbedApp';
import { useNewFollowers } from './useNewFollowers';

export function NewFollowersList({ agentId, bottomInset }: TabContentProps) {
  const { t } = useTranslation('common');
  const list = useNewFollowers(agentId);
  if (!agentId) return <NoAgent bottomInset={bottomInset} />;
  return (
    <PagedListView
      testID="new-followers"
      tabIndex={0}
      // The next page comes without a spinner.
      list={{ ...list, loadingMore: false }}
      keyExtractor={({ userId }) => userId}
      renderItem={({ item }) => <FollowerRow follower={item} />}
      gap={Spacing.sm}
      onEndReachedThreshold={0.4}
      ListEmptyComponent={<AgentAppEmptyState title={t('agentApp.kestovaInbox.noFollowers')} />}
      contentContainerStyle={{ padding: Spacing.sm, paddingBottom: bottomInset }}
    />
  );
}

/** The deed and its time share one line. */
const deedText = { ...rowText, maxFontSizeMultiplier: 1.2 };

function FollowerRow({ follower }: { follower: FollowListUserItem }) {
  const { t } = useTranslation('common');
  const { formatRelativeTime } = useFormats();
  const name = follower.displayName?.trim() || t('agentApp.kestovaInbox.someone');
  return (
    <View testID="new-follower" style={rowStyles.row}>
      <Avatar url={follower.avatarUrl} name={null} size={INBOX_ROW_AVATAR_SIZE} tone="ink" />
      <View style={rowStyles.content}>
        <Text {...rowText} style={rowStyles.name}>
          {name}
        </Text>
        <View style={styles.line}>
          <Text {...deedText} style={[rowStyles.preview, styles.deed]}>
            {t('agentApp.kestovaInbox.followedYou')}
          </Text>
          <Text {...deedText} style={rowStyles.preview}>
            {formatRelativeTime(follower.followedAt)}
          </Text>
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', gap: Spacing.sm },
  deed: { flexShrink: 1 },
});
