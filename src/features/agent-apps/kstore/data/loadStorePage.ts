import { rethrowAs } from '@/core/api/request/errors';
import { listPage, type ListPage } from '@/core/lists/pages';
import type { Page } from '@/core/records/shared';
import type { StoreListing } from '@/core/records/tokens';
import { useStoreListingStore } from './storeListingStore';

export const STORE_PAGE_SIZE = 20;

/** A page of any of kStore's lists; the listings on it go into the cache. */
export async function loadStorePage<Row>(
  request: Promise<Page<Row>>,
  listingOf: (row: Row) => StoreListing,
  failedText: string,
): Promise<ListPage<Row>> {
  const page = await request.then(({ data, meta }) => listPage(data, meta)).catch(rethrowAs(failedText));
  useStoreListingStore.getState().upsertListings(page.items.map(listingOf));
  return page;
}
