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
  /** Its place and size, which read the same in CSS; the flip of an inverted list would not. */
  style: CSSProperties;
  onLayout: (event: { nativeEvent: { layout: { width: number; height: number } } }) => void;
  children: ReactNode;
}

/** Unless cells stay within their bounds, a browser paints them all again when one changes. Shadows get a margin. */
const CONTAINED: CSSProperties = { display: 'flex', contain: 'content', overflowClipMargin: '48px' };

/**
 * No `View`: that is dear to move, and its layout event comes a timer after the resize, to the handler that it had
 * back then. A cell's handler holds its index, and FlashList throws if the list has become shorter than that.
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

export function FlashList<T>(props: FlashListProps<T> & { ref?: Ref<FlashListRef<T>> }) {
  return <PackageList CellRendererComponent={Cell} {...props} />;
}
