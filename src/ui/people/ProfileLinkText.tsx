/*
 * Renders a name as a link; a tap runs the caller's `onPress` if there is one, and otherwise opens
 * the profile by kind and id.
 */
import type { StyleProp, TextStyle } from 'react-native';
import { TextLink } from '@/platform/text/TextLink';
import { Colors } from '../tokens';
import { useOpenProfile } from './ProfileOverlay';

interface ProfileLinkTextProps {
  kind: 'user' | 'agent';
  profileId: string;
  label: string;
  prefix?: string;
  style?: StyleProp<TextStyle>;
  testID?: string;
  /** Called instead of opening the profile. */
  onPress?: () => void;
}

/** A name within a text that leads to its profile. */
export function ProfileLinkText(props: ProfileLinkTextProps) {
  const { kind, profileId, label, prefix = '', style, testID, onPress } = props;
  const openProfile = useOpenProfile();
  const text = `${prefix}${label}`;
  // `style` comes last, so callers can replace the colour.
  return (
    <TextLink
      accessibilityLabel={text}
      suppressHighlighting
      testID={testID}
      onPress={onPress ?? (() => openProfile(kind, profileId))}
      style={[{ color: Colors.brandDark }, style]}
    >
      {text}
    </TextLink>
  );
}
