import { act, renderHook } from '@testing-library/react-native';
import { appState } from '@/platform/app/appState';
import { createKeptState, createKeptText, createKeptValues } from './keptState';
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

test('a text outlasts the app that ends in the background, unless it was sent before', async () => {
  signInAs('ada');
  let turn: (phase: 'active' | 'background') => void = () => {};
  jest.spyOn(appState, 'subscribe').mockImplementation((listener) => {
    turn = listener;
    return () => {};
  });
  /** Each run of the app has a memory of its own. */
  const start = async () => {
    const useReason = createKeptText('reason', { text: '' });
    return (await renderHook(() => useReason('order'))).result;
  };
  const first = await start();
  await act(async () => first.current[1]({ text: 'Too salty' }));
  await act(async () => turn('background'));
  const second = await start();
  expect(second.current[0]).toEqual({ text: 'Too salty' });

  await act(async () => turn('background'));
  await act(async () => turn('active'));
  await act(async () => second.current[1]({ text: '' }));
  await act(async () => turn('background'));
  expect((await start()).current[0]).toEqual({ text: '' });
});

test.each([
  { outlastsView: false, left: '' },
  { outlastsView: true, left: 'Too salty' },
])('an app that ends after a view has closed leaves of its text: "$left"', async ({ outlastsView, left }) => {
  signInAs('ada');
  const start = () => {
    const useNote = createKeptText('note', { text: '' }, outlastsView);
    return renderHook(() => useNote('order'));
  };
  const closed = await start();
  await act(async () => closed.result.current[1]({ text: 'Too salty' }));
  await closed.unmount();
  expect((await start()).result.current[0]).toEqual({ text: left });
});
