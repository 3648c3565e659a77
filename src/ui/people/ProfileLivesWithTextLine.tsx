/*
 * Renders the sentence as nested text, so its parts flow together and are cut as one line. The
 * name within it is a link that opens the profile through `useOpenProfile`, which needs a
 * `ProfileOverlayProvider` above.
 */
import { StyleSheet, Text, type StyleProp, type TextStyle } from 'react-native';
import { TextLink } from '@/platform/text/TextLink';
import { useTextFace } from '../text/useTextFace';
import { inkBlackAlpha } from '../tokens';
import { useLivesWithSentence } from './livesWith';
import { useOpenProfile } from './ProfileOverlay';

interface ProfileLivesWithTextLineProps {
  kind: 'user' | 'agent';
  profileId: string;
  name: string;
  /**
   * Comes last in the line's styles and so wins over them; the handle keeps its own size and
   * colour.
   */
  style?: StyleProp<TextStyle>;
  testID?: string;
}

/** "Lives with" as one centred line, with the name as a handle that leads to the profile. */
export function ProfileLivesWithTextLine(props: ProfileLivesWithTextLineProps) {
  const { kind, profileId, name, style, testID } = props;
  const face = useTextFace();
  const openProfile = useOpenProfile();
  const sentence = useLivesWithSentence(profileId, name);
  if (!sentence) return null;

  return (
    <Text
      accessibilityLabel={`${sentence.before}${sentence.name}${sentence.after}`}
      numberOfLines={1}
      testID={testID}
      style={[styles.line, face('400'), style]}
    >
      {sentence.before}
      <TextLink
        suppressHighlighting
        onPress={() => openProfile(kind, profileId.trim())}
        style={[styles.handle, face('500')]}
      >
        {sentence.name.startsWith('@') ? sentence.name : `@${sentence.name}`}
      </TextLink>
      {sentence.after}
    </Text>
  );
}

const styles = StyleSheet.create({
  line: { fontSize: 12, lineHeight: 17, color: inkBlackAlpha(0.6), textAlign: 'center' },
  handle: { fontSize: 12, lineHeight: 17, color: '#7989F2' },
});
