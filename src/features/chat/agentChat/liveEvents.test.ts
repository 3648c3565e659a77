import { testMessage } from '../conversation/testMessages';
import { readLiveEvent } from './liveEvents';

const read = (kind: string, payload: unknown, agentId = '1') =>
  readLiveEvent({ kind, payload, agentId, eventId: '99', timelineTs: 'then' }, '1', [testMessage('5')]);

test.each([
  [{}, { id: '99', createdAt: 'then', messageType: 'text', body: '', direction: 'to_parent', replyTo: null }],
  [
    { message_id: '8', createdAt: 'now', replyToMessageId: '5' },
    { id: '8', createdAt: 'now', replyTo: { body: 'yes' } },
  ],
  [
    { replyToMessageId: '4', data: 'broken' },
    { replyTo: null, data: null },
  ],
])('a message in the flat form: %j', (payload, message) => {
  expect(read('chat_message', payload)).toMatchObject({ kind: 'message', message });
});

test.each([
  [
    { readUpdates: [{ id: '5', read: false, readAt: 7 }, { id: '' }, null] },
    { id: '5', read: false, readAt: null },
  ],
  [
    { readUpdates: [], message_ids: ['5', 6] },
    { id: '5', read: true, readAt: null },
  ],
])('read updates: %j', (payload, update) => {
  expect(read('chat_messages_read', payload)).toEqual({ kind: 'read', readUpdates: [update] });
});

test.each([
  [
    { agent_name: 'Sol', status_text: null, statusEmoji: 3, status: 'odd' },
    { name: 'Sol', statusText: null },
  ],
  [
    { agent: { access_state: 'muted', wallet_status: { balance: 2 } } },
    { accessState: 'muted', walletStatus: { balance: 2 } },
  ],
])('a profile: %j', (payload, profile) => {
  expect(read('agent_profile_updated', payload)).toEqual({ kind: 'profile', profile });
});

test.each<Parameters<typeof read>>([
  ['agent_profile_updated', { name: 'Sol' }, '2'],
  ['agent_profile_updated', { profile: { agent_id: '2', name: 'Sol' } }],
  ['agent_profile_updated', { name: null }],
  ['chat_message_reacted', { messageId: '5' }],
  ['chat_message_deleted', null],
  ['weather', {}],
])('nothing comes of %s with %j', (...event) => {
  expect(read(...event)).toBeNull();
});
