import { fetchConversation } from '@/core/api/home';
import { ApiException, connectionFailure } from '@/core/api/request/errors';
import { sendIntroToAgent } from '@/core/api/social';
import { signInAs } from '@/core/session/testSession';
import { testMessage } from '../conversation/testMessages';
import { Hello } from './introductions';

jest.mock('@/core/api/home', () => ({ fetchConversation: jest.fn() }));
jest.mock('@/core/api/social', () => ({ sendIntroToAgent: jest.fn() }));

test('nothing overtakes a hello, a refused one may be repeated, and one whose page fails counts as sent', async () => {
  const hello = new Hello('1', true);
  expect(() => hello.assertMayGo('material')).toThrow('Say hi with a text message first.');

  jest.mocked(sendIntroToAgent).mockRejectedValueOnce(new ApiException(429, 'DM_RATE_LIMITED', 'Slowly.'));
  const refused = hello.send('Hi');
  expect(hello.refusal([])).toMatch("haven't replied");
  expect(() => hello.assertMayGo('text')).toThrow("haven't replied");
  await expect(refused).rejects.toMatchObject({ msg: 'Slowly.' });
  expect([hello.isPending, hello.refusal([])]).toEqual([true, null]);

  jest.mocked(fetchConversation).mockRejectedValueOnce(new Error('Lost.'));
  expect(await hello.send('Hi')).toEqual({});
  expect(hello.refusal([testMessage('1')])).toMatch("haven't replied");
  expect(() => hello.assertMayGo('voice')).not.toThrow();
  expect(hello.refusal([testMessage('2', 0, { direction: 'to_parent' })])).toBeNull();
});

test('the same words from long ago are not taken for a hello whose answer is lost', async () => {
  const earlier = testMessage('1', 0, {
    direction: 'to_agent',
    body: 'Hi',
    createdAt: '2020-01-01T00:00:00Z',
  });
  jest
    .mocked(fetchConversation)
    .mockResolvedValueOnce({ data: [earlier], meta: { cursor: null, hasMore: false } });
  jest.mocked(sendIntroToAgent).mockRejectedValueOnce(connectionFailure('cut'));
  await expect(new Hello('2', true).send('Hi')).rejects.toMatchObject({ statusCode: 0 });
});

test('a hello that was not needed does not go on as a message of the next user', async () => {
  signInAs('ada');
  jest.mocked(sendIntroToAgent).mockRejectedValueOnce(new ApiException(409, 'CONFLICT', 'Known.'));
  const sent = new Hello('3', true).send('Hi');
  signInAs('cleo');
  await expect(sent).rejects.toThrow('signed out');
});
