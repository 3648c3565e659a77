/*
 * Draws the pieces a paper receipt is put together from: a toothed edge, a barcode, dashed rules,
 * headings and rows of label and value. Text takes its look from one shared set of monospaced
 * styles, so lines from different pieces match. The toothed edge is filled with the exported paper
 * colour and has to meet paper of that same colour, or a seam shows. Bar widths come from the
 * receipt rules; the rest is laid out here.
 */
import { StyleSheet, Text, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { useTitleLines } from '@/ui/text/useTitleLines';
import { inkBlackAlpha } from '@/ui/tokens';
import { Mono, RoomColors } from '../roomLook';
import { barsOf } from './receiptRules';

export const PAPER_COLOR = '#FFFFFF';

/**
 * Forty teeth of 14 make a strip 560 wide, and the edge cuts off what is too much. Paper wider
 * than that would run out of teeth.
 */
const TOOTH = { width: 14, height: 9, count: 40 };
/**
 * A tooth is two relative strokes, 7 right and 9 down, then 7 right and 9 up. Each one therefore
 * ends at height 0, where the next begins, and Z closes the shape along the top.
 */
const TEETH = `M0 0${`l${TOOTH.width / 2} ${TOOTH.height}l${TOOTH.width / 2} ${-TOOTH.height}`.repeat(TOOTH.count)}Z`;

/** The teeth point down, unless `flipped`. */
export function ReceiptTearEdge({ flipped = false }: { flipped?: boolean }) {
  // Scaling by -1 mirrors the teeth to heights -9 to 0, outside the drawing; the shift by 9 brings
  // them back, with the tips at 0.
  return (
    <View style={styles.edge} testID="receipt-tear-edge">
      <Svg width={TOOTH.width * TOOTH.count} height={TOOTH.height}>
        <Path
          d={TEETH}
          fill={PAPER_COLOR}
          transform={flipped ? `translate(0 ${TOOTH.height}) scale(1 -1)` : undefined}
        />
      </Svg>
    </View>
  );
}

/**
 * Five bars for a digit, aligned at the bottom: eight digits give 40 bars. A value without digits
 * leaves an empty strip.
 */
export function ReceiptBarcode({ value }: { value: string }) {
  return (
    <View aria-hidden style={styles.barcode}>
      {barsOf(value).map((width, place) => (
        <View key={place} style={[styles.bar, { width }]} />
      ))}
    </View>
  );
}

/** The dashes wrap, and all but their first line is cut off: a limit of one line would end in an ellipsis. */
export const DashRule = () => (
  <View aria-hidden style={styles.rule}>
    <Text allowFontScaling={false} style={styles.dashes}>
      {'- '.repeat(60)}
    </Text>
  </View>
);

export const SectionTitle = ({ title }: { title: string }) => (
  <Text role="heading" style={[paperText.strong, styles.section]}>
    {title}
  </Text>
);

export function ReceiptRow({ label, value }: { label: string; value: number | string }) {
  const titleLines = useTitleLines();
  return (
    <View accessible style={styles.row}>
      <Text numberOfLines={titleLines} style={[paperText.plain, styles.label]}>
        {label}
      </Text>
      <Text style={paperText.strong}>{value}</Text>
    </View>
  );
}

export const paperText = StyleSheet.create({
  plain: { fontFamily: Mono.regular, fontSize: 12, lineHeight: 18, color: RoomColors.textSecondary },
  strong: { fontFamily: Mono.bold, fontSize: 12, lineHeight: 18, color: RoomColors.textPrimary },
  faint: { fontFamily: Mono.regular, fontSize: 10, lineHeight: 16, color: RoomColors.textMuted },
});

/**
 * The rule is as high as one line of dashes, 14 each: change both together, or a second line peeps
 * out.
 */
const styles = StyleSheet.create({
  edge: { height: TOOTH.height, overflow: 'hidden' },
  barcode: { height: 26, flexDirection: 'row', alignItems: 'flex-end', gap: 2, marginTop: 8 },
  bar: { height: 24, backgroundColor: RoomColors.textPrimary },
  rule: { height: 14, marginVertical: 10, overflow: 'hidden' },
  dashes: { fontFamily: Mono.regular, fontSize: 12, lineHeight: 14, color: inkBlackAlpha(0.3) },
  section: { marginBottom: 6 },
  row: { flexDirection: 'row', justifyContent: 'space-between', gap: 12, paddingVertical: 2 },
  label: { flexShrink: 1 },
});
