import {
  addNotificationReceivedListener,
  dismissAllNotificationsAsync,
  unregisterForNotificationsAsync,
  type Notification,
} from 'expo-notifications';
import { push } from './push';

jest.unmock('./push');
jest.mock('expo-notifications', () => ({
  addNotificationReceivedListener: jest.fn(),
  dismissAllNotificationsAsync: jest.fn(async () => undefined),
  unregisterForNotificationsAsync: jest.fn(async () => undefined),
}));

const fields = { deeplink: '/content/7', title: 'Outer' };
const body = { title: 'Inner', sourceId: '7' };
const json = JSON.stringify(body);

const onReceived = jest.fn();

function receive(date: number, request: object): void {
  push.onReceived(onReceived);
  const notification = { date, request } as unknown as Notification;
  jest.mocked(addNotificationReceivedListener).mock.lastCall?.[0](notification);
}

/** The library's `data`, and the whole payload as each system delivers it. */
test.each([
  ['Android', body, { remoteMessage: { data: { ...fields, body: json } } }, { ...fields, ...body }],
  ['iOS', body, { payload: { ...fields, body } }, { ...fields, body }],
])('on %s the fields beside the body arrive too', (_, data, trigger, expected) => {
  receive(0, { identifier: '1', content: { data }, trigger: { type: 'push', ...trigger } });
  expect(onReceived).toHaveBeenLastCalledWith(
    expect.objectContaining({ data: expect.objectContaining(expected) }),
  );
});

test('a notification that replaces another one is told from it', () => {
  for (const date of [1, 2]) receive(date, { identifier: 'order-7', content: {}, trigger: null });
  const [first, second] = onReceived.mock.calls.slice(-2).map(([{ identifier }]) => identifier);
  expect(first).not.toBe(second);
});

test('what the last user was sent does not stay in the list, not even on a phone that gets no more pushes', async () => {
  jest.mocked(unregisterForNotificationsAsync).mockRejectedValueOnce(new Error('No Firebase'));
  await expect(push.withdrawToken()).rejects.toThrow('No Firebase');
  expect(dismissAllNotificationsAsync).toHaveBeenCalledTimes(1);
});
