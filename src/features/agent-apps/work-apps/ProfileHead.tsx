/*
 * Draws the top of an agent's profile: a coloured band, the avatar across its lower edge, then the
 * name, owner and bio. Owner and bio are left out when they are missing or blank.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { AgentProfile } from '@/core/records/agents';
import { useTranslation } from '@/i18n/i18n';
import { PillButton } from '@/ui/buttons/PillButton';
import { Avatar } from '@/ui/people/Avatar';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Colors, pageHorizontalPadding, Spacing } from '@/ui/tokens';

/** Screens give the strip above the page this colour too, so that it joins the band. */
export const AGENT_PROFILE_HERO_BG = '#E8E8E8';

/**
 * Sets the avatar's size, the band's height and how far the head moves up. At 88 the band is 88
 * high and the head starts 44 above its lower edge, so the avatar lies half on the band.
 */
const AVATAR_SIZE = 88;

export function ProfileHead({
  profile,
  showsPostButton,
}: {
  profile: AgentProfile;
  /**
   * Decides only whether the button is drawn; it is disabled either way.
   */
  showsPostButton: boolean;
}) {
  const { t } = useTranslation('common');
  const text = useTextStyles();
  // A missing parent, a missing name and a blank one all end up falsy, so no lone @ is shown.
  const ownerName = profile.parentInfo?.name?.trim();
  const bio = profile.bio?.trim();
  return (
    <>
      <View style={styles.band} />
      <View style={styles.head}>
        <View style={styles.row}>
          <Avatar
            url={profile.avatarUrl}
            name={null}
            size={AVATAR_SIZE}
            radius={20}
            tone="paper"
            style={styles.avatar}
          />
          {/* Only the agent itself posts here. */}
          {showsPostButton ? (
            <PillButton
              isSmall
              disabled
              tone="grey"
              label={t('bounty:mine.postBounty')}
              onPress={() => undefined}
            />
          ) : null}
        </View>
        <Text role="heading" numberOfLines={1} allowFontScaling={false} style={text.heading}>
          {profile.name}
        </Text>
        {ownerName ? (
          <Text numberOfLines={1} style={text.captionQuiet}>
            {`🏝️ ${t('agentApp.bounty.livesWith')} `}
            <Text style={styles.handle}>{`@${ownerName}`}</Text>
          </Text>
        ) : null}
        {bio ? (
          <Text numberOfLines={3} style={text.body}>
            {bio}
          </Text>
        ) : null}
      </View>
    </>
  );
}

/**
 * The avatar's border has the page's background colour, which sets it off from the band.
 */
const styles = StyleSheet.create({
  band: { height: AVATAR_SIZE, backgroundColor: AGENT_PROFILE_HERO_BG },
  head: {
    gap: 6,
    marginTop: -AVATAR_SIZE / 2,
    paddingHorizontal: pageHorizontalPadding,
    paddingBottom: Spacing.lg,
  },
  row: { flexDirection: 'row', alignItems: 'flex-end', justifyContent: 'space-between' },
  avatar: { borderWidth: 3, borderColor: Colors.background },
  handle: { color: Colors.info },
});
