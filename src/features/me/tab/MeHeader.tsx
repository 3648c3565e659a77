import { useRouter } from 'expo-router';
import { Pressable, StyleSheet, View } from 'react-native';
import type { UserProfile } from '@/core/records/account';
import { useTranslation } from '@/i18n/i18n';
import { APP_ROUTES } from '@/navigation/routes';
import { PillButton } from '@/ui/buttons/PillButton';
import { PostIcon, SettingsIcon } from '@/ui/icons/line';
import { CompactIdentity } from '@/ui/people/CompactIdentity';
import { Colors, pageHorizontalPadding, Spacing } from '@/ui/tokens';

/** The row above the Me tab. `isCompact`: the profile card has scrolled away, and the row says whose page this is. */
export function MeHeader({ profile, isCompact }: { profile: UserProfile | null; isCompact: boolean }) {
  const { t } = useTranslation('me');
  const router = useRouter();
  return (
    <View style={styles.row}>
      <View style={styles.start}>
        <Pressable
          role="button"
          aria-label={t('settings.title')}
          hitSlop={12}
          onPress={() => router.navigate(APP_ROUTES.settings)}
        >
          <SettingsIcon size={24} color={Colors.text} />
        </Pressable>
      </View>
      <View style={styles.centre}>
        {profile ? (
          <View style={styles.identity}>
            <CompactIdentity name={profile.name ?? ''} avatarUrl={profile.avatarUrl} visible={isCompact} />
          </View>
        ) : null}
      </View>
      <PillButton
        isSmall
        label={t('profile.postButton')}
        icon={(color) => <PostIcon size={18} color={color} />}
        onPress={() => router.navigate(APP_ROUTES.postCreate)}
        style={styles.post}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    height: 48,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.sm,
    paddingHorizontal: pageHorizontalPadding,
  },
  // About as wide as the post button, to keep the name in the middle; a long name takes the room first.
  start: { width: 80, minWidth: 24, flexShrink: 1000, alignItems: 'flex-start' },
  centre: {
    flexGrow: 1,
    flexShrink: 1,
    flexDirection: 'row',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  identity: { flexShrink: 1, maxWidth: 200 },
  post: { minHeight: 36, maxWidth: 156 },
});
