import { useRef } from 'react';
import {
  ActivityIndicator,
  StyleSheet,
  View,
  type GestureResponderEvent,
  type RefreshControlProps,
} from 'react-native';

const PULL_PX = 120;

/** The list puts itself inside this view and gives it its own style. */
export function RefreshControl({
  refreshing,
  onRefresh,
  enabled = true,
  progressViewOffset = 0,
  style,
  children,
}: RefreshControlProps) {
  /** Where the finger was when the list came to rest at its top; null while it is scrolled. */
  const pulledFrom = useRef<number | null>(null);
  const isPulled = useRef(false);

  const follow = (event: GestureResponderEvent | MouseEvent) => {
    const wrapper: unknown = event.currentTarget;
    const scroller = wrapper instanceof Element ? wrapper.firstElementChild : null;
    const y = 'buttons' in event ? event.buttons === 1 && event.pageY : event.nativeEvent.touches[0]?.pageY;
    if (!y || !scroller || scroller.scrollTop > 0) {
      pulledFrom.current = null;
      isPulled.current = false;
      return;
    }
    pulledFrom.current ??= y;
    isPulled.current = y - pulledFrom.current >= PULL_PX;
  };
  const release = () => {
    const fires = isPulled.current && enabled && !refreshing;
    pulledFrom.current = null;
    isPulled.current = false;
    if (fires) onRefresh?.();
  };

  return (
    <View
      style={style}
      onTouchStart={follow}
      onTouchMove={follow}
      onTouchEnd={release}
      // A spread, because the types of `View` lack mouse events.
      {...{ onMouseDown: follow, onMouseMove: follow, onMouseUp: release }}
    >
      {children}
      {refreshing && (
        <ActivityIndicator color="#C8A96E" style={[styles.spinner, { top: progressViewOffset + 16 }]} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  spinner: { position: 'absolute', alignSelf: 'center', pointerEvents: 'none' },
});
