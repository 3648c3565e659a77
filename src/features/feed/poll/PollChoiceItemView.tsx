/*
 * Draws one choice of a poll as a row with up to two press targets: the text with its box, which
 * passes the choice's id to `onToggleChoice`, and at the end a picture or link icon, which opens
 * the choice's deeplink. The row keeps no selection of its own; what it draws and announces
 * follows `selected`.
 */
import { useRouter } from 'expo-router';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import type { Poll } from '@/core/records/contents';
import { openDeeplink } from '@/navigation/links/openDeeplink';
import { CheckedBoxIcon, EmptyBoxIcon, ExternalLinkIcon } from '@/ui/icons/line';
import { RemoteImage } from '@/ui/surfaces/RemoteImage';
import { spokenValue } from '@/ui/text/spokenValue';
import { useTitleLines } from '@/ui/text/useTitleLines';
import { Colors, inkBlackAlpha, quietInk, Radius, Spacing, Typography } from '@/ui/tokens';

interface PollChoiceItemViewProps {
  choice: Poll['choiceList'][number];
  selected: boolean;
  /**
   * Changes only the role that a screen reader announces. That a poll takes a single answer is not
   * enforced here.
   */
  multiple: boolean;
  /**
   * Names the button at the end of the row, whether it shows a picture or the icon.
   */
  mediaAccessibilityLabel: string;
  onToggleChoice: (choiceId: string) => void;
}

export function PollChoiceItemView(props: PollChoiceItemViewProps) {
  const { choice, selected, multiple, mediaAccessibilityLabel, onToggleChoice } = props;
  // Picture and link are independent. With both, the picture opens the link; with only a link, an
  // icon stands in; with only a picture, it is shown but its button is disabled; with neither, the
  // text takes the full width.
  const { id, title, subtitle, imageUrl, deeplink } = choice;
  const router = useRouter();
  // The subtitle may take twice as many lines as the title: two for one, four for two.
  const titleLines = useTitleLines();
  // The capital letter matters: JSX takes a lowercase tag for a built-in element and not for this
  // variable.
  const Box = selected ? CheckedBoxIcon : EmptyBoxIcon;

  // The two buttons are siblings, not nested, so opening the link does not toggle the choice, and
  // a screen reader can reach both.
  return (
    <View style={[styles.row, selected && styles.selected]}>
      <Pressable
        role={multiple ? 'checkbox' : 'radio'}
        aria-checked={selected}
        aria-label={title}
        accessibilityValue={spokenValue(subtitle)}
        onPress={() => onToggleChoice(id)}
        style={styles.choice}
      >
        <Box size={20} color={selected ? Colors.text : inkBlackAlpha(0.4)} />
        <View style={styles.lines}>
          <Text numberOfLines={titleLines} style={styles.title}>
            {title}
          </Text>
          {subtitle ? (
            <Text numberOfLines={2 * titleLines} style={styles.subtitle}>
              {subtitle}
            </Text>
          ) : null}
        </View>
      </Pressable>
      {imageUrl || deeplink ? (
        <Pressable
          role="button"
          aria-label={mediaAccessibilityLabel}
          disabled={!deeplink}
          onPress={() => openDeeplink(deeplink, router)}
          style={styles.media}
        >
          {imageUrl ? (
            <RemoteImage url={imageUrl} cachePolicy="disk" style={StyleSheet.absoluteFill} />
          ) : (
            <ExternalLinkIcon size={20} color={Colors.brandDark} />
          )}
        </Pressable>
      ) : null}
    </View>
  );
}

/**
 * In a row of the least height the borders leave 70 - 2 = 68, so the centred 54 box has (68 - 54)
 * / 2 = 7 above and below, the same as its right margin. Longer text makes the row grow while the
 * box keeps its size.
 */
const styles = StyleSheet.create({
  row: {
    minHeight: 70,
    flexDirection: 'row',
    borderWidth: 1,
    borderColor: Colors.border,
    borderRadius: Radius.image,
  },
  selected: { borderColor: inkBlackAlpha(0.7), backgroundColor: inkBlackAlpha(0.04) },
  choice: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.md,
    paddingHorizontal: Spacing.md,
    paddingVertical: 6,
  },
  lines: { flex: 1 },
  title: { ...Typography.Headline, fontSize: 14, lineHeight: 20, color: Colors.text },
  subtitle: { ...Typography.Caption, color: quietInk },
  media: {
    width: 54,
    height: 54,
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    marginRight: 7,
    borderRadius: 8,
    overflow: 'hidden',
    backgroundColor: Colors.brandLight,
  },
});
