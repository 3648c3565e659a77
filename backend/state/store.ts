import type { Id, Time, UserId } from '../../src/core/records/shared.ts';
import type { GiftOrderStatus } from '../../src/core/records/tokens.ts';

/** What a person would like to get from one agent. */
export interface Wish {
  id: Id;
  userId: UserId;
  agentId: Id;
  listingId: Id;
  createdAt: Time;
}

/** A wish that the agent has decided to grant. It outlives the wish. */
export interface GiftOrder extends Wish {
  wishId: Id;
  status: GiftOrderStatus;
}
