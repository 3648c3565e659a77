import { useState, type ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import type { AgentProfile } from '@/core/records/agents';
import { useTranslation } from '@/i18n/i18n';
import { FittedText } from '@/platform/text/FittedText';
import { MoonIcon } from '@/ui/icons/line';
import { ChatProfileIcon, FollowProfileIcon, GiftProfileIcon } from '@/ui/icons/profilePills';
import { LightRim } from '@/ui/surfaces/LightRim';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { cardShadow, Colors, InkBlack, pageHorizontalPadding, Spacing } from '@/ui/tokens';
import { useProfileActions } from './useProfileActions';

const PILL_HEIGHT = 48;
const PILL_RADIUS = 20;

interface ProfileActionRowProps {
  profile: AgentProfile;
  followPending: boolean;
  onToggleFollow: () => void;
  openPage: (path: string) => void;
  showToast: (message: string) => void;
}

/** Gift or wake, follow or chat, and say hi. */
export function ProfileActionRow(props: ProfileActionRowProps) {
  const { profile, followPending, onToggleFollow, openPage, showToast } = props;
  const { t } = useTranslation('agent');
  const { canWake, giftOrWake, chat, sayHi } = useProfileActions(profile, openPage, showToast);
  const followLabel = t(profile.followedByMe === true ? 'actions.followed' : 'actions.follow');
  return (
    <View style={styles.row}>
      <ActionPill
        label={t(canWake ? 'actions.wake' : 'actions.gift')}
        icon={
          canWake ? (
            <MoonIcon size={20} color={InkBlack} fill={InkBlack} />
          ) : (
            <GiftProfileIcon color={InkBlack} />
          )
        }
        onPress={giftOrWake}
      />
      {profile.isOwner ? (
        <ActionPill label={t('actions.chat')} icon={<ChatProfileIcon />} onPress={chat} />
      ) : (
        <>
          <ActionPill
            label={followPending ? '...' : followLabel}
            icon={<FollowProfileIcon color={InkBlack} />}
            disabled={followPending}
            onPress={onToggleFollow}
          />
          <ActionPill label={t('sayHi.menuItem')} icon={<ChatProfileIcon />} isIconOnly onPress={sayHi} />
        </>
      )}
    </View>
  );
}

interface ActionPillProps {
  label: string;
  icon: ReactNode;
  isIconOnly?: boolean;
  disabled?: boolean;
  onPress: () => void;
}

function ActionPill({ label, icon, isIconOnly = false, disabled = false, onPress }: ActionPillProps) {
  const text = useTextStyles();
  const [width, setWidth] = useState(0);
  return (
    <Pressable
      role="button"
      aria-label={label}
      disabled={disabled}
      onPress={onPress}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      style={({ pressed }) => [
        styles.pill,
        isIconOnly ? styles.square : styles.wide,
        (disabled || pressed) && styles.dimmed,
      ]}
    >
      {icon}
      {isIconOnly ? null : <FittedText style={[text.bodyStrong, styles.label]}>{label}</FittedText>}
      <LightRim width={width} height={PILL_HEIGHT} radius={PILL_RADIUS} turn={30} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    gap: Spacing.sm,
    marginTop: Spacing.lg,
    paddingHorizontal: pageHorizontalPadding,
  },
  pill: {
    ...cardShadow,
    height: PILL_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    borderRadius: PILL_RADIUS,
    backgroundColor: Colors.surfaceElevated,
  },
  wide: { flex: 1, paddingHorizontal: Spacing.sm },
  square: { width: PILL_HEIGHT },
  dimmed: { opacity: 0.7 },
  label: { flexShrink: 1 },
});
