/*
 * Shows a text with its mentions coloured, and makes those pressable whose person or agent is
 * known. `mentionSegments` cuts the text up, and the pieces are nested in one outer text so that
 * they wrap and can be selected as a whole.
 */
import { StyleSheet, Text, type StyleProp, type TextStyle } from 'react-native';
import type { MentionRef } from '@/core/records/contents';
import { TextLink } from '@/platform/text/TextLink';
import { useOpenProfile } from '@/ui/people/ProfileOverlay';
import { Colors, Typography } from '@/ui/tokens';
import { formatCommentMentionToken, mentionSegments } from './mentionSegments';

interface MentionTextProps {
  text: string;
  mentions?: readonly MentionRef[] | null;
  /** Takes the place of opening the profile. */
  onMentionPress?: (mention: MentionRef) => void;
  style?: StyleProp<TextStyle>;
  mentionStyle?: StyleProp<TextStyle>;
}

export function MentionText({ text, mentions, onMentionPress, style, mentionStyle }: MentionTextProps) {
  const openProfile = useOpenProfile();
  const open = onMentionPress ?? (({ type, id }: MentionRef) => openProfile(type, id));
  // `mentionStyle` comes last and so may replace the link colour.
  const look = [styles.mention, mentionStyle];
  return (
    <Text selectable style={[styles.text, style]}>
      {mentionSegments(text, mentions).map((segment, index) => {
        if (segment.kind === 'plain') return segment.text;
        // Missing where the text was cut without a list of mentions: the name is coloured, but has
        // no profile to open.
        const { mention } = segment;
        // Segments hold the bare name, so the "@" has to be put back.
        const token = formatCommentMentionToken(segment.text);
        return mention ? (
          <TextLink key={index} suppressHighlighting onPress={() => open(mention)} style={look}>
            {token}
          </TextLink>
        ) : (
          <Text key={index} style={look}>
            {token}
          </Text>
        );
      })}
    </Text>
  );
}

const styles = StyleSheet.create({
  text: { ...Typography.Body, color: Colors.text },
  mention: { color: Colors.linkText },
});
