/*
 * Serves a person's conversations, inbox items and unread counts, and keeps track of their
 * devices. Lists are filtered to the person first, then sorted and cut into pages, and the views
 * shape only the rows of that page. Marking items as read changes them in place and then sends the
 * new counts to the devices.
 */
import { operations } from '../../operations.ts';
import { invalid } from '../../refusals.ts';
import { homeAgentOf, oracleOf, ownAgentOf, userOf } from '../lookups.ts';
import { cut, latest, page } from '../pages.ts';
import { advanceTask } from '../people/taskProgress.ts';
import { conversationEntryOf, inboxItemFor, itemsOf, lastActivityOf, scopesOf } from './inboxViews.ts';
import { announceUnread, categoryOf, unreadSummaryOf } from './unread.ts';

/** What is new for a person, and on which devices they hear of it. */
export const inbox = operations({
  'GET home/conversations': ({ me, state, query }) => {
    // Home shows its agent, and the Oracle is only ever met at the gate.
    const elsewhere = [homeAgentOf(state, userOf(state, me)).id, oracleOf(state).id];
    const listed = [...state.conversations.values()].filter(
      ({ userId, agentId, isArchived }) => userId === me && !isArchived && !elsewhere.includes(agentId),
    );
    // The latest activity decides the order; the id is passed along with it for conversations of
    // the same time.
    const { items, next } = cut(listed, (one) => latest(lastActivityOf(state, one), one.id), query);
    return page({ items: items.map((one) => conversationEntryOf(state, one)), next });
  },

  'GET messages/inbox': ({ me, state, query }) => {
    const { agentId, category } = query;
    // Naming an agent goes through the ownership check of ownAgentOf. Without one the scope is
    // null, which means the person's own items, not those of all scopes together.
    const listed = itemsOf(state, me, agentId ? ownAgentOf(state, agentId, me).id : null, category);
    const { items, next } = cut(listed, ({ timestamp, id }) => latest(timestamp, id), query, 30);
    const { data, meta } = page({ items: items.map((item) => inboxItemFor(state, item)), next });
    return { data, meta: { ...meta, scopes: scopesOf(state, me, category) } };
  },

  'GET messages/scopes': ({ me, state, query }) => ({ data: scopesOf(state, me, query.category) }),

  'GET messages/unread-summary': ({ me, state }) => ({ data: unreadSummaryOf(state, me) }),

  'POST messages/read': ({ me, state, live, body }) => {
    const { messageIds, agentId = null, category } = body;
    if (!Array.isArray(messageIds)) throw invalid('The messages come as a list of ids.');
    // Ids that are unknown, belong to somebody else or lie in another scope or category are
    // skipped without an error. Items read earlier are kept, so repeating a request returns the
    // same ids.
    const read = messageIds.flatMap((id) => {
      const item = state.inbox.get(id);
      const isMeant =
        item?.userId === me && item.agentId === agentId && (!category || categoryOf(item) === category);
      return item && isMeant ? [item] : [];
    });
    for (const item of read) item.read = true;
    // Has to follow the loop above, because the summary is counted afresh from the read flags.
    const unreadSummary = announceUnread(state, live, me);
    return { data: { unreadSummary, readMessageIds: read.map(({ id }) => id) } };
  },

  'POST devices': ({ me, state, body }) => {
    if (typeof body.deviceToken !== 'string' || !body.deviceToken) throw invalid('A device needs a token.');
    // A phone belongs to whoever signed in on it last.
    state.devices.set(body.deviceToken, { ...body, userId: me });
    advanceTask(userOf(state, me), 'enable_push_notifications');
  },

  'DELETE devices/{deviceToken}': ({ me, state, params }) => {
    // A token now registered to another person stays, so signing out late on a shared phone
    // doesn't silence its new user.
    if (state.devices.get(params.deviceToken)?.userId === me) state.devices.delete(params.deviceToken);
  },
});
