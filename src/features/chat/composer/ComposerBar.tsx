import { ActivityIndicator, StyleSheet, TextInput, useWindowDimensions, View } from 'react-native';
import { useTranslation } from '@/i18n/i18n';
import { useScreenReader } from '@/platform/screens/screenReader';
import { growsWithText } from '@/platform/text/growingInput';
import { MicrophoneIcon, PaperPlaneIcon, PlusIcon } from '@/ui/icons/line';
import { InkBlack, inkBlackAlpha, noFocusFrame, Typography, WarmParchment } from '@/ui/tokens';
import { BarButton, barFrame, CONTROL } from './BarButton';

const LINE_HEIGHT = 20;
const FIELD_PADDING = 6;

interface ComposerBarProps {
  text: string;
  agentName?: string;
  disabled: boolean;
  isDrawerOpen: boolean;
  isPicking: boolean;
  onChangeText: (text: string) => void;
  onFocus: () => void;
  onToggleDrawer: () => void;
  onSend: () => void;
  onStartVoice: () => void;
}

export function ComposerBar(props: ComposerBarProps) {
  const { text, agentName, disabled, isDrawerOpen, onSend } = props;
  const { t } = useTranslation('chat');
  const { fontScale } = useWindowDimensions();
  // A long placeholder must not make the field higher than one line of the system's letters. Its second line would
  // show in the padding under the first, so a margin takes that room.
  const oneLine = {
    height: LINE_HEIGHT * fontScale + FIELD_PADDING,
    minHeight: 0,
    paddingBottom: 0,
    marginBottom: FIELD_PADDING,
    overflow: 'hidden',
  } as const;
  const hasText = text.trim() !== '';
  const plusColor = isDrawerOpen ? WarmParchment : '#645751';
  // Under the cursor of a screen reader, the next press would record: there each button keeps its own place.
  const hasScreenReader = useScreenReader();
  return (
    <View style={barFrame}>
      <BarButton
        label={t('chat.materialUpload.actions.title')}
        isFilled={isDrawerOpen}
        isExpanded={isDrawerOpen}
        disabled={disabled}
        onPress={props.onToggleDrawer}
      >
        {props.isPicking ? (
          <ActivityIndicator size="small" color={plusColor} />
        ) : (
          <PlusIcon size={20} color={plusColor} />
        )}
      </BarButton>
      <TextInput
        aria-label={t('chat.accessibility.messageInput')}
        placeholder={
          agentName ? t('common:home.composerPlaceholder', { agentName }) : t('common:home.composerDefault')
        }
        placeholderTextColor={inkBlackAlpha(0.5)}
        value={text}
        editable={!disabled}
        multiline
        returnKeyType="send"
        submitBehavior="submit"
        onChangeText={props.onChangeText}
        onFocus={props.onFocus}
        onSubmitEditing={disabled ? undefined : onSend}
        style={[styles.field, growsWithText, text === '' && oneLine]}
      />
      {hasScreenReader || !hasText ? (
        <BarButton
          label={t('chat.accessibility.voiceInput')}
          isFilled
          disabled={disabled}
          onPress={props.onStartVoice}
        >
          <MicrophoneIcon size={16} color={WarmParchment} />
        </BarButton>
      ) : null}
      {hasScreenReader || hasText ? (
        <BarButton
          label={t('chat.accessibility.sendMessage')}
          isFilled
          disabled={disabled || !hasText}
          onPress={onSend}
        >
          <PaperPlaneIcon size={16} color={WarmParchment} />
        </BarButton>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  field: {
    ...Typography.Body,
    flex: 1,
    minHeight: CONTROL,
    maxHeight: 100,
    paddingHorizontal: 0,
    paddingVertical: FIELD_PADDING,
    fontSize: 15,
    lineHeight: LINE_HEIGHT,
    color: InkBlack,
    ...noFocusFrame,
  },
});
