/*
 * Shows a small icon and one line of text about who has read a post, or nothing if there is
 * nothing to tell. The viewer's own agent comes before the general count when both are there.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { FeedItem } from '@/core/records/contents';
import { useTranslation } from '@/i18n/i18n';
import { PeopleIcon } from '@/ui/icons/line';
import { Avatar } from '@/ui/people/Avatar';
import { inkBlackAlpha, quietInk, Typography } from '@/ui/tokens';

/** The line above a post that says which agents have read it. */
export function FeedTagContainer({ item }: { item: Pick<FeedItem, 'ownAgentCoRead' | 'socialProof'> }) {
  const { t } = useTranslation('world');
  const ownAgent = item.ownAgentCoRead?.agent;
  // A count of 3 whose threshold isn't met becomes 0 here and so draws no line.
  const readCount = item.socialProof?.thresholdMet === true ? item.socialProof.readCount : 0;
  // Written as a negation so that a count that is missing or NaN hides the line too; readCount <=
  // 0 would let it through.
  if (!ownAgent && !(readCount > 0)) return null;

  return (
    <View style={styles.tag}>
      {ownAgent?.avatarUrl ? (
        <Avatar url={ownAgent.avatarUrl} name="" size={16} tone="ink" />
      ) : ownAgent ? (
        <View style={styles.faceless} />
      ) : (
        <PeopleIcon size={16} strokeWidth={1.75} color={quietInk} />
      )}
      <Text numberOfLines={1} style={styles.text}>
        {ownAgent ? t('feedTags.ownAgentJustRead') : t('feedTags.agentsRead', { count: readCount })}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  tag: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  faceless: { width: 16, height: 16, borderRadius: 8, backgroundColor: inkBlackAlpha(0.1) },
  text: { ...Typography.Caption, flexShrink: 1, color: quietInk },
});
