import type { GiftOrderStatus, StoreListing } from '@/core/records/tokens';

/** A card with much to say gets a taller picture, which staggers the two columns. */
export const coverAspectOf = ({ title, description }: Pick<StoreListing, 'title' | 'description'>): number =>
  description.length > 80 || title.length > 26 ? 1 : 1.24;

/** The stages of a gift as the user is told them: each is a filter of the orders and a chip on a row. */
export const GIFT_STAGES = [
  { key: 'processing', labelKey: 'kstore.filters.processing', statuses: ['created'] },
  { key: 'done', labelKey: 'kstore.filters.done', statuses: ['fulfilled'] },
  { key: 'not_completed', labelKey: 'kstore.filters.notCompleted', statuses: ['failed', 'cancelled'] },
] as const;

export type GiftStage = (typeof GIFT_STAGES)[number];
export type OrderFilter = 'all' | GiftStage['key'];

export const giftStageOf = (status: string | null | undefined): GiftStage | undefined =>
  GIFT_STAGES.find(({ statuses }) => statuses.some((known) => known === status));

export const statusesOf = (filter: OrderFilter): readonly GiftOrderStatus[] | undefined =>
  GIFT_STAGES.find(({ key }) => key === filter)?.statuses;

/** What the wishlist button of a listing's page is for; `off` looks like `add` and takes no press. */
export type WishMode = 'add' | 'off' | 'remove' | 'removed';

export interface ListingOrigin {
  agentId?: string;
  wishlistItemId?: string;
  wishlistAction?: string;
}

export function wishModeOf(
  { agentId, wishlistItemId, wishlistAction }: ListingOrigin,
  isRemoved: boolean,
): WishMode {
  if (wishlistItemId?.trim()) return isRemoved ? 'removed' : 'remove';
  return agentId && wishlistAction !== 'disabled' ? 'add' : 'off';
}
