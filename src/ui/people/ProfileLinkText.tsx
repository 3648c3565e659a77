import { Text, type StyleProp, type TextStyle } from 'react-native';
import { Colors } from '../tokens';
import { useOpenProfile } from './ProfileOverlay';

interface ProfileLinkTextProps {
  kind: 'user' | 'agent';
  profileId: string;
  label: string;
  prefix?: string;
  style?: StyleProp<TextStyle>;
  testID?: string;
  /** Takes the place of opening the profile. */
  onPress?: () => void;
}

/** A name within a text that leads to its profile. */
export function ProfileLinkText(props: ProfileLinkTextProps) {
  const { kind, profileId, label, prefix = '', style, testID, onPress } = props;
  const openProfile = useOpenProfile();
  const text = `${prefix}${label}`;
  return (
    <Text
      accessibilityRole="link"
      accessibilityLabel={text}
      suppressHighlighting
      testID={testID}
      onPress={onPress ?? (() => openProfile(kind, profileId))}
      style={[{ color: Colors.brandDark }, style]}
    >
      {text}
    </Text>
  );
}
