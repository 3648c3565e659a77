import { StyleSheet, Text, View } from 'react-native';
import type { UserProfile } from '@/core/records/account';
import { useTranslation } from '@/i18n/i18n';
import { PillButton } from '@/ui/buttons/PillButton';
import { Avatar } from '@/ui/people/Avatar';
import { ProfileLivesWithTextLine } from '@/ui/people/ProfileLivesWithTextLine';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { pageHorizontalPadding, Radius, Spacing } from '@/ui/tokens';

export function BountyMineProfileHeader({
  profile,
  onPostPress,
}: {
  profile: UserProfile | null;
  onPostPress: () => void;
}) {
  const { t } = useTranslation('bounty');
  const text = useTextStyles();
  const name = profile?.name?.trim() || t('mine.profileFallback');
  const agent = profile?.managedAgents.find(
    ({ role, setupState }) => role !== 'oracle' && setupState === 'ready',
  );
  return (
    <View style={styles.header}>
      <Avatar url={profile?.avatarUrl} name={name} size={110} radius={Radius.card} tone="ink" />
      <View style={styles.words}>
        <Text numberOfLines={1} style={text.heading}>
          {name}
        </Text>
        {agent ? (
          <ProfileLivesWithTextLine
            kind="agent"
            profileId={agent.id}
            name={agent.name}
            style={styles.livesWith}
          />
        ) : null}
        <PillButton isSmall label={t('mine.postBounty')} onPress={onPostPress} style={styles.post} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    gap: Spacing.lg,
    paddingHorizontal: pageHorizontalPadding,
    paddingVertical: Spacing.md,
  },
  words: { flex: 1, gap: Spacing.xs, paddingVertical: Spacing.xs },
  livesWith: { textAlign: 'left' },
  post: { alignSelf: 'flex-start', maxWidth: '100%', minHeight: 36, marginTop: 'auto' },
});
