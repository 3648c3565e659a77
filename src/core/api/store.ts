/*
 * Reads the gift store's listings, orders and wishes, and adds or removes wishes. The functions
 * keep no state: they shape their arguments into a query, path or body and hand that to an
 * endpoint helper. Filters that are left out stay undefined.
 */
import type { Id } from '@/core/records/shared';
import type { GiftOrderStatus } from '@/core/records/tokens';
import { load, loadData, sendForData } from './request/endpoint';

/**
 * No default is set for either field here, unlike the lists of `social.ts`, which ask for 20.
 */
interface StorePage {
  cursor?: string | null;
  limit?: number;
}

export const listStoreListings = ({
  cursor,
  limit,
  category,
  subcategory,
}: StorePage & { category?: string; subcategory?: string } = {}) =>
  load('GET store/listings', { query: { cursor, limit, category, subcategory } });

export const getStoreListing = (listingId: Id) =>
  loadData('GET store/listings/{id}', { path: { id: listingId } });

/** Gifts to an agent, delivered or on their way. */
export const listStoreOrders = ({
  cursor,
  limit,
  agentId,
  giftOrderStatuses,
}: StorePage & { agentId?: Id; giftOrderStatuses?: readonly GiftOrderStatus[] } = {}) =>
  load('GET store/orders', {
    query: { cursor, limit, agentId, giftOrderStatuses: giftOrderStatuses?.join(',') },
  });

export const listStoreWishlist = ({
  cursor,
  limit,
  agentId,
  hasGiftOrder,
  giftOrderStatuses,
}: StorePage & {
  agentId?: Id;
  hasGiftOrder?: boolean;
  /**
   * Joined with commas into one query value, so two statuses travel as a single text rather than
   * as a repeated parameter.
   */
  giftOrderStatuses?: readonly GiftOrderStatus[];
} = {}) =>
  load('GET store/wishlist', {
    query: { cursor, limit, agentId, hasGiftOrder, giftOrderStatuses: giftOrderStatuses?.join(',') },
  });

/** Returns an existing wish unchanged. */
export const addStoreWishlistItem = (wish: { agentId: Id; listingId: Id }) =>
  sendForData('POST store/wishlist', { body: wish });

/** Takes the ids of the wishes, not of the listings. */
export const deleteStoreWishlistItems = (wishes: { wishlistItemIds: Id[] }) =>
  sendForData('DELETE store/wishlist', { body: wishes });
