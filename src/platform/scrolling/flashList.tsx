import type { FlashListProps } from '@shopify/flash-list';

export { FlashList } from '@shopify/flash-list';

/** For a list whose new rows come in above the others: they move nothing, unless the list stands at its top. */
export const HOLDS_ROWS: FlashListProps<unknown>['maintainVisibleContentPosition'] = {
  autoscrollToTopThreshold: 10,
};
