import { useRef, useState, type ReactElement } from 'react';
import { FlatList, StyleSheet, View, type GestureResponderEvent } from 'react-native';
import { useScrollRest } from '@/platform/scrolling/scrollRest';
import { SIDEWAYS } from '@/ui/lists/sideways';
import type { Size } from './previewRules';

interface PicturePagerProps<Picture> {
  pictures: readonly Picture[];
  initialIndex: number;
  isLocked?: boolean;
  onRest: (index: number) => void;
  renderPage: (picture: Picture, index: number, size: Size) => ReactElement;
}

/** Pages side by side, each as large as the room that the pager fills. */
export function PicturePager<Picture>(props: PicturePagerProps<Picture>) {
  const { pictures, initialIndex, isLocked = false, onRest, renderPage } = props;
  const [size, setSize] = useState<Size>({ width: 0, height: 0 });
  const { width, height } = size;
  const [isPinched, setIsPinched] = useState(false);
  const isMoving = useRef(false);
  const list = useRef<FlatList<Picture>>(null);
  const restedAt = useRef(initialIndex);
  const rest = useScrollRest({
    axis: 'x',
    step: width,
    count: pictures.length,
    onMove: () => (isMoving.current = true),
    onRest(index) {
      isMoving.current = false;
      restedAt.current = index;
      onRest(index);
    },
  });
  // Android's pager would take a pinch for a swipe. Locked while it moves, it would stay between two pages.
  const followFingers = ({ nativeEvent }: GestureResponderEvent) =>
    setIsPinched(nativeEvent.touches.length > 1 && !isMoving.current);
  return (
    <View
      style={styles.stage}
      onTouchStart={followFingers}
      onTouchEnd={followFingers}
      onTouchCancel={() => setIsPinched(false)}
      onLayout={({ nativeEvent: { layout } }) => {
        // A browser reports no room while another screen covers this one; the pager would lose its place.
        if (layout.width > 0 && layout.height > 0) setSize({ width: layout.width, height: layout.height });
      }}
    >
      {width > 0 ? (
        <FlatList
          {...rest}
          ref={list}
          // Pages change their width when a phone is unfolded. Until the next frame, Android scrolls among the old ones.
          onContentSizeChange={() =>
            requestAnimationFrame(() =>
              list.current?.scrollToOffset({ offset: width * restedAt.current, animated: false }),
            )
          }
          testID="picture-pager"
          tabIndex={0}
          {...SIDEWAYS}
          pagingEnabled
          scrollEnabled={pictures.length > 1 && !isLocked && !isPinched}
          data={pictures}
          // The same picture may come twice.
          keyExtractor={(_, index) => String(index)}
          getItemLayout={(_, index) => ({ index, length: width, offset: width * index })}
          initialScrollIndex={initialIndex}
          initialNumToRender={1}
          windowSize={3}
          // Android would detach what a page keeps off the screen for saving.
          removeClippedSubviews={false}
          renderItem={({ item, index }) => (
            <View style={{ width, height }}>{renderPage(item, index, size)}</View>
          )}
        />
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({ stage: { flex: 1 } });
