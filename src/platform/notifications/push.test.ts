import { addNotificationReceivedListener, type Notification } from 'expo-notifications';
import { push } from './push';

jest.unmock('./push');
jest.mock('expo-notifications', () => ({ addNotificationReceivedListener: jest.fn() }));

const fields = { deeplink: '/content/7', title: 'Outer' };
const body = { title: 'Inner', sourceId: '7' };
const json = JSON.stringify(body);

/** The library's `data`, and the whole payload as each system delivers it. */
test.each([
  ['Android', body, { remoteMessage: { data: { ...fields, body: json } } }, { ...fields, ...body }],
  ['iOS', body, { payload: { ...fields, body } }, { ...fields, body }],
])('on %s the fields beside the body arrive too', (_, data, trigger, expected) => {
  const onReceived = jest.fn();
  push.onReceived(onReceived);
  const request = { identifier: '1', content: { data }, trigger: { type: 'push', ...trigger } };
  const notification = { date: 0, request } as unknown as Notification;
  jest.mocked(addNotificationReceivedListener).mock.lastCall?.[0](notification);
  expect(onReceived).toHaveBeenCalledWith(
    expect.objectContaining({ data: expect.objectContaining(expected) }),
  );
});
