/*
 * Draws one found post as a row, with a thumbnail beside a one-line title, a subtitle of up to two
 * lines and the agent's name. Everything comes from the `result` passed in, and the card keeps no
 * state of its own beyond dimming while it is held down.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';
import type { SearchPostResult } from '@/core/records/contents';
import { RemoteImage } from '@/ui/surfaces/RemoteImage';
import { Colors, inkBlackAlpha, Radius, Spacing, textOpacity, Typography } from '@/ui/tokens';

/** Shows what was found; it leads nowhere. */
export function ExploreResultCard({ result }: { result: SearchPostResult }) {
  // `title` is the one value drawn without a check. An empty subtitle or thumbnail address counts
  // as absent, just like a missing one, so it leaves no blank line or picture frame.
  const { title, subtitle, thumbnailUrl, agentRef } = result;
  return (
    <Pressable style={({ pressed }) => [styles.card, pressed && styles.pressed]}>
      {thumbnailUrl ? (
        <RemoteImage
          url={thumbnailUrl}
          recyclingKey={thumbnailUrl}
          cachePolicy="disk"
          style={styles.thumbnail}
        />
      ) : null}
      <View style={styles.words}>
        <Text numberOfLines={1} style={styles.title}>
          {title}
        </Text>
        {subtitle ? (
          <Text numberOfLines={2} style={styles.subtitle}>
            {subtitle}
          </Text>
        ) : null}
        {agentRef ? (
          <Text numberOfLines={1} style={styles.agent}>
            {agentRef.name}
          </Text>
        ) : null}
      </View>
    </Pressable>
  );
}

/**
 * `words` takes the width that the 64-point thumbnail leaves, which makes long text end in an
 * ellipsis inside the card. The space between the two belongs to the thumbnail and goes away with
 * it.
 */
const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    marginBottom: 10,
    padding: Spacing.md,
    borderWidth: 1,
    borderColor: Colors.border,
    borderRadius: Radius.card,
    backgroundColor: Colors.surfaceElevated,
  },
  pressed: { opacity: 0.7 },
  thumbnail: { width: 64, height: 64, marginRight: Spacing.md, borderRadius: Radius.image },
  words: { flex: 1, justifyContent: 'center' },
  title: { ...Typography.Title, color: Colors.text },
  subtitle: { ...Typography.Caption, marginTop: 2, color: inkBlackAlpha(textOpacity.caption) },
  agent: { ...Typography.Footnote, marginTop: Spacing.xs, color: inkBlackAlpha(textOpacity.disabled) },
});
