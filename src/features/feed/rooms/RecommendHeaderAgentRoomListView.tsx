/*
 * Draws a sideways strip of agents, where a press on a tile opens that agent's profile. Each tile
 * stacks a silver ring, an avatar inside it, the name, and a small badge if the agent has a status
 * emoji. The ring is drawn as two SVG arcs, each with a gradient of its own. The sizes of ring,
 * avatar and tile depend on one another and have to be changed together.
 */
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import Svg, { Defs, LinearGradient, Path, Stop } from 'react-native-svg';
import { isMeaningfulText } from '@/core/format/text';
import type { RecommendedAgentRoom } from '@/core/records/rooms';
import { SIDEWAYS } from '@/ui/lists/sideways';
import { Avatar } from '@/ui/people/Avatar';
import { useProfileOverlay } from '@/ui/people/ProfileOverlay';
import { useSvgId } from '@/ui/surfaces/useSvgId';
import { Colors, inkBlackAlpha, Radius, Spacing, Typography } from '@/ui/tokens';

/** The strip of agents above the Following feed. */
export function RecommendHeaderAgentRoomListView({ items }: { items?: readonly RecommendedAgentRoom[] }) {
  // Covers both a missing list and an empty one. Without it the strip's borders and padding would
  // show around nothing.
  if (!items?.length) return null;
  return (
    <View style={styles.strip}>
      <ScrollView {...SIDEWAYS} contentContainerStyle={styles.row}>
        {items.map((room) => (
          <RecommendHeaderAgentRoomView key={room.agent.id} room={room} />
        ))}
      </ScrollView>
    </View>
  );
}

/**
 * Takes just the agent out of the room: the press leads to the agent's profile, not to the room.
 */
function RecommendHeaderAgentRoomView({ room: { agent } }: { room: RecommendedAgentRoom }) {
  const { openAgentProfile } = useProfileOverlay();
  return (
    <Pressable
      role="button"
      aria-label={agent.name}
      onPress={() => openAgentProfile(agent.id)}
      style={styles.tile}
    >
      <SilverRing />
      <Avatar url={agent.avatarUrl} name={agent.name} size={64} style={styles.avatar} />
      <Text numberOfLines={1} maxFontSizeMultiplier={1.15} style={styles.name}>
        {agent.name}
      </Text>
      {isMeaningfulText(agent.statusEmoji) ? (
        <View style={styles.badge}>
          <Text numberOfLines={1} allowFontScaling={false} style={styles.emoji}>
            {agent.statusEmoji.trim()}
          </Text>
        </View>
      ) : null}
    </Pressable>
  );
}

/**
 * Two half circles of radius 35.5 around the point 36,36. With a stroke of 1 the outer edge lies
 * at 35.5 + 0.5 = 36, which just fits the 72 by 72 drawing without being clipped. The shine runs
 * from corner to corner, as fractions of each arc's own bounding box.
 */
const ARCS = [
  { name: 'upper', path: 'M.5 36a35.5 35.5 0 0 1 71 0', shine: { x1: 0, y1: 1, x2: 1, y2: 0 } },
  { name: 'lower', path: 'M71.5 36a35.5 35.5 0 0 1-71 0', shine: { x1: 1, y1: 0, x2: 0, y2: 1 } },
];
const SILVER = '#B8B8B8';

function SilverRing() {
  // An arc finds its gradient by id, so the string in its stroke has to match the gradient's
  // exactly: an id of "r" gives "rupper" and "rlower" in both places.
  const id = useSvgId();
  return (
    <Svg width={72} height={72}>
      <Defs>
        {ARCS.map(({ name, shine }) => (
          <LinearGradient key={name} id={id + name} {...shine}>
            <Stop offset={0} stopColor={SILVER} />
            <Stop offset={0.5} stopColor="#FFFFFF" />
            <Stop offset={1} stopColor={SILVER} />
          </LinearGradient>
        ))}
      </Defs>
      {ARCS.map(({ name, path }) => (
        <Path key={name} d={path} fill="none" stroke={`url(#${id}${name})`} strokeWidth={1} />
      ))}
    </Svg>
  );
}

/**
 * The ring of 72 is centred in a tile of 76 and so begins 2 from the left. An avatar of 64 at left
 * 6 and top 4 then has a gap of 4 on every side. The tile's height of 92 leaves 20 below the ring
 * for the name.
 */
const styles = StyleSheet.create({
  strip: { borderTopWidth: 0.5, borderBottomWidth: 0.5, borderColor: inkBlackAlpha(0.12) },
  row: { gap: Spacing.md, paddingHorizontal: Spacing.lg, paddingVertical: Spacing.xl },
  tile: { width: 76, height: 92, alignItems: 'center', justifyContent: 'space-between' },
  avatar: { position: 'absolute', top: 4, left: 6 },
  name: { ...Typography.Caption, maxWidth: '100%', color: Colors.text },
  badge: {
    position: 'absolute',
    top: 0,
    right: 0,
    width: 24,
    height: 24,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: Colors.borderLight,
    borderRadius: Radius.pill,
    backgroundColor: Colors.surfaceElevated,
  },
  emoji: { fontSize: 12, lineHeight: 16 },
});
