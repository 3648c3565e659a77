/*
 * Finds a task, order or claim by id for the person who asks, and throws a refusal when it is
 * missing or not theirs to use. Route handlers call these lookups before they change anything, so
 * a refused request leaves the records as they were. Orders come back together with the asker's
 * role, which decides what that person may do next.
 */
import type { BountyOrder } from '../../../src/core/records/bounty.ts';
import type { Id, UserId } from '../../../src/core/records/shared.ts';
import { conflict, forbidden, notFound } from '../../refusals.ts';
import type { Claim, MarketTask, Order } from '../../state/market.ts';
import type { State } from '../../state.ts';
import { isPublished, roleIn } from './standing.ts';

type Role = BountyOrder['actorRole'];

export function taskOf(state: State, id: Id, me: UserId): MarketTask {
  const task = state.tasks.get(id);
  // Somebody else's unpublished bounty gets the same answer as an unknown id, so the refusal
  // doesn't tell that it exists.
  if (!task || (!isPublished(task) && task.issuerId !== me))
    throw notFound('This bounty is not here any more.');
  return task;
}

export function ownDraftOf(state: State, id: Id, me: UserId): MarketTask {
  const task = taskOf(state, id, me);
  // For another person's task this is reached only once it is published, because taskOf has
  // already refused the rest.
  if (task.issuerId !== me) throw forbidden('Somebody else posted this bounty.');
  if (task.status !== 'draft') throw conflict('This bounty has already been posted.');
  return task;
}

/** An order for one of its parties; with `roles`, only for those who may do what is asked. */
export function orderOf(
  state: State,
  id: Id,
  me: UserId,
  roles?: readonly Role[],
): { order: Order; role: Role } {
  const order = state.orders.get(id);
  if (!order) throw notFound('This order is not here any more.');
  const role = roleIn(state, me, order);
  if (role === null) throw forbidden('This order belongs to somebody else.');
  if (roles && !roles.includes(role)) throw forbidden('This is up to the other side of the order.');
  return { order, role };
}

export const ordersOf = (state: State, me: UserId): { order: Order; role: Role }[] =>
  [...state.orders.values()].flatMap((order) => {
    const role = roleIn(state, me, order);
    // The empty array makes flatMap drop an order that doesn't concern this person.
    return role === null ? [] : [{ order, role }];
  });

export function ownClaimOf(state: State, id: Id, me: UserId): Claim {
  const claim = state.claims.get(id);
  if (!claim) throw notFound('This claim is not here any more.');
  if (claim.userId !== me) throw forbidden('This claim belongs to somebody else.');
  return claim;
}
