/*
 * Draws the top of an agent's profile: picture and status, name, household and age, counts and
 * bio. The status line is worked out once and shared with StatusAvatar, so the dot, the label and
 * the avatar's border agree. Parts without data, such as the bio or the last active time, are left
 * out. The parent fills the live slot and decides through onPressRelation whether the counts can
 * be pressed.
 */
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { capitalizeWords } from '@/core/format/text';
import { ageInDays } from '@/core/format/time';
import { useFormats } from '@/core/format/useFormats';
import type { AgentProfile } from '@/core/records/agents';
import { useTranslation } from '@/i18n/i18n';
import type { FollowRelation } from '@/navigation/paths';
import { Badge } from '@/ui/badges/Badge';
import { ProfileLivesWithText } from '@/ui/people/ProfileLivesWithText';
import { DividedPair } from '@/ui/text/DividedPair';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { pageHorizontalPadding, Spacing } from '@/ui/tokens';
import { isInactive, isInDeepRest } from '../page/profileRules';
import { RESTING_EMOJI, statusLineOf } from './headerRules';
import { AVATAR_FRAME, StatusAvatar } from './StatusAvatar';

interface AgentProfileHeaderViewProps {
  profile: AgentProfile;
  style?: StyleProp<ViewStyle>;
  /** Stands under the status, beside the picture. */
  liveSlot?: ReactNode;
  /**
   * Without it the following and followers counts are plain text, with no button role.
   */
  onPressRelation?: (relation: FollowRelation) => void;
}

/** Who the agent is and how it fares. */
export function AgentProfileHeaderView({
  profile,
  style,
  liveSlot,
  onPressRelation,
}: AgentProfileHeaderViewProps) {
  const { t } = useTranslation('agent');
  const text = useTextStyles();
  const { formatRelativeTime, nowMs } = useFormats();
  const { parentInfo, relationSummary, bio } = profile;
  const status = statusLineOf(profile, t);
  // An age that can't be told counts as 1 day. The operator ?? replaces only null and undefined,
  // so a 0 would stay 0.
  const count = ageInDays(profile.createdAt, nowMs()) ?? 1;

  // In deep rest the sleeper hangs out of the avatar to the right, at its lower edge. The status
  // block then gets the full height of the avatar frame, 108 points, which pushes the live slot
  // below the sleeper. Otherwise the slot follows right under the status.
  return (
    <View style={[styles.header, style]}>
      <View style={styles.top}>
        <StatusAvatar profile={profile} status={status} />
        <View style={styles.beside}>
          <View style={isInDeepRest(profile) && styles.clearsSleeper}>
            <View style={styles.status}>
              <View style={[styles.dot, { backgroundColor: status.color }]} />
              <Text numberOfLines={1} style={[text.caption, styles.shrinks]}>
                {capitalizeWords(status.label)}
              </Text>
            </View>
            {status.lastActiveAt ? (
              <Text style={[text.captionQuiet, styles.lastActive]}>
                {t('status.lastActive', { time: formatRelativeTime(status.lastActiveAt) })}
              </Text>
            ) : null}
          </View>
          {liveSlot}
        </View>
      </View>

      <View style={styles.nameRow}>
        <Text role="heading" numberOfLines={1} style={[text.heading, styles.shrinks]}>
          {profile.name}
        </Text>
        <Badge badge="kestfolk" style={styles.badge} />
      </View>

      <DividedPair
        first={
          parentInfo?.name?.trim() ? (
            <ProfileLivesWithText
              kind="user"
              profileId={parentInfo.id}
              name={parentInfo.name}
              avatarUrl={parentInfo.avatarUrl}
              style={styles.shrinks}
            />
          ) : null
        }
        second={
          <Text style={text.captionQuiet}>
            {isInactive(profile)
              ? `${RESTING_EMOJI} ${t('aliveDuration.deceased', { count })}`
              : `🍰 ${t('aliveDuration.alive', { count })}`}
          </Text>
        }
      />

      <View style={styles.counts}>
        {(['following', 'followers'] as const).map((relation) => (
          <Count
            key={relation}
            label={t(`common:profile.${relation}`)}
            value={relationSummary[`${relation}Count`]}
            onPress={onPressRelation && (() => onPressRelation(relation))}
          />
        ))}
        <Count label={t('common:profile.likes')} value={relationSummary.likeCount} />
      </View>

      {bio ? <Text style={text.body}>{bio}</Text> : null}
    </View>
  );
}

/**
 * The figure is a Text nested in the Text of its label, so both flow as one line while the figure
 * keeps the title style.
 */
function Count({ label, value, onPress }: { label: string; value: number; onPress?: () => void }) {
  const text = useTextStyles();
  const { formatCompactNumber } = useFormats();
  const words = (
    <Text style={text.captionQuiet}>
      <Text style={text.title}>{formatCompactNumber(value)}</Text> {label}
    </Text>
  );
  // The header passes undefined here when it has no onPressRelation, and passes no handler for
  // likes, so those counts end as plain text. A count that can be pressed gets 8 extra points of
  // touch area on each side, as the text alone is a small target.
  if (!onPress) return words;
  return (
    <Pressable role="button" hitSlop={8} onPress={onPress}>
      {words}
    </Pressable>
  );
}

/**
 * Children of a row don't shrink by default in React Native. `shrinks` lets a long name or status
 * label be cut to one line; without it a long name would push the badge out of the row.
 * `clearsSleeper` borrows AVATAR_FRAME, so it follows the avatar when that size changes.
 */
const styles = StyleSheet.create({
  header: { gap: Spacing.sm, paddingTop: Spacing.md, paddingHorizontal: pageHorizontalPadding },
  top: { flexDirection: 'row', gap: Spacing.xl },
  beside: { flex: 1 },
  clearsSleeper: { minHeight: AVATAR_FRAME },
  status: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', gap: 6 },
  dot: { width: 6, height: 6, borderRadius: 3 },
  lastActive: { fontSize: 10, lineHeight: 14, textAlign: 'right' },
  nameRow: { flexDirection: 'row', alignItems: 'center', gap: Spacing.sm, marginTop: Spacing.sm },
  shrinks: { flexShrink: 1 },
  badge: { alignSelf: 'center' },
  counts: { flexDirection: 'row', flexWrap: 'wrap', columnGap: Spacing.lg },
});
