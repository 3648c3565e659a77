/*
 * Lays out a scrolling page in two columns, each as wide as a widget. The left one takes the first
 * widget, medium icon 0 and small icons 2 to 4; the right one takes medium icon 1, small icons 5
 * and 6 and the second widget. Items are picked by index, so the order of the list alone decides
 * what stands where.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useTextFace } from '@/ui/text/useTextFace';
import { Spacing } from '@/ui/tokens';
import { scaledWithin, WIDGET_SIZE } from '../desktopGeometry';
import { AgentDesktopIconItemView } from '../icons/AgentDesktopIconItemView';
import { AgentDesktopMediumIconView } from '../icons/AgentDesktopMediumIconView';
import { iconLook } from '../icons/iconLook';
import type { DesktopWidget } from '../widgets/renderDesktopWidgetCard';
import { ScrollingPage, type PageProps } from './ScrollingPage';

/**
 * The room that both columns and the gap between them need; on a narrower page everything is
 * scaled down, and on a wider one nothing grows.
 */
const LEAST_WIDTH = 2 * WIDGET_SIZE + Spacing.lg;

/** Two widgets, two medium and five small icons in two columns; what is missing leaves no gap. */
export function AgentDesktopAppCollageView({ width, appItems, widgets, onItemClicked }: PageProps) {
  // The margin can be negative: the right column's -30 reaches into the page's 32 points of top
  // padding and, before scaling, leaves 2 of them.
  const mediumIcon = (at: number, marginTop: number) =>
    appItems[at] ? (
      <View style={{ marginTop }}>
        <AgentDesktopMediumIconView item={appItems[at]} onItemClicked={onItemClicked} />
      </View>
    ) : null;
  // `until` is exclusive, as in slice. With six items the row from 5 until 7 shows one icon; with
  // five it is not rendered, and its margin goes with it.
  const smallRow = (from: number, until: number, marginTop: number) =>
    appItems.length > from ? (
      <View style={[styles.smallRow, { marginTop }]}>
        {appItems.slice(from, until).map((item) => (
          <AgentDesktopIconItemView key={item.id} variant="small" item={item} onItemClicked={onItemClicked} />
        ))}
      </View>
    ) : null;

  return (
    <ScrollingPage above={32} below={51}>
      <View style={[styles.columns, scaledWithin(width, Math.min(1, width / LEAST_WIDTH))]}>
        <View style={styles.column}>
          <WidgetBlock widget={widgets[0]} marginTop={0} />
          {mediumIcon(0, 2)}
          {smallRow(2, 4, 10)}
          {smallRow(4, 5, 28)}
        </View>
        <View style={styles.column}>
          {mediumIcon(1, -30)}
          {smallRow(5, 7, 10)}
          <WidgetBlock widget={widgets[1]} marginTop={28} />
        </View>
      </View>
    </ScrollingPage>
  );
}

function WidgetBlock({ widget, marginTop }: { widget: DesktopWidget | undefined; marginTop: number }) {
  const face = useTextFace();
  // Without a card the label and the margin go too. The widget itself is undefined when the list
  // is shorter than two.
  if (!widget?.card) return null;
  const label = widget.item.label.trim();
  return (
    <View style={[styles.block, { marginTop }]}>
      {widget.card}
      {label ? (
        <Text numberOfLines={1} allowFontScaling={false} style={[iconLook.inkLabel, face('500')]}>
          {label}
        </Text>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  columns: { flexDirection: 'row', justifyContent: 'space-between' },
  column: { width: WIDGET_SIZE },
  block: { gap: 10 },
  smallRow: { flexDirection: 'row', gap: 33 },
});
