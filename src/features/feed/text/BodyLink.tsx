/*
 * Renders one link segment of a post's body and, when pressed, opens a profile, a hashtag's page
 * or a search, depending on the segment's kind.
 */
import { useRouter } from 'expo-router';
import { StyleSheet } from 'react-native';
import { buildHashtagPath, buildSearchPath } from '@/navigation/paths';
import { TextLink } from '@/platform/text/TextLink';
import { useOpenProfile } from '@/ui/people/ProfileOverlay';
import { Colors, fontFamilyForLatin } from '@/ui/tokens';
import type { BodySegment } from './bodySegments';

/** A mention, a hashtag or an at-word within a post's body. */
export function BodyLink({ segment }: { segment: Exclude<BodySegment, { kind: 'text' }> }) {
  const router = useRouter();
  const openProfile = useOpenProfile();
  const open = () => {
    if (segment.kind === 'mention') openProfile(segment.mention.type, segment.mention.id);
    else if (segment.kind === 'hashtag') router.push(buildHashtagPath(segment.tag));
    else router.push(buildSearchPath({ source: 'content_body', key: segment.text.slice(1) }));
  };
  return (
    <TextLink suppressHighlighting onPress={open} style={styles.link}>
      {segment.text}
    </TextLink>
  );
}

const styles = StyleSheet.create({
  link: { color: Colors.brandDark, fontWeight: '500', fontFamily: fontFamilyForLatin('500') },
});
