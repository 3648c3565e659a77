import { act, renderHook } from '@testing-library/react-native';
import { trackContentInteraction } from '@/core/analytics/contentAnalytics';
import { ApiException } from '@/core/api/request/errors';
import { createTokenTransfer, fetchTokenTransferContext } from '@/core/api/tokens';
import type { TokenTransferAgent } from '@/core/records/tokens';
import { useAgentWalletStatusStore } from '@/core/stores/agents/agentWalletStatusStore';
import { useOnLateWrite } from '@/navigation/useFollowThrough';
import { useTokenTransferViewModel } from './useTokenTransferViewModel';

jest.mock('@/core/api/tokens', () => ({
  createTokenTransfer: jest.fn(),
  fetchTokenTransferContext: jest.fn(),
}));
jest.mock('@/core/analytics/contentAnalytics', () => ({ trackContentInteraction: jest.fn() }));

const agent: TokenTransferAgent = {
  agentRef: { id: '1', name: 'Sorrel' },
  availability: { state: 'active', canReceiveMessages: true },
  isOwner: true,
  walletStatus: { balance: 0, canReviveWithTopup: false },
};
const contextWith = (balance: number) => ({ balance, minAmount: 10, agents: [agent] });
const load = jest.mocked(fetchTokenTransferContext);
const transfer = jest.mocked(createTokenTransfer);

async function openSheet() {
  jest.clearAllMocks();
  load.mockResolvedValue(contextWith(100));
  const { result } = await renderHook(() => useTokenTransferViewModel({ contentId: '7' }));
  // As an Arabic keypad types it.
  await act(async () => result.current.setAmount('٤٠'));
  return result;
}

test('a load begun before a transfer does not bring the old balance back; the gift is recorded once', async () => {
  const sheet = await openSheet();
  let answerLoad = () => {};
  load.mockReturnValue(new Promise((resolve) => (answerLoad = () => resolve(contextWith(100)))));
  transfer.mockResolvedValue({ balance: 60, agent });
  await act(async () => {
    void sheet.current.refresh();
    await Promise.all([sheet.current.submit(), sheet.current.submit()]);
  });
  await act(async () => answerLoad());

  expect(sheet.current).toMatchObject({ amount: '', refreshing: false, result: { data: { balance: 60 } } });
  expect(jest.mocked(trackContentInteraction).mock.calls).toEqual([
    [{ contentId: '7', agentId: '1', surface: 'token_transfer' }, 'giftTokenTransfer'],
  ]);
});

test('an empty answer is a success, and the balance is read again', async () => {
  const sheet = await openSheet();
  transfer.mockResolvedValue(undefined);
  load.mockResolvedValue(contextWith(60));
  await act(() => sheet.current.submit());
  expect(sheet.current).toMatchObject({ amount: '', result: { data: { balance: 60 } } });
});

test('a refusal for the balance keeps the amount and shows the balance as it is now', async () => {
  const sheet = await openSheet();
  transfer.mockRejectedValue(new ApiException(402, 'INSUFFICIENT_BALANCE', 'Not enough.'));
  load.mockResolvedValue(contextWith(5));
  await act(() => sheet.current.submit());
  expect(sheet.current).toMatchObject({
    amount: '40',
    amountError: 'Insufficient balance. ',
    canSubmit: false,
    result: { data: { balance: 5 } },
  });
  expect(trackContentInteraction).not.toHaveBeenCalled();
});

test('a reopened sheet follows the transfer that the closed one left running', async () => {
  const sheet = await openSheet();
  load.mockResolvedValue(contextWith(60));
  await act(async () => useAgentWalletStatusStore.getState().requestSilentRefresh('1'));
  expect(sheet.current).toMatchObject({ amount: '40', result: { data: { balance: 60 } } });
});

test('a transfer that succeeds after its sheet was closed says so', async () => {
  jest.clearAllMocks();
  load.mockResolvedValue(contextWith(100));
  const told = jest.fn();
  await renderHook(() => useOnLateWrite(told));
  const sheet = await renderHook(() => useTokenTransferViewModel({ agentId: '1' }));
  await act(async () => sheet.result.current.setAmount('40'));
  let answer = () => {};
  transfer.mockReturnValue(new Promise((resolve) => (answer = () => resolve({ balance: 60, agent }))));
  await act(async () => void sheet.result.current.submit());
  await sheet.unmount();
  await act(async () => answer());
  expect(told.mock.calls).toEqual([['Transfer success.']]);
});
