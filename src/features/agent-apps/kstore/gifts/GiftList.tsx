/*
 * Gives the two lists the same spacing and the same point at which the next page is asked for.
 */
import type { ComponentProps } from 'react';
import { PagedListView } from '@/ui/lists/PagedListView';
import { Spacing } from '@/ui/tokens';

/** The list of the wishlist and of the orders. */
export function GiftList<Row>({
  bottomInset,
  ...props
}: ComponentProps<typeof PagedListView<Row>> & { bottomInset: number }) {
  // The props come last and win over these defaults; a contentContainerStyle from the caller would
  // replace the whole object, bottomInset included.
  return (
    <PagedListView
      gap={10}
      onEndReachedThreshold={0.45}
      contentContainerStyle={{
        paddingTop: Spacing.sm,
        paddingHorizontal: Spacing.xxl,
        paddingBottom: bottomInset,
      }}
      {...props}
    />
  );
}
