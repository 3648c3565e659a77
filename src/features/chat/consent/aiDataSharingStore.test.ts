import { act, renderHook, waitFor } from '@testing-library/react-native';
import { storage } from '@/platform/storage';
import {
  AI_DATA_SHARING_VERSION as version,
  parsePersistedAiDataSharing,
  useAiDataSharingStore,
} from './aiDataSharingStore';
import { useAiDataSharingDialogGate } from './useAiDataSharingDialogGate';

const mockPush = jest.fn();
jest.mock('expo-router', () => ({ useIsFocused: () => true, useRouter: () => ({ push: mockPush }) }));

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

test('a question whose dialog never opened does not keep the next chat from asking', async () => {
  useAiDataSharingStore.setState({ hasHydrated: true });
  const ask = async () => {
    const { result } = await renderHook(useAiDataSharingDialogGate);
    const answer = jest.fn();
    await act(async () => void result.current.ensureAiDataSharingAccepted().then(answer));
    return answer;
  };
  const first = await ask();
  await ask();
  await waitFor(() => expect(first).toHaveBeenCalledWith(false));
  expect(mockPush).toHaveBeenCalledTimes(2);
});
