import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { DOUBLE_PRESS_MS } from '@/core/commands/commands';
import { AiDataSharingDialog } from './AiDataSharingDialog';
import { useAiDataSharingStore } from './aiDataSharingStore';

jest.mock('expo-router', () => ({ useIsFocused: () => true }));
jest.mock('@/navigation/useLeaveScreen', () => ({ useLeaveScreen: () => () => {} }));

test('the second of two quick presses on Send gives no consent', async () => {
  jest.useFakeTimers();
  const accept = jest.fn(async () => undefined);
  useAiDataSharingStore.setState({ activeRequest: true, accept });
  await render(<AiDataSharingDialog />);
  const press = () => fireEvent.press(screen.getByText('Agree and continue'));
  await press();
  expect(accept).not.toHaveBeenCalled();
  await act(() => jest.advanceTimersByTimeAsync(DOUBLE_PRESS_MS));
  await press();
  expect(accept).toHaveBeenCalledTimes(1);
});
