import { ScrollView, StyleSheet } from 'react-native';
import type { FeedItem } from '@/core/records/contents';
import { SIDEWAYS } from '@/ui/lists/sideways';
import { Spacing } from '@/ui/tokens';
import { MountedWidgetItemView } from '../extras/MountedWidgetItemView';

/** The tiles under a post that link to a room or to the marketplace. */
export function MountedWidgetListView({ item }: { item: Pick<FeedItem, 'id' | 'mountedWidgets'> }) {
  if (!item.mountedWidgets?.length) return null;
  return (
    <ScrollView
      // Resets the scroll position when a recycled card shows another post.
      key={item.id}
      {...SIDEWAYS}
      keyboardShouldPersistTaps="handled"
      bounces={false}
      contentContainerStyle={styles.row}
    >
      {item.mountedWidgets.map((widget) => (
        <MountedWidgetItemView key={`${widget.kind}:${widget.targetRef}:${widget.title}`} widget={widget} />
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({ row: { gap: Spacing.sm } });
