import { act, renderHook } from '@testing-library/react-native';
import { createKeptState, createKeptValues } from './keptState';
import { signInAs } from './testSession';

test('what a page left behind waits for the next one, but not for the next user', async () => {
  signInAs('ada');
  const useAnswer = createKeptState({ text: '' });
  const open = async () => (await renderHook(() => useAnswer('order'))).result;
  const left = await open();
  const [, changeAsAda] = left.current;
  await act(async () => changeAsAda({ text: 'Too salty' }));
  expect((await open()).current[0]).toEqual({ text: 'Too salty' });

  await act(async () => signInAs('ben'));
  await act(async () => changeAsAda({ text: 'A late failure' }));
  expect(left.current[0]).toEqual({ text: '' });
  await act(async () => left.current[1]({ text: 'Fine' }));
  expect(left.current[0]).toEqual({ text: 'Fine' });
});

test('a request that ends under the next user keeps nothing for them', () => {
  signInAs('ada');
  const unsent = createKeptValues<string>();
  const ofAda = unsent.keptFor('post');
  ofAda.set('Hello');
  signInAs('ben');
  ofAda.set('Hello again');
  expect([ofAda.get(), unsent.keptFor('post').get()]).toEqual([undefined, undefined]);
});
