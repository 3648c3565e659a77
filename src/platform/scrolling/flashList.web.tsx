import { FlashList as PackageList, type FlashListProps, type FlashListRef } from '@shopify/flash-list';
import {
  useEffectEvent,
  useLayoutEffect,
  type CSSProperties,
  type ReactNode,
  type Ref,
  type RefObject,
} from 'react';

interface CellProps {
  ref: RefObject<HTMLDivElement | null>;
  /** Position and size, which are valid CSS as they are. The transform of an inverted list would not be. */
  style: CSSProperties;
  onLayout: (event: { nativeEvent: { layout: { width: number; height: number } } }) => void;
  children: ReactNode;
}

/** Without `contain`, a browser repaints all cells when one changes. The margin leaves room for shadows. */
const CONTAINED: CSSProperties = { display: 'flex', contain: 'content', overflowClipMargin: '48px' };

/**
 * Not a `View`: moving one is slow, and it fires `onLayout` only some time after the resize.
 */
function Cell({ ref, style, onLayout, children }: CellProps) {
  const tell = useEffectEvent(onLayout);
  useLayoutEffect(() => {
    const cell = ref.current;
    if (!cell) return;
    const sizes = new ResizeObserver(() =>
      tell({ nativeEvent: { layout: { width: cell.clientWidth, height: cell.clientHeight } } }),
    );
    sizes.observe(cell);
    return () => sizes.disconnect();
  }, [ref]);

  return (
    <div ref={ref} style={{ ...CONTAINED, ...style }}>
      {children}
    </div>
  );
}

/** A browser would also hold them at the top, and leave the new rows out of sight. */
export const HOLDS_ROWS = { disabled: true };

export function FlashList<T>(props: FlashListProps<T> & { ref?: Ref<FlashListRef<T>> }) {
  return <PackageList CellRendererComponent={Cell} {...props} />;
}
