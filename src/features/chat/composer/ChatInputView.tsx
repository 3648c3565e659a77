import { useState, type ReactNode } from 'react';
import { LayoutAnimation, StyleSheet, View } from 'react-native';
import { useCommand, useLane } from '@/core/commands/commands';
import { keyboard } from '@/platform/keyboard';
import { Spacing } from '@/ui/tokens';
import { useAiDataSharingDialogGate } from '../consent/useAiDataSharingDialogGate';
import type { AttachmentKind, ChatTimelineViewModel } from '../shared/chatTimelineViewModel';
import { ChatAttachmentsDrawer } from './ChatAttachmentsDrawer';
import { ChatInputQuoteView } from './ChatInputQuoteView';
import { ChatSnackbar } from './ChatSnackbar';
import { ComposerBar } from './ComposerBar';

interface ChatInputViewProps {
  viewModel: ChatTimelineViewModel;
  /** Of its lower edge, above the bottom of its host. */
  bottomOffset: number;
  keyboardVisible: boolean;
  agentName?: string;
  /** Stands right above the bar. */
  topAccessory?: ReactNode;
  disabled?: boolean;
  onPickAttachment?: (kind: AttachmentKind) => void;
}

/** The composer. Nothing that the user wrote or picked passes it without their consent to AI data sharing. */
export function ChatInputView(props: ChatInputViewProps) {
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

  const send = useCommand(
    async () => {
      // A blank text shares nothing; the conversation refuses it in words.
      if (!inputText.trim() || (await ensureAiDataSharingAccepted())) sendText();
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

  return (
    <View
      onLayout={({ nativeEvent }) => viewModel.setComposerChromeHeight(nativeEvent.layout.height)}
      style={[styles.composer, { bottom: bottomOffset }]}
    >
      {sendError ? <ChatSnackbar title={sendError} onClose={() => viewModel.setSendError(null)} /> : null}
      {quotedMessage && !sendError ? (
        <ChatInputQuoteView quotedMessage={quotedMessage} onClear={() => viewModel.setQuotedMessage(null)} />
      ) : null}
      {topAccessory}
      <ComposerBar
        text={inputText}
        agentName={props.agentName}
        disabled={disabled}
        isDrawerOpen={drawer.isOpen}
        onChangeText={viewModel.setInputText}
        onFocus={() => drawer.setOpen(false)}
        onToggleDrawer={() => drawer.setOpen(!drawer.isOpen)}
        onSend={() => void send()}
      />
      {drawer.isOpen ? <ChatAttachmentsDrawer onPick={(kind) => void pick(kind)} /> : null}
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
