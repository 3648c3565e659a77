import { storage } from '@/platform/storage';
import {
  AI_DATA_SHARING_VERSION as version,
  parsePersistedAiDataSharing,
  useAiDataSharingStore,
} from './aiDataSharingStore';

const consent = useAiDataSharingStore.getState;
beforeEach(() => useAiDataSharingStore.setState(useAiDataSharingStore.getInitialState()));

test.each([
  [JSON.stringify({ accepted: true, version }), { acceptedAt: null }],
  [JSON.stringify({ accepted: 'true', version }), null],
  [JSON.stringify({ accepted: true, version: 'older' }), null],
  ['{', null],
  [null, null],
])('the stored text %s', (text, expected) => {
  expect(parsePersistedAiDataSharing(text)).toEqual(expected);
});

test('a consent counts only once it is stored, and a late read does not lower it', async () => {
  let answerRead = (_: null) => {};
  jest.spyOn(storage, 'getItem').mockReturnValueOnce(new Promise((resolve) => (answerRead = resolve)));
  jest.spyOn(storage, 'setItem').mockRejectedValueOnce(new Error('Full.'));
  const read = consent().hydrate();
  const decision = consent().beginRequest();

  await expect(consent().accept()).rejects.toThrow('Full.');
  expect(consent()).toMatchObject({ accepted: false, activeRequest: true });
  await consent().accept();
  answerRead(null);
  await read;
  expect([await decision, consent().accepted]).toEqual([true, true]);
});
