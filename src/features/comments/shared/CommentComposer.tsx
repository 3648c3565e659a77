/*
 * Draws the bar for writing a comment: suggestions for mentions on top, then a button to attach,
 * the growing input, and a button that is a microphone or "Send". The text, the caret and the
 * suggestions belong to `useComposer`; this component passes it what happens in the input and
 * draws what it returns. Whether the text is empty decides the hint and the role of the last
 * button.
 */
import {
  KeyboardAvoidingView,
  Pressable,
  StyleSheet,
  Text,
  TextInput,
  useWindowDimensions,
  View,
} from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTranslation } from '@/i18n/i18n';
import { growsWithText } from '@/platform/text/growingInput';
import { useKeyboardAvoidance } from '@/ui/forms/useKeyboardAvoidance';
import { MicrophoneIcon, PlusIcon, SendIcon } from '@/ui/icons/line';
import { useDoublePressGuard } from '@/ui/sheets/useDoublePressGuard';
import {
  captionColor,
  Colors,
  InkBlack,
  inkBlackAlpha,
  noFocusFrame,
  Spacing,
  Typography,
} from '@/ui/tokens';
import { MentionAutocomplete } from '../composer/MentionAutocomplete';
import { useComposer, type ComposerOptions } from '../composer/useComposer';

const MAX_LENGTH = 2000;
const LINE_HEIGHT = 20;
/**
 * The input area adds (32 - 20) / 2 = 6 above and below, so one line of text is exactly as high as
 * the buttons beside it.
 */
const BUTTON_SIZE = 32;

export interface CommentComposerProps extends ComposerOptions {
  onVoicePress?: () => void;
  /** Without it, the button focuses the input. */
  onAttachTap?: () => void;
  /** False if the parent keeps the composer above the keyboard. */
  keyboardAvoidingEnabled?: boolean;
}

/** The input bar under a thread. The parent posts the text. */
export function CommentComposer(props: CommentComposerProps) {
  const { onVoicePress, onAttachTap, keyboardAvoidingEnabled = true, replyTarget } = props;
  const { t } = useTranslation('comments');
  const { inputRef, text, suggestions, canSend, ...composer } = useComposer(props);
  const { bottom } = useSafeAreaInsets();
  // While the keyboard is up it covers the bottom inset, so the bar drops that part of its padding
  // and keeps `Spacing.sm`.
  const isKeyboardUp = useKeyboardAvoidance(useWindowDimensions().height).visible;
  // A half-written comment comes back, and "Send" may stand where the post has just been pressed.
  const guard = useDoublePressGuard(true);
  // Not trimmed: a single space already hides the hint and turns the microphone into "Send", which
  // then depends on `canSend`.
  const isEmpty = text === '';
  // Line breaks and runs of spaces, in the translation or in a name, become single spaces, since
  // the hint has one line. The input also carries it as its accessibility label.
  const hint = (
    replyTarget ? t('input.replyTo', { username: replyTarget.authorName }) : t('input.placeholder')
  )
    .replace(/\s+/g, ' ')
    .trim();
  const ActionIcon = isEmpty ? MicrophoneIcon : SendIcon;
  // The microphone is never disabled, not even without `onVoicePress`; a press then does nothing.
  const isActionDisabled = !isEmpty && !canSend;

  // The pressable behind the input fills the whole area, so a press in the padding around the text
  // focuses the input too. Only the end of the selection goes to `moveCaret`, so with a range
  // selected the caret counts as standing at its end.
  const bar = (
    <View
      {...guard}
      style={[styles.composer, { paddingBottom: Math.max(isKeyboardUp ? 0 : bottom, Spacing.sm) }]}
    >
      <MentionAutocomplete suggestions={suggestions} onSelect={composer.pick} />
      <View style={styles.field}>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={t('input.attach')}
          hitSlop={8}
          onPress={() => (onAttachTap ?? composer.focus)()}
          style={[styles.button, styles.attach]}
        >
          <PlusIcon size={18} color={InkBlack} />
        </Pressable>
        <View style={styles.inputArea}>
          <Pressable
            accessibilityRole="button"
            accessibilityLabel={t('input.focusComposer')}
            onPress={composer.focus}
            style={StyleSheet.absoluteFill}
          />
          <TextInput
            ref={inputRef}
            accessibilityLabel={hint}
            multiline
            maxLength={MAX_LENGTH}
            value={text}
            onChangeText={composer.type}
            onSelectionChange={({ nativeEvent }) => composer.moveCaret(nativeEvent.selection.end)}
            onBlur={composer.leave}
            style={[styles.input, growsWithText]}
          />
          {/* The input's own placeholder would wrap, and make it grow. */}
          {isEmpty ? (
            <Text aria-hidden numberOfLines={1} style={styles.hint}>
              {hint}
            </Text>
          ) : null}
        </View>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={t(isEmpty ? 'input.voice' : 'input.send')}
          disabled={isActionDisabled}
          hitSlop={8}
          onPress={() => (isEmpty ? onVoicePress?.() : composer.send())}
          style={[styles.button, { backgroundColor: isActionDisabled ? inkBlackAlpha(0.4) : InkBlack }]}
        >
          <ActionIcon size={18} color={Colors.surfaceElevated} />
        </Pressable>
      </View>
    </View>
  );
  // The two branches have different root elements. Changing the prop while the composer is open
  // makes React mount the bar anew, with a fresh input that has lost the focus.
  return keyboardAvoidingEnabled ? (
    <KeyboardAvoidingView keyboardVerticalOffset={12}>{bar}</KeyboardAvoidingView>
  ) : (
    bar
  );
}

/**
 * The input grows up to 100, which is five lines of 20, and scrolls from there; `flex-end` keeps
 * both buttons at the bottom meanwhile. The field's padding is one less than `Spacing.sm` because
 * its border adds the 1 back. The hint lies over the input and must let presses through, or it
 * would block the very place where the user taps to write.
 */
const styles = StyleSheet.create({
  composer: {
    width: '100%',
    flexShrink: 1,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: Colors.borderLight,
    backgroundColor: Colors.background,
  },
  field: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    gap: Spacing.sm,
    minHeight: 48,
    marginTop: Spacing.sm,
    marginHorizontal: Spacing.md,
    padding: Spacing.sm - 1,
    borderWidth: 1,
    borderColor: Colors.border,
    borderRadius: 24,
    backgroundColor: Colors.surfaceElevated,
  },
  button: {
    width: BUTTON_SIZE,
    height: BUTTON_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: BUTTON_SIZE / 2,
  },
  attach: { backgroundColor: inkBlackAlpha(0.06) },
  inputArea: { flex: 1, justifyContent: 'center', paddingVertical: (BUTTON_SIZE - LINE_HEIGHT) / 2 },
  input: {
    ...Typography.Body,
    lineHeight: LINE_HEIGHT,
    minHeight: LINE_HEIGHT,
    maxHeight: 100,
    padding: 0,
    color: Colors.text,
    // Above the pressable that focuses it.
    position: 'relative',
    ...noFocusFrame,
  },
  hint: {
    ...Typography.Body,
    position: 'absolute',
    left: 0,
    right: 0,
    color: captionColor(),
    pointerEvents: 'none',
  },
});
