import { Pressable, StyleSheet, Text, View } from 'react-native';
import { isMeaningfulText } from '@/core/format/text';
import type { AgentProfile } from '@/core/records/agents';
import { useTranslation } from '@/i18n/i18n';
import { AgentAppHeader } from '@/ui/headers/AgentAppHeader';
import { wordmarkTitle } from '@/ui/headers/wordmarkTitle';
import { Avatar } from '@/ui/people/Avatar';
import { useProfileOverlay } from '@/ui/people/ProfileOverlay';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { inkBlackAlpha, pageHorizontalPadding, Radius, Spacing } from '@/ui/tokens';

const AVATAR_SIZE = 64;

interface AgentWalletHeaderProps {
  agentId: string;
  /** Null until it has loaded. */
  profile: AgentProfile | null;
  onClose: () => void;
}

export function AgentWalletHeader({ agentId, profile, onClose }: AgentWalletHeaderProps) {
  const { t } = useTranslation('wallet');
  const { openAgentProfile } = useProfileOverlay();
  const text = useTextStyles();
  const name = profile?.name?.trim() ?? '';
  return (
    <>
      <AgentAppHeader
        appId="bank_of_kestova"
        agentId={agentId}
        onBack={onClose}
        backLabel={t('agentWallet.accessibility.close')}
        infoLabel={t('agentWallet.accessibility.moreActions')}
        center={
          <Text allowFontScaling={false} accessibilityRole="header" style={wordmarkTitle}>
            kBank
          </Text>
        }
      />
      {profile ? (
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={name || t('agentWallet.accessibility.openProfile')}
          onPress={() => openAgentProfile(agentId)}
          style={styles.holder}
        >
          <Avatar
            url={isMeaningfulText(profile.avatarUrl) ? profile.avatarUrl : null}
            name={name}
            size={AVATAR_SIZE}
            tone="ink"
          />
          {name ? (
            <Text numberOfLines={1} style={[text.title, styles.name]}>
              {name}
            </Text>
          ) : null}
        </Pressable>
      ) : (
        <View style={styles.holder}>
          <View style={styles.disc} />
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  holder: {
    alignSelf: 'center',
    alignItems: 'center',
    maxWidth: '100%',
    gap: Spacing.sm,
    paddingVertical: Spacing.sm,
    paddingHorizontal: pageHorizontalPadding,
  },
  name: { maxWidth: '100%' },
  disc: {
    width: AVATAR_SIZE,
    height: AVATAR_SIZE,
    borderRadius: Radius.avatar,
    backgroundColor: inkBlackAlpha(0.1),
  },
});
