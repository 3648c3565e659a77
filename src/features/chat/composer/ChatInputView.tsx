import { useIsFocused } from 'expo-router';
import { useEffect, useImperativeHandle, useRef, useState, type ReactNode, type Ref } from 'react';
import { LayoutAnimation, StyleSheet, View } from 'react-native';
import { DOUBLE_PRESS_MS, useCommand, useLane } from '@/core/commands/commands';
import type { Id } from '@/core/records/shared';
import { lastWordCorrected } from '@/platform/text/autocorrection';
import { keyboard } from '@/platform/text/keyboard';
import { useDoublePressGuard } from '@/ui/sheets/useDoublePressGuard';
import { Spacing } from '@/ui/tokens';
import { useAiDataSharingDialogGate } from '../consent/useAiDataSharingDialogGate';
import type { AttachmentKind, ChatTimelineViewModel } from '../shared/chatTimelineViewModel';
import { ChatVoiceRecordingBar } from '../voice/ChatVoiceRecordingBar';
import { useVoiceRecording } from '../voice/useVoiceRecording';
import { ChatAttachmentsDrawer } from './ChatAttachmentsDrawer';
import { ChatInputQuoteView } from './ChatInputQuoteView';
import { ChatMicrophonePermissionDialog } from './ChatMicrophonePermissionDialog';
import { ChatSnackbar } from './ChatSnackbar';
import { ComposerBar } from './ComposerBar';

export interface ChatInputHandle {
  /** Ends when no keyboard or recording is left open. The drawer leaves with the composer. */
  prepareForDesktopFullscreen(): Promise<void>;
}

interface ChatInputViewProps {
  ref?: Ref<ChatInputHandle>;
  viewModel: ChatTimelineViewModel;
  /** Of its lower edge, above the bottom of its host. */
  bottomOffset: number;
  keyboardVisible: boolean;
  agentName?: string;
  /** Whom recordings are uploaded for. */
  voiceAgentId: Id | null;
  /** Stands right above the bar. */
  topAccessory?: ReactNode;
  disabled?: boolean;
  onPickAttachment?: (kind: AttachmentKind) => void;
}

/** The composer. Nothing that the user wrote or picked passes it without their consent to AI data sharing. */
export function ChatInputView({ ref, ...props }: ChatInputViewProps) {
  const {
    viewModel,
    bottomOffset,
    keyboardVisible,
    topAccessory,
    disabled = false,
    onPickAttachment,
  } = props;
  const { inputText, sendError, quotedMessage, sendText } = viewModel;
  const { ensureAiDataSharingAccepted } = useAiDataSharingDialogGate();
  const drawer = useDrawer(keyboardVisible);
  const lane = useLane();
  const voice = useVoiceRecording({
    agentId: props.voiceAgentId,
    onSendVoiceDraft: viewModel.sendVoiceDraft,
  });
  const error = sendError || voice.state.error;
  // "Send message" may stand where "Back to chat" has just been pressed, with a half-written text beside it.
  const guard = useDoublePressGuard(useIsFocused());

  useImperativeHandle(ref, () => ({
    prepareForDesktopFullscreen() {
      keyboard.dismiss();
      return voice.abort();
    },
  }));

  // The microphone takes the place of a send button: the second of two quick presses is not meant for it.
  const sendPressedAt = useRef(0);
  const pressSend = (sendOff: () => Promise<unknown>) => {
    sendPressedAt.current = Date.now();
    void sendOff();
  };
  // At its limit a recording sends itself, and a press on its button comes too late.
  useEffect(
    () => (voice.isAtLimit ? () => void (sendPressedAt.current = Date.now()) : undefined),
    [voice.isAtLimit],
  );

  const send = useCommand(
    async () => {
      // A blank text shares nothing; the conversation refuses it in words.
      if (inputText.trim()) {
        if (!(await ensureAiDataSharingAccepted())) return;
        await lastWordCorrected();
      }
      sendText();
    },
    { lane },
  );

  const pick = useCommand(
    async (kind: AttachmentKind) => {
      if (disabled || (kind !== 'transfer' && !(await ensureAiDataSharingAccepted()))) return;
      drawer.setOpen(false);
      onPickAttachment?.(kind);
    },
    { lane },
  );

  const startVoice = useCommand(
    async () => {
      // The clock may have been set back since.
      const isSecondPress = Math.abs(Date.now() - sendPressedAt.current) < DOUBLE_PRESS_MS;
      if (isSecondPress || !(await ensureAiDataSharingAccepted())) return;
      drawer.setOpen(false);
      keyboard.dismiss();
      await voice.start();
    },
    { lane },
  );

  return (
    <View
      {...guard}
      onLayout={({ nativeEvent }) => viewModel.setComposerChromeHeight(nativeEvent.layout.height)}
      style={[styles.composer, { bottom: bottomOffset }]}
    >
      {error ? (
        <ChatSnackbar
          standsAlone={Boolean(topAccessory)}
          title={error}
          onClose={() => (sendError ? viewModel.setSendError(null) : voice.clearError())}
        />
      ) : null}
      {quotedMessage && !error ? (
        <ChatInputQuoteView quotedMessage={quotedMessage} onClear={() => viewModel.setQuotedMessage(null)} />
      ) : null}
      {topAccessory}
      {voice.isRecording ? (
        <ChatVoiceRecordingBar
          durationMs={voice.state.durationMs}
          waveform={voice.state.waveform}
          stopping={voice.state.mode === 'stopping'}
          onCancel={() => void voice.abort()}
          onSend={() => pressSend(voice.stopAndSend)}
        />
      ) : (
        <ComposerBar
          text={inputText}
          agentName={props.agentName}
          disabled={disabled}
          isDrawerOpen={drawer.isOpen}
          isPicking={viewModel.isPicking}
          onChangeText={viewModel.setInputText}
          onFocus={() => drawer.setOpen(false)}
          onToggleDrawer={() => drawer.setOpen(!drawer.isOpen)}
          onSend={() => pressSend(send)}
          onStartVoice={() => void startVoice()}
        />
      )}
      {drawer.isOpen ? <ChatAttachmentsDrawer onPick={(kind) => void pick(kind)} /> : null}
      <ChatMicrophonePermissionDialog
        visible={voice.state.permissionDialogVisible}
        onClose={voice.hidePermissionDialog}
      />
    </View>
  );
}

/** The drawer and the keyboard take turns under the bar. */
function useDrawer(keyboardVisible: boolean) {
  const [isOpen, setIsOpen] = useState(false);
  // Only a keyboard that comes up closes it: one that is on its way down is still reported.
  const [wasKeyboardVisible, setWasKeyboardVisible] = useState(keyboardVisible);
  if (keyboardVisible !== wasKeyboardVisible) {
    setWasKeyboardVisible(keyboardVisible);
    if (keyboardVisible) setIsOpen(false);
  }

  const setOpen = (opens: boolean) => {
    if (opens === isOpen) return;
    if (opens) keyboard.dismiss();
    LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut);
    setIsOpen(opens);
  };
  return { isOpen, setOpen };
}

const styles = StyleSheet.create({
  composer: { position: 'absolute', left: 0, right: 0, paddingVertical: Spacing.xs },
});
