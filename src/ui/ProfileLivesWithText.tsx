/*
 * Shows a "lives with" sentence as a row: the words before the name, a chip with picture and name,
 * and the words after. `useLivesWithSentence` supplies the three parts, so the place of the name
 * can follow the language. Pressing the chip opens the profile through `useOpenProfile`.
 */
import { Image } from 'expo-image';
import { Pressable, StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { getAgentInitial } from '@/core/format/text';
import { useTranslation } from '@/i18n/i18n';
import { useLivesWithSentence } from './livesWith';
import { useOpenProfile } from './ProfileOverlay';
import { Colors, getFontFamily, inkBlackAlpha } from './tokens';

interface ProfileLivesWithTextProps {
  kind: 'user' | 'agent';
  profileId: string;
  name: string;
  avatarUrl?: string | null;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

/** "Lives with" and the name as a small chip that leads to the profile. */
export function ProfileLivesWithText(props: ProfileLivesWithTextProps) {
  const { kind, profileId, name, avatarUrl, style, testID } = props;
  const { i18n } = useTranslation('common');
  const openProfile = useOpenProfile();
  const sentence = useLivesWithSentence(profileId, name);
  // Without a sentence nothing is drawn, not even the row. The return stands after the hooks,
  // which must run in the same order on each render.
  if (!sentence) return null;

  const family = getFontFamily(i18n.language);
  // Shared by the words on both sides of the chip, so that they look like one sentence.
  const words = [styles.words, { fontFamily: `${family}_400Regular` }];
  // The chip's accessibility label is the whole sentence, so a screen reader gets the context
  // along with the link. The parts are joined without adding spaces, so these must already be in
  // `before` and `after`. A missing or blank `avatarUrl` gives the initial in place of the
  // picture.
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
        onPress={() => openProfile(kind, profileId.trim())}
        style={styles.chip}
      >
        <View style={styles.avatar}>
          {avatarUrl?.trim() ? (
            <Image source={avatarUrl.trim()} contentFit="cover" cachePolicy="disk" style={styles.picture} />
          ) : (
            <Text style={[styles.initial, { fontFamily: `${family}_700Bold` }]}>
              {getAgentInitial(sentence.name)}
            </Text>
          )}
        </View>
        <Text numberOfLines={1} style={[styles.name, { fontFamily: `${family}_500Medium` }]}>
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
 * Only the chip and the name in it may shrink. In a narrow row a long name is therefore cut with
 * an ellipsis, while the words around it keep their width. The picture and the circle around it
 * are both 16 wide, so change them together.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  words: { flexShrink: 0, fontSize: 12, lineHeight: 17, fontWeight: '400', color },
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
  avatar: {
    width: 16,
    height: 16,
    borderRadius: 8,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    backgroundColor: Colors.borderLight,
  },
  picture: { width: 16, height: 16 },
  initial: { fontSize: 9, lineHeight: 13, fontWeight: '700', color },
  name: { flexShrink: 1, fontSize: 12, lineHeight: 17, fontWeight: '500', color },
});
