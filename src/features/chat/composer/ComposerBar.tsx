import { Pressable, StyleSheet, TextInput, View } from 'react-native';
import { useTranslation } from '@/i18n/i18n';
import { growsWithText } from '@/platform/text/growingInput';
import { PaperPlaneIcon, PlusIcon } from '@/ui/icons/line';
import { cardShadow, Colors, InkBlack, inkBlackAlpha, Spacing, Typography, WarmParchment } from '@/ui/tokens';

const CONTROL = 32;

interface ComposerBarProps {
  text: string;
  agentName?: string;
  disabled: boolean;
  isDrawerOpen: boolean;
  onChangeText: (text: string) => void;
  onFocus: () => void;
  onToggleDrawer: () => void;
  onSend: () => void;
}

export function ComposerBar(props: ComposerBarProps) {
  const { text, agentName, disabled, isDrawerOpen, onSend } = props;
  const { t } = useTranslation('chat');
  const canSend = !disabled && text.trim() !== '';
  return (
    <View style={styles.bar}>
      <Pressable
        role="button"
        aria-label={t('chat.materialUpload.actions.title')}
        aria-expanded={isDrawerOpen}
        disabled={disabled}
        hitSlop={6}
        onPress={props.onToggleDrawer}
        style={[styles.button, isDrawerOpen && styles.filled, disabled && styles.disabled]}
      >
        <PlusIcon size={20} color={isDrawerOpen ? WarmParchment : '#645751'} />
      </Pressable>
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
        style={[styles.field, growsWithText, text === '' && styles.oneLine]}
      />
      <Pressable
        role="button"
        aria-label={t('chat.accessibility.sendMessage')}
        disabled={!canSend}
        hitSlop={6}
        onPress={onSend}
        style={[styles.button, styles.filled, !canSend && styles.disabled]}
      >
        <PaperPlaneIcon size={16} color={WarmParchment} />
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    ...cardShadow,
    flexDirection: 'row',
    alignItems: 'flex-end',
    gap: Spacing.sm,
    marginHorizontal: Spacing.md,
    padding: Spacing.sm,
    borderRadius: 24,
    borderWidth: 1,
    borderColor: Colors.borderLight,
    backgroundColor: Colors.surfaceElevated,
  },
  button: {
    width: CONTROL,
    height: CONTROL,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: CONTROL / 2,
    backgroundColor: inkBlackAlpha(0.06),
  },
  filled: { backgroundColor: InkBlack },
  disabled: { opacity: 0.42 },
  field: {
    ...Typography.Body,
    flex: 1,
    minHeight: CONTROL,
    maxHeight: 100,
    paddingHorizontal: 0,
    paddingVertical: 6,
    fontSize: 15,
    lineHeight: 20,
    color: InkBlack,
    // Browsers draw their own frame around the focused field.
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  // A long placeholder must not make it higher.
  oneLine: { height: CONTROL, overflow: 'hidden' },
});
