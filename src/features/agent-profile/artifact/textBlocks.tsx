/** The blocks of an artifact's page that are only read. Each draws nothing without its data. */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { ArtifactKeyword, ArtifactSpecRow } from '@/core/records/agents';
import { useTextFace } from '@/ui/text/useTextFace';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Spacing } from '@/ui/tokens';
import { lyricItems, specValueText } from './artifactRules';
import { look, TONES } from './look';
import { Pill, SectTitle, Spec } from './pieces';

/**
 * The count is a number here and a string in SectTitle. Optional chaining keeps a missing count
 * undefined, which hides it, while 0 becomes "0" and is shown.
 */
export function Section({ title, count, children }: { title: string; count?: number; children: ReactNode }) {
  return (
    <View style={styles.section}>
      <SectTitle title={title} count={count?.toString()} />
      {children}
    </View>
  );
}

export function Paragraph({ title, text }: { title?: string; text?: string }) {
  const { body } = useTextStyles();
  if (!text) return null;
  const words = <Text style={[body, styles.paragraph]}>{text}</Text>;
  // With a title the text gets a Section, and so a heading and a top margin. Without one it stands
  // bare, and only the parent's spacing applies.
  return title ? <Section title={title}>{words}</Section> : words;
}

/**
 * Turns each record row into the [label, value] pair that Spec draws. The hook is called here and
 * not in renderSpecValue, which runs once for each row and so mustn't call hooks.
 */
export function SpecSection({ title, rows }: { title: string; rows?: readonly ArtifactSpecRow[] }) {
  const { body } = useTextStyles();
  if (!rows?.length) return null;
  const renderSpecValue = ({ label, value, valueKind, variant }: ArtifactSpecRow): [string, ReactNode] => {
    const text = specValueText(value);
    // The text is tested as well as the kind, so a pill row without text doesn't draw an empty
    // capsule. It falls through to the last return and keeps its label beside an empty value.
    if (text && valueKind === 'pill')
      return [
        label,
        <Pill key={label} variant={variant}>
          {text}
        </Pill>,
      ];
    if (valueKind === 'mono')
      return [
        label,
        <Text key={label} style={[body, look.mono]}>
          {text}
        </Text>,
      ];
    // Plain text goes out unwrapped, since Spec puts strings into a Text with the body style
    // itself.
    return [label, text];
  };
  return (
    <Section title={title}>
      <Spec rows={rows.map(renderSpecValue)} />
    </Section>
  );
}

interface CodeBlockProps {
  title: string;
  text?: string;
  variant?: 'muted' | 'script';
}

/**
 * The variant changes only the looks: 'muted' greys the text, while 'script' tints the box and
 * sets its own type size. The variant's styles stand last in the array because later entries win
 * over body and look.mono; the false entries of the variants that don't apply are ignored.
 */
export function CodeBlock({ title, text, variant }: CodeBlockProps) {
  const { body } = useTextStyles();
  if (!text) return null;
  return (
    <Section title={title}>
      <View style={[look.box, variant === 'script' && styles.paper]}>
        <Text
          style={[body, look.mono, variant === 'muted' && look.muted, variant === 'script' && styles.script]}
        >
          {text}
        </Text>
      </View>
    </Section>
  );
}

export function Narration({ text }: { text?: string }) {
  const { body, captionStrong } = useTextStyles();
  if (!text) return null;
  return (
    <View style={styles.quote}>
      <Text style={[captionStrong, styles.mark, styles.capitals]}>Narration</Text>
      <Text style={[body, styles.paragraph, styles.italic]}>{text}</Text>
    </View>
  );
}

/**
 * Only the label of a keyword is used, in an outlined capsule without a colour of its own, unlike
 * the filled pills of PillRow. Keys are positions, so the same keyword may occur twice.
 */
export function Keywords({ title, keywords }: { title: string; keywords?: readonly ArtifactKeyword[] }) {
  const { caption } = useTextStyles();
  if (!keywords?.length) return null;
  return (
    <Section title={title}>
      <View style={look.wrap}>
        {keywords.map(({ label }, position) => (
          <View key={position} style={[look.capsule, look.outlined]}>
            <Text style={[caption, look.shrinks]}>{label}</Text>
          </View>
        ))}
      </View>
    </Section>
  );
}

/**
 * Each colour string serves twice, as the fill of its swatch and as the name a screen reader
 * speaks, since a swatch holds no text. The swatches stand in one row that doesn't wrap. They may
 * shrink instead: ten want 380 points before the gaps, and narrow together where there is less
 * room.
 */
export function Palette({ title, colors }: { title: string; colors?: readonly string[] }) {
  if (!colors?.length) return null;
  return (
    <Section title={title}>
      <View style={styles.palette}>
        {colors.map((color, position) => (
          <View
            key={position}
            accessible
            role="img"
            aria-label={color}
            style={[styles.swatch, { backgroundColor: color }]}
          />
        ))}
      </View>
    </Section>
  );
}

export function Lyrics({ title, lyrics }: { title: string; lyrics?: string }) {
  const { body } = useTextStyles();
  const face = useTextFace();
  // Emptiness is judged on the parsed items and not on the raw text, so lyrics that yield no items
  // draw no heading either.
  const items = lyricItems(lyrics);
  if (items.length === 0) return null;
  // Looked up by the kind of each item, so a new kind in lyricItems needs an entry here. The two
  // marks differ only in the top margin: the first sits flush with the top of the box, and later
  // ones stand off from the lines above. A line adds nothing to the base style.
  const looks = {
    firstMark: [face('600'), styles.mark],
    mark: [face('600'), styles.mark, styles.laterMark],
    hint: [look.muted, styles.italic],
    line: null,
  };
  return (
    <Section title={title}>
      <View style={look.box}>
        {items.map(({ kind, text }, position) => (
          <Text key={position} style={[body, styles.paragraph, looks[kind]]}>
            {text}
          </Text>
        ))}
      </View>
    </Section>
  );
}

const styles = StyleSheet.create({
  section: { gap: 10, marginTop: Spacing.sm },
  paragraph: { lineHeight: 22 },
  paper: { backgroundColor: '#fbf7ec' },
  script: { fontSize: 13, lineHeight: 21 },
  quote: {
    gap: Spacing.xs,
    padding: 14,
    borderStartWidth: 3,
    borderStartColor: TONES.gold,
    borderRadius: 4,
    backgroundColor: TONES.tint,
  },
  mark: { fontSize: 11, letterSpacing: 1.2, color: TONES.gold },
  laterMark: { marginTop: Spacing.md },
  capitals: { textTransform: 'uppercase' },
  italic: { fontStyle: 'italic' },
  palette: { flexDirection: 'row', gap: Spacing.sm },
  swatch: {
    width: 38,
    height: 38,
    flexShrink: 1,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: TONES.line,
    borderRadius: 10,
  },
});
