import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { DOUBLE_PRESS_MS } from '@/core/commands/commands';
import { microphone } from '@/platform/media/recording/microphone';
import { isTouchable } from '@/ui/sheets/testTouch';
import type { ChatTimelineViewModel } from '../shared/chatTimelineViewModel';
import { ChatInputView } from './ChatInputView';

let mockIsFocused = true;
jest.mock('expo-router', () => ({ useIsFocused: () => mockIsFocused }));
jest.mock('../consent/useAiDataSharingDialogGate', () => ({
  useAiDataSharingDialogGate: () => ({ ensureAiDataSharingAccepted: async () => true }),
}));
jest.mock('@/core/api/upload/uploads', () => ({
  initiateVoiceUploadSession: async () => ({ sessionId: 's1' }),
  uploadVoiceSessionChunk: async () => undefined,
}));

const viewOf = (viewModel: object) => (
  <ChatInputView
    viewModel={viewModel as ChatTimelineViewModel}
    bottomOffset={0}
    keyboardVisible={false}
    voiceAgentId="1"
  />
);

test('what was half-written is not sent by the second of two quick presses that lead to the chat', async () => {
  const clock = jest.spyOn(Date, 'now').mockReturnValue(1_800_000_000_000);
  const view = () => viewOf({ inputText: 'I am not sure', setComposerChromeHeight: () => {} });
  await render(view());
  // The chat may have been open already, under the page that leads there.
  for (const covers of [[], [false, true]]) {
    for (mockIsFocused of covers) await screen.rerender(view());
    expect(isTouchable(screen.getByLabelText('Send message'))).toBe(false);
    clock.mockReturnValue(Date.now() + DOUBLE_PRESS_MS);
    expect(isTouchable(screen.getByLabelText('Send message'))).toBe(true);
  }
});

test('a press on Send right after a recording has sent itself at its limit starts no new one', async () => {
  const clock = jest.spyOn(Date, 'now').mockReturnValue(1_800_000_000_000);
  const sendVoiceDraft = jest.fn();
  const viewModel = { inputText: '', sendVoiceDraft, setComposerChromeHeight: () => {} };
  await render(viewOf(viewModel));
  const start = jest.mocked(microphone.start);
  const pressMicrophone = () => act(async () => fireEvent.press(screen.getByLabelText('Voice input')));

  await pressMicrophone();
  const hear = start.mock.lastCall?.[0];
  await act(async () => hear?.({ pcm: new Uint8Array(2), durationMs: 100, rms: 0.1, elapsedMs: 60_000 }));
  expect(sendVoiceDraft).toHaveBeenCalledTimes(1);
  await pressMicrophone();
  expect(start).toHaveBeenCalledTimes(1);

  clock.mockReturnValue(Date.now() + DOUBLE_PRESS_MS);
  await pressMicrophone();
  expect(start).toHaveBeenCalledTimes(2);
});
