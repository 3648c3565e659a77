/*
 * Shows the "lives with" sentence as a single text with the name nested in it. Since the name is
 * part of the text and not a box of its own, the sentence wraps like ordinary words. Only the name
 * reacts to a press and opens the profile.
 */
import { StyleSheet, Text, type StyleProp, type TextStyle } from 'react-native';
import { useTranslation } from '@/i18n/i18n';
import { useLivesWithSentence } from './livesWith';
import { useOpenProfile } from './ProfileOverlay';
import { getFontFamily, inkBlackAlpha } from './tokens';

interface ProfileLivesWithTextLineProps {
  kind: 'user' | 'agent';
  profileId: string;
  name: string;
  style?: StyleProp<TextStyle>;
  testID?: string;
}

/** "Lives with" as one centred line, with the name as a handle that leads to the profile. */
export function ProfileLivesWithTextLine(props: ProfileLivesWithTextLineProps) {
  const { kind, profileId, name, style, testID } = props;
  const { i18n } = useTranslation('common');
  const openProfile = useOpenProfile();
  const sentence = useLivesWithSentence(profileId, name);
  // No sentence means no line; the hooks above have run by then, as they must.
  if (!sentence) return null;

  const family = getFontFamily(i18n.language);
  return (
    <Text
      accessibilityLabel={`${sentence.before}${sentence.name}${sentence.after}`}
      testID={testID}
      style={[styles.line, { fontFamily: `${family}_400Regular` }, style]}
    >
      {sentence.before}
      <Text
        accessibilityRole="link"
        suppressHighlighting
        onPress={() => openProfile(kind, profileId.trim())}
        style={[styles.handle, { fontFamily: `${family}_500Medium` }]}
      >
        {sentence.name.startsWith('@') ? sentence.name : `@${sentence.name}`}
      </Text>
      {sentence.after}
    </Text>
  );
}

const styles = StyleSheet.create({
  line: { fontSize: 12, lineHeight: 17, fontWeight: '400', color: inkBlackAlpha(0.6), textAlign: 'center' },
  handle: { fontSize: 12, lineHeight: 17, fontWeight: '500', color: '#7989F2' },
});
