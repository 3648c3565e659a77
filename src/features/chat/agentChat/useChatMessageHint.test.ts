/*
 * Checks which hints outlive a change of balance: the hook starts with a balance of 1, receives an
 * error code and is then rendered with another balance.
 */
import { act, renderHook } from '@testing-library/react-native';
import { ErrorCode } from '@/core/api/request/errors';
import { useChatMessageHint } from './useChatMessageHint';

// The hook asks for a router while rendering but uses it only on a press, so a mock that returns
// undefined is enough.
jest.mock('expo-router', () => ({ useRouter: jest.fn() }));

// From 1, a balance of 100 is a rise and 0 a fall. Only the rise withdraws a hint, and never the
// one about activation.
test.each([
  [ErrorCode.CHAT_AGENT_ZERO_BALANCE, 100, false],
  [ErrorCode.AGENT_TERMINATED, 100, false],
  [ErrorCode.CHAT_AGENT_ZERO_BALANCE, 0, true],
  [ErrorCode.CHAT_AGENT_NOT_ACTIVATED, 100, true],
])('a hint of %s, and then a balance of %d', async (code, balance, isShown) => {
  const agent = { agentId: '1001', isOwner: true };
  const { result, rerender } = await renderHook(useChatMessageHint, {
    initialProps: { ...agent, balance: 1 },
  });
  await act(async () => result.current.handleSendResolved(code));
  // Without this check, a hint that had never appeared would pass for one that was withdrawn.
  expect(result.current.messageHint).not.toBeNull();

  await rerender({ ...agent, balance });
  expect(result.current.messageHint !== null).toBe(isShown);
});
