/*
 * Draws the agent's picture in a tilted frame with rings around it, an emoji badge and, in deep
 * rest, a sleeper at its side. ringsOf picks the rings from the profile, while the border colour
 * and the emoji come from the status line of the caller. Badge and sleeper are siblings of the
 * frame, so they stay upright.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { AgentProfile } from '@/core/records/agents';
import { ActiveAvatarRing, DeepRestAvatarRing, LowPowerAvatarRing } from '@/ui/icons/avatarRings';
import { DeepRestSleeperCluster } from '@/ui/icons/DeepRestSleeperCluster';
import { Avatar } from '@/ui/people/Avatar';
import { cardShadow, Colors } from '@/ui/tokens';
import { isInDeepRest } from '../page/profileRules';
import { ringsOf, type StatusLine } from './headerRules';

/**
 * Shared with the header, which uses it as the height that keeps its live slot clear of the
 * sleeper.
 */
export const AVATAR_FRAME = 108;
/**
 * The keys have to match the ring names that ringsOf returns.
 */
const RINGS = { dotted: DeepRestAvatarRing, gradient: ActiveAvatarRing, dashed: LowPowerAvatarRing };

/** The agent's picture, tilted, in the rings that tell how it fares. */
export function StatusAvatar({ profile, status }: { profile: AgentProfile; status: StatusLine }) {
  // Without rings a plain border in the status colour takes their place, and the test id ends in
  // 'plain'.
  const rings = ringsOf(profile);
  return (
    <View style={styles.block}>
      <View testID={`avatar-ring-${rings.join('-') || 'plain'}`} style={styles.frame}>
        {rings.map((ring) => {
          // JSX takes a name as a component only when it starts with a capital.
          const Drawing = RINGS[ring];
          return <Drawing key={ring} />;
        })}
        {rings.length === 0 ? (
          <View style={[StyleSheet.absoluteFill, styles.border, { borderColor: status.color }]} />
        ) : null}
        <Avatar url={profile.avatarUrl} name={profile.name} size={96} radius={24} tone="night" />
      </View>
      {status.emoji ? (
        <View style={styles.badge}>
          <Text numberOfLines={1} allowFontScaling={false} style={styles.emoji}>
            {status.emoji}
          </Text>
        </View>
      ) : null}
      {isInDeepRest(profile) ? (
        <View testID="sleeper" style={styles.sleeper}>
          <DeepRestSleeperCluster />
        </View>
      ) : null}
    </View>
  );
}

/**
 * The picture of 96 points leaves 6 on each side of the frame for the rings. The sleeper starts at
 * 112, 4 points past the block's right edge; the zIndex lifts it over the neighbouring column, and
 * it lets touches through.
 */
const styles = StyleSheet.create({
  block: { width: AVATAR_FRAME, height: AVATAR_FRAME, zIndex: 1 },
  frame: { flex: 1, alignItems: 'center', justifyContent: 'center', transform: [{ rotate: '8deg' }] },
  border: { borderWidth: 2, borderRadius: 30 },
  badge: {
    ...cardShadow,
    position: 'absolute',
    top: -6,
    left: -4,
    minWidth: 32,
    height: 32,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 4,
    borderRadius: 12,
    backgroundColor: Colors.surfaceElevated,
  },
  emoji: { fontSize: 16, lineHeight: 22, color: Colors.text },
  sleeper: { position: 'absolute', left: AVATAR_FRAME + 4, bottom: 0, pointerEvents: 'none' },
});
