import { FlashList as PackageList, type FlashListProps, type FlashListRef } from '@shopify/flash-list';
import { useLayoutEffect, useRef, type ComponentProps, type Ref } from 'react';
import { View } from 'react-native';

/**
 * In the browser a layout event comes a timer after the resize, and goes to the handler that the view had back then.
 * A cell's handler holds its index, and FlashList throws if the list has become shorter than that in between. So the
 * event goes to the newest handler, as on a phone.
 */
function Cell({ onLayout, ...props }: ComponentProps<typeof View>) {
  const newest = useRef(onLayout);
  useLayoutEffect(() => {
    newest.current = onLayout;
  });
  return <View {...props} onLayout={(event) => newest.current?.(event)} />;
}

export function FlashList<T>(props: FlashListProps<T> & { ref?: Ref<FlashListRef<T>> }) {
  return <PackageList CellRendererComponent={Cell} {...props} />;
}
