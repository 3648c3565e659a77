/*
 * Holds the building blocks that the sections of a task's page are made of: a block with an
 * optional heading, a card for rows, a row with label and value, and a line of figures. Rows and
 * figures are meant to sit inside the card, which hides the line under its last row. None of them
 * keeps state; what they show comes from their props.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { capitalizeWords } from '@/core/format/text';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { pageHorizontalPadding, Spacing } from '@/ui/tokens';
import { HAIRLINE_COLOR, look } from '../task/look';

/** One block of a task's page. */
export function BountyDetailSection({ title, children }: { title?: string; children: ReactNode }) {
  const text = useTextStyles();
  // A blank title counts as none, so no empty heading is announced or takes up a gap.
  const heading = title?.trim();
  return (
    <View style={styles.section}>
      {heading ? (
        <Text role="heading" style={text.title}>
          {heading}
        </Text>
      ) : null}
      {children}
    </View>
  );
}

/**
 * A row draws a hairline at its bottom without knowing whether it is the last. The inner view's
 * margin of -1 pushes that last line past the card's edge, where `overflow: 'hidden'` cuts it off.
 * It needs both, and the card's vertical padding must stay 0.
 */
export const BountyDetailInfoCard = ({ children }: { children: ReactNode }) => (
  <View style={[look.card, styles.rows]}>
    <View style={styles.withoutLastLine}>{children}</View>
  </View>
);

interface BountyDetailInfoRowProps {
  icon?: ReactNode;
  label: string;
  value?: string | null;
  /** For a total. */
  isStressed?: boolean;
  /** Each word of the label begins with a capital. */
  isCapitalized?: boolean;
  /** Stands before the value, such as the dot of a status. */
  mark?: ReactNode;
  /** Stands after the value, such as a button that copies it. */
  action?: ReactNode;
}

/**
 * Null or undefined leaves the value out, but an empty string still renders a text. The label
 * takes at most 58% of the width, and the value's side fills the rest. After a mark the value may
 * shrink but isn't aligned to the right within its box, so it stays next to the mark.
 */
export function BountyDetailInfoRow(props: BountyDetailInfoRowProps) {
  const { icon, label, value, isStressed = false, isCapitalized = false, mark, action } = props;
  const text = useTextStyles();
  return (
    <View style={[look.row, styles.row]}>
      {icon ? <View style={styles.icon}>{icon}</View> : null}
      <Text numberOfLines={2} style={[text.bodyQuiet, styles.label]}>
        {isCapitalized ? capitalizeWords(label) : label}
      </Text>
      <View style={[look.row, styles.end]}>
        {mark}
        {value == null ? null : (
          <Text
            numberOfLines={2}
            style={[isStressed ? text.heading : text.bodyStrong, mark ? look.shrink : styles.value]}
          >
            {value}
          </Text>
        )}
        {action}
      </View>
    </View>
  );
}

/** Figures side by side, each over its label. */
export function BountyDetailFigures({ figures }: { figures: readonly { value: string; label: string }[] }) {
  // The labels are the React keys, so they must differ within one call. A dividing line is drawn
  // on the left from the second figure on: three figures get two lines. Value and label form one
  // element for screen readers.
  const text = useTextStyles();
  return (
    <View style={styles.figures}>
      {figures.map(({ value, label }, position) => (
        <View key={label} accessible style={[styles.figure, position > 0 && styles.divided]}>
          <Text style={[text.title, styles.centered]}>{value}</Text>
          <Text style={[text.captionQuiet, styles.centered]}>{label}</Text>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  section: { gap: 10, paddingHorizontal: pageHorizontalPadding, paddingTop: Spacing.xl },
  rows: { paddingVertical: 0, overflow: 'hidden' },
  withoutLastLine: { marginBottom: -1 },
  row: {
    minHeight: 46,
    paddingVertical: Spacing.xs,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: HAIRLINE_COLOR,
  },
  icon: { width: 18, alignItems: 'center' },
  label: { maxWidth: '58%' },
  value: { flexShrink: 1, textAlign: 'right' },
  end: { flex: 1, justifyContent: 'flex-end' },
  figures: { flexDirection: 'row', paddingVertical: 14 },
  figure: { flex: 1, gap: 2, paddingHorizontal: Spacing.xs },
  divided: { borderLeftWidth: StyleSheet.hairlineWidth, borderColor: HAIRLINE_COLOR },
  centered: { textAlign: 'center' },
});
