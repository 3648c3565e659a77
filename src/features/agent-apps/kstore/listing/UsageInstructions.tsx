/*
 * Renders markdown in a rounded box, with the app's own text styles. The library parses the text
 * and draws the elements; the options decide how raw tags are treated, which component draws a
 * link, where a pressed link goes and how each element looks.
 */
import { useRouter } from 'expo-router';
import Markdown from 'markdown-to-jsx/native';
import { StyleSheet, View } from 'react-native';
import { openDeeplink } from '@/navigation/links/openDeeplink';
import { TextLink } from '@/platform/text/TextLink';
import { useTextFace } from '@/ui/text/useTextFace';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Colors, Radius, Spacing } from '@/ui/tokens';

/**
 * Expects text that is not blank: the box is drawn whatever the string holds, so the caller has to
 * leave this out when there is nothing to say.
 */
export function UsageInstructions({ markdown }: { markdown: string }) {
  const router = useRouter();
  const text = useTextStyles();
  const face = useTextFace();
  // Whatever its level, a heading stays below the listing's title.
  const heading = [face('700'), styles.heading];
  // A single short line would otherwise be parsed as inline content; forceBlock makes it a
  // paragraph, so it is laid out like longer text.
  return (
    <View testID="kstore-instructions" style={styles.section}>
      <Markdown
        options={{
          // The text comes from outside: its tags stay words, and its links are checked like any other.
          disableParsingRawHTML: true,
          onLinkPress: (url) => openDeeplink(url, router),
          forceBlock: true,
          overrides: { a: TextLink },
          styles: {
            text: [text.body, styles.small],
            paragraph: styles.small,
            heading1: heading,
            heading2: heading,
            heading3: heading,
            heading4: heading,
            heading5: heading,
            heading6: heading,
            tableHeaderText: face('700'),
            gfmTaskChecked: styles.ticked,
            checkmark: styles.tick,
            strong: face('700'),
            link: styles.link,
            image: styles.picture,
          },
        }}
      >
        {markdown}
      </Markdown>
    </View>
  );
}

/**
 * At a width of 320 the picture box is 240 high, and contain fits the image in without cropping.
 */
const styles = StyleSheet.create({
  section: {
    marginTop: Spacing.sm,
    paddingHorizontal: Spacing.lg,
    paddingTop: Spacing.lg,
    paddingBottom: Spacing.xs,
    borderRadius: Radius.card,
    backgroundColor: Colors.cardBackground,
  },
  small: { fontSize: 13, lineHeight: 20 },
  heading: { fontSize: 15, lineHeight: 22 },
  ticked: { borderColor: Colors.text, backgroundColor: Colors.text },
  tick: { color: '#FFFFFF' },
  // A picture from the network has no size of its own.
  picture: { width: '100%', aspectRatio: 4 / 3, resizeMode: 'contain' },
  link: { color: Colors.brandDark, textDecorationLine: 'underline' },
});
