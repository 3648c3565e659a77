/*
 * Draws a translated sentence as a row in which the name is a pressable chip with an avatar.
 * `useLivesWithSentence` splits the sentence around the name, and a press hands the profile's kind
 * and trimmed id to the function from `useOpenProfile`. That hook throws without a
 * `ProfileOverlayProvider` above, even when there is no sentence to show.
 */
import { Pressable, StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { useTextFace } from '../text/useTextFace';
import { Colors, inkBlackAlpha } from '../tokens';
import { Avatar } from './Avatar';
import { useLivesWithSentence } from './livesWith';
import { useOpenProfile } from './ProfileOverlay';

interface ProfileLivesWithTextProps {
  kind: 'user' | 'agent';
  profileId: string;
  name: string;
  avatarUrl?: string | null;
  /**
   * Merged after the row's own style, so it can override it.
   */
  style?: StyleProp<ViewStyle>;
  /**
   * Lands on the pressable chip, not on the row.
   */
  testID?: string;
}

/** "Lives with" and the name as a small chip that leads to the profile. */
export function ProfileLivesWithText(props: ProfileLivesWithTextProps) {
  const { kind, profileId, name, avatarUrl, style, testID } = props;
  const face = useTextFace();
  const openProfile = useOpenProfile();
  const sentence = useLivesWithSentence(profileId, name);
  // A blank id or name gives null. The check comes after the hooks, so their order stays the same
  // if that changes between renders.
  if (!sentence) return null;

  const words = [styles.words, face('400')];
  return (
    <View style={[styles.row, style]}>
      {sentence.before ? (
        <Text numberOfLines={1} style={words}>
          {sentence.before}
        </Text>
      ) : null}
      <Pressable
        accessibilityRole="link"
        accessibilityLabel={`${sentence.before}${sentence.name}${sentence.after}`}
        testID={testID}
        hitSlop={11}
        onPress={() => openProfile(kind, profileId.trim())}
        style={styles.chip}
      >
        <Avatar url={avatarUrl} name={sentence.name} size={16} tone="paper" />
        <Text numberOfLines={1} style={[styles.name, face('500')]}>
          {sentence.name}
        </Text>
      </Pressable>
      {sentence.after ? (
        <Text numberOfLines={1} style={words}>
          {sentence.after}
        </Text>
      ) : null}
    </View>
  );
}

const color = inkBlackAlpha(0.6);
/**
 * Only the chip and its name may shrink, so in a narrow row a long name is cut first.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  words: { flexShrink: 0, fontSize: 12, lineHeight: 17, color },
  chip: {
    flexShrink: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    minHeight: 22,
    paddingLeft: 3,
    paddingRight: 8,
    borderRadius: 100,
    overflow: 'hidden',
    backgroundColor: Colors.surfaceElevated,
  },
  name: { flexShrink: 1, fontSize: 12, lineHeight: 17, color },
});
