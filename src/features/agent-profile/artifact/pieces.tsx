/*
 * Draws the small building blocks of an artifact's page: coloured pills, a row of them, the hero
 * with its chips, section headings and a box of labelled rows. Hero hands its chips to PillRow,
 * which draws a Pill for each one. The pieces keep no state of their own; what they show comes
 * from props and the shared styles. PillRow and Hero draw nothing without their data, so callers
 * can pass optional fields straight in.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { ArtifactChip } from '@/core/records/agents';
import { useTextFace } from '@/ui/text/useTextFace';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Colors, Spacing } from '@/ui/tokens';
import { look, TONES } from './look';

/**
 * Typed with plain string keys, so any variant a record carries can be looked up; one that isn't
 * listed gives undefined and not a type error.
 */
const PILL_COLORS = new Map([
  ['neutral', { fill: 'rgba(90,70,40,0.08)', color: '#5b4c38' }],
  ['red', { fill: 'rgba(222,59,40,0.10)', color: '#de3b28' }],
  ['green', { fill: 'rgba(122,155,90,0.14)', color: '#5f7e40' }],
  ['blue', { fill: 'rgba(107,139,191,0.14)', color: '#4a6ea2' }],
]);
const GOLD_PILL = { fill: 'rgba(176,134,69,0.14)', color: TONES.gold };

export function Pill({ variant = '', children }: { variant?: string; children: string }) {
  const text = useTextStyles();
  const face = useTextFace();
  // A variant that isn't in the map falls back to gold: 'red' gives '#de3b28', while 'purple'
  // gives TONES.gold.
  const { fill, color } = PILL_COLORS.get(variant) ?? GOLD_PILL;
  return (
    <View style={[look.capsule, styles.pill, { backgroundColor: fill }]}>
      <Text style={[text.caption, face('500'), look.shrinks, { color }]}>{children}</Text>
    </View>
  );
}

export function PillRow({ chips }: { chips?: readonly ArtifactChip[] }) {
  // Covers a missing list and an empty one. An empty View would still take up the gap that Hero
  // puts between its children.
  if (!chips?.length) return null;
  return (
    <View style={look.wrap}>
      {chips.map(({ label, variant }, position) => (
        <Pill key={position} variant={variant}>
          {label}
        </Pill>
      ))}
    </View>
  );
}

/** Chips without a title don't show. */
export function Hero({ title, chips }: { title?: string; chips?: readonly ArtifactChip[] }) {
  // The hook stands before the early return, so that the order of hooks stays the same when a
  // title comes or goes between renders.
  const text = useTextStyles();
  if (!title) return null;
  return (
    <View style={styles.hero}>
      <Text role="heading" style={text.heading}>
        {title}
      </Text>
      <PillRow chips={chips} />
    </View>
  );
}

export function SectTitle({ title, count }: { title: string; count?: string }) {
  const text = useTextStyles();
  return (
    <View style={styles.title}>
      <Text role="heading" style={[text.title, styles.titleText]}>
        {title}
      </Text>
      {count === undefined ? null : <Text style={[text.caption, look.muted, styles.count]}>{count}</Text>}
    </View>
  );
}

/** Labelled values, one to a line. A value is a text, a number or a view of its own. */
export function Spec({ rows }: { rows: readonly (readonly [label: string, value: ReactNode])[] }) {
  // Rows are keyed by position, so labels may repeat. The hairline goes under each row but the
  // last: of three rows, positions 0 and 1 get it. Strings and numbers are wrapped because React
  // Native takes bare text only inside a Text; other nodes stand as they are.
  const text = useTextStyles();
  return (
    <View style={[look.box, styles.spec]}>
      {rows.map(([label, value], position) => (
        <View key={position} style={[styles.row, position < rows.length - 1 && styles.divided]}>
          <Text style={[text.body, look.muted, styles.label]}>{label}</Text>
          <View style={styles.value}>
            {typeof value === 'string' || typeof value === 'number' ? (
              <Text style={text.body}>{value}</Text>
            ) : (
              value
            )}
          </View>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  pill: { alignSelf: 'flex-start', paddingVertical: 3 },
  hero: { gap: Spacing.sm },
  title: { flexDirection: 'row', alignItems: 'baseline', gap: Spacing.sm },
  titleText: { fontSize: 17, lineHeight: 24 },
  count: { fontVariant: ['tabular-nums'] },
  spec: { paddingVertical: 0, backgroundColor: Colors.cardBackground },
  row: { flexDirection: 'row', alignItems: 'center', gap: Spacing.sm, paddingVertical: 10 },
  divided: { borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: TONES.line },
  label: { width: 100 },
  value: { flex: 1 },
});
