/*
 * Drives Hello and IncomingRequest through their stages with the server calls mocked. Each Hello
 * starts out pending; from there send, confirm and follow move it, and the assertions read the
 * result from isPending, refusal and assertMayGo. A mocked failure is queued for one call, after
 * which the bare mock returns undefined, which counts as success for a send but makes a page fetch
 * fail. The tests that send use different agent ids, because writeOnce is keyed by agent and text.
 */
import { fetchConversation } from '@/core/api/home';
import { ApiException, connectionFailure } from '@/core/api/request/errors';
import { respondDmRequest, sendIntroToAgent } from '@/core/api/social';
import { signInAs } from '@/core/session/testSession';
import { testMessage } from '../conversation/testMessages';
import { Hello, IncomingRequest } from './introductions';

jest.mock('@/core/api/home', () => ({ fetchConversation: jest.fn() }));
jest.mock('@/core/api/social', () => ({ sendIntroToAgent: jest.fn(), respondDmRequest: jest.fn() }));

test('nothing overtakes a hello, a refused one may be repeated, and one whose page fails counts as sent', async () => {
  const hello = new Hello('1', true);
  // While the hello is pending a text may go, since it becomes the hello itself. Other kinds have
  // to wait for it.
  expect(() => hello.assertMayGo('material')).toThrow('Say hi with a text message first.');

  jest.mocked(sendIntroToAgent).mockRejectedValueOnce(new ApiException(429, 'DM_RATE_LIMITED', 'Slowly.'));
  // Not awaited yet: send sets the stage to underWay before its first await, so the next two
  // checks see a hello in flight. That stage refuses even with an empty message list.
  const refused = hello.send('Hi');
  expect(hello.refusal([])).toMatch("haven't replied");
  expect(() => hello.assertMayGo('text')).toThrow("haven't replied");
  await expect(refused).rejects.toMatchObject({ msg: 'Slowly.' });
  expect([hello.isPending, hello.refusal([])]).toEqual([true, null]);

  jest.mocked(fetchConversation).mockRejectedValueOnce(new Error('Lost.'));
  // Both attempts to find the stored message fail, so conversationMessage is undefined, which
  // toEqual treats as absent. The stage is sent all the same.
  expect(await hello.send('Hi')).toEqual({});
  expect(hello.refusal([testMessage('1')])).toMatch("haven't replied");
  expect(() => hello.assertMayGo('voice')).not.toThrow();
  expect(hello.refusal([testMessage('2', 0, { direction: 'to_parent' })])).toBeNull();
});

// Each row fails a different condition for being new: the first message is too old, the second is
// recent but was on screen before the send. Neither may pass for the lost hello, so the connection
// failure, status 0, has to reach the caller.
test.each([
  ['long ago', testMessage('1', 0, { body: 'Hi', createdAt: '2020-01-01T00:00:00Z' }), []],
  ['shown before', testMessage('1', 0, { body: 'Hi', createdAt: new Date().toISOString() }), [{ id: '1' }]],
])('the same words, %s, are not taken for a hello whose answer is lost', async (_, earlier, shown) => {
  jest
    .mocked(fetchConversation)
    .mockResolvedValueOnce({ data: [earlier], meta: { cursor: null, hasMore: false } });
  jest.mocked(sendIntroToAgent).mockRejectedValueOnce(connectionFailure('cut'));
  // The ids become 20 and 21, which gives each row its own writeOnce key.
  await expect(new Hello(`2${shown.length}`, true).send('Hi', shown)).rejects.toMatchObject({
    statusCode: 0,
  });
});

test('nor are they, unanswered, for a later hello that the server has taken', async () => {
  const hi = (id: string) => testMessage(id, 0, { body: 'Hi' });
  jest.mocked(sendIntroToAgent).mockResolvedValueOnce({});
  jest
    .mocked(fetchConversation)
    .mockResolvedValueOnce({ data: [hi('2'), hi('1')], meta: { cursor: null, hasMore: false } });
  // After a successful send the search has no since, so both messages match by text and the first
  // of the page, id 2, is taken.
  expect(await new Hello('7', true).send('Hi')).toEqual({ conversationMessage: hi('2') });
});

test('a hello that turns up in the conversation after all is not followed by another', () => {
  const hello = new Hello('3', true);
  hello.confirm();
  expect([hello.isPending, hello.refusal([testMessage('1')])]).toEqual([
    false,
    expect.stringMatching("haven't replied"),
  ]);
});

test('once a hello is deleted, the next text is one again', () => {
  const hello = new Hello('4', true);
  hello.confirm();
  hello.follow([testMessage('1')]);
  expect(hello.isPending).toBe(false);
  // With no messages left there is nothing to wait for, even though the stage is still sent until
  // follow sees the empty list.
  expect(hello.refusal([])).toBeNull();
  hello.follow([]);
  expect(hello.isPending).toBe(true);
});

test('an agent that has answered needs no hello, except to retry one, and no other answer', () => {
  const [answer, hello] = [testMessage('1', 0, { direction: 'to_parent' }), new Hello('5', true)];
  // The id msg-1 counts as made on the device, so this text may be a hello whose answer was lost,
  // and the stage stays pending despite the answer.
  hello.follow([answer, testMessage('msg-1')]);
  expect(hello.isPending).toBe(true);
  hello.follow([answer]);
  expect(() => hello.assertMayGo('material')).not.toThrow();

  const greeted = new Hello('6', true);
  greeted.confirm();
  greeted.follow([testMessage('2'), answer]);
  expect(greeted.refusal([testMessage('2')])).toBeNull();
});

test('a request is accepted once, after a failure by the next call, and one that was answered counts', async () => {
  const respond = jest.mocked(respondDmRequest);
  const request = new IncomingRequest('1');
  respond.mockRejectedValueOnce(new ApiException(500, 'INTERNAL_ERROR', 'Stuck.'));
  // The awaits run in order: the 500 releases the request, the second call accepts it, and the
  // third returns false without asking the server.
  expect([await request.accept(), await request.accept(), await request.accept()]).toEqual([
    false,
    true,
    false,
  ]);
  respond.mockRejectedValueOnce(new ApiException(409, 'CONFLICT', 'Answered.'));
  const reopened = new IncomingRequest('1');
  expect([await reopened.accept(), await reopened.accept()]).toEqual([true, false]);
  // Two calls come from the first request and one from the reopened one, where the 409 counts as
  // accepted.
  expect(respond).toHaveBeenCalledTimes(3);
});

test('a hello that was not needed does not go on as a message of the next user', async () => {
  signInAs('ada');
  jest.mocked(sendIntroToAgent).mockRejectedValueOnce(new ApiException(409, 'CONFLICT', 'Known.'));
  // The user check is taken before the first await, while ada is signed in. The 409 arrives after
  // the switch, so the check throws where null would have told the caller to send the text as an
  // ordinary message.
  const sent = new Hello('3', true).send('Hi');
  signInAs('cleo');
  await expect(sent).rejects.toThrow('signed out');
});
