import {
  ActivityIndicator,
  Pressable,
  ScrollView,
  StyleSheet,
  Text,
  View,
  type ColorValue,
} from 'react-native';
import { useTranslation } from '@/i18n/i18n';
import { ScreenModal } from '@/ui/sheets/ScreenModal';
import { useTextFace } from '@/ui/text/useTextFace';
import { Colors, inkBlackAlpha, Radius, Spacing, Typography } from '@/ui/tokens';
import { DANGER } from './settingsColors';

export interface ConfirmDialogProps {
  visible: boolean;
  /** The confirmed action is running: the dialog stays until it has ended. */
  pending: boolean;
  onClose: () => void;
  onConfirm: () => void;
}

export function SignOutConfirmDialog(props: ConfirmDialogProps) {
  const { t } = useTranslation('me');
  return (
    <ConfirmDialog
      {...props}
      title={t('settings.signOutConfirmTitle')}
      message={t('settings.signOutConfirmMessage')}
      action={t('settings.signOutConfirmAction')}
      actionColor={Colors.text}
    />
  );
}

export function DeleteAccountConfirmDialog(props: ConfirmDialogProps) {
  const { t } = useTranslation('me');
  return (
    <ConfirmDialog
      {...props}
      title={t('settings.deleteAccountConfirmTitle')}
      message={t('settings.deleteAccountConfirmMessage')}
      action={t('settings.deleteAccountConfirmAction')}
      actionColor={DANGER}
    />
  );
}

interface Wording {
  title: string;
  message: string;
  action: string;
  actionColor: ColorValue;
}

function ConfirmDialog({
  visible,
  pending,
  onClose,
  onConfirm,
  title,
  message,
  action,
  actionColor,
}: ConfirmDialogProps & Wording) {
  const { t } = useTranslation('common');
  const face = useTextFace();
  const close = () => {
    if (!pending) onClose();
  };
  return (
    <ScreenModal visible={visible} label={title} onClose={close}>
      <View style={styles.page}>
        <Pressable accessible={false} aria-hidden style={styles.backdrop} onPress={close} />
        <View role="alertdialog" aria-label={title} style={styles.card}>
          <ScrollView contentContainerStyle={styles.words}>
            <Text role="heading" style={[styles.title, face('600')]}>
              {title}
            </Text>
            <Text style={[styles.message, face('400')]}>{message}</Text>
          </ScrollView>
          <View style={styles.buttons}>
            <Pressable
              role="button"
              aria-disabled={pending}
              disabled={pending}
              onPress={close}
              style={({ pressed }) => [styles.button, styles.cancel, dim(pressed, pending)]}
            >
              <Text style={[styles.cancelLabel, face('400')]}>{t('buttons.cancel')}</Text>
            </Pressable>
            <Pressable
              role="button"
              aria-label={action}
              aria-busy={pending}
              aria-disabled={pending}
              disabled={pending}
              onPress={onConfirm}
              style={({ pressed }) => [
                styles.button,
                { backgroundColor: actionColor },
                dim(pressed, pending),
              ]}
            >
              {pending ? (
                <ActivityIndicator size="small" color="#FFFFFF" />
              ) : (
                <Text style={[styles.actionLabel, face('700')]}>{action}</Text>
              )}
            </Pressable>
          </View>
        </View>
      </View>
    </ScreenModal>
  );
}

const dim = (pressed: boolean, pending: boolean) => {
  if (pending) return styles.pending;
  return pressed && styles.pressed;
};

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: Spacing.xxl },
  backdrop: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0, 0, 0, 0.4)' },
  card: {
    width: '100%',
    maxWidth: 360,
    maxHeight: '86%',
    gap: 12,
    padding: Spacing.xl,
    borderRadius: Radius.buttonLg,
    backgroundColor: Colors.cardBackground,
  },
  words: { gap: 12 },
  title: { ...Typography.Title, color: Colors.text },
  message: { ...Typography.Body, lineHeight: 22, color: inkBlackAlpha(0.72) },
  buttons: { flexDirection: 'row', gap: 12, marginTop: Spacing.xs },
  button: {
    flex: 1,
    minHeight: 46,
    alignItems: 'center',
    justifyContent: 'center',
    padding: Spacing.xs,
    borderRadius: Radius.buttonSm,
  },
  cancel: { backgroundColor: Colors.borderLight },
  pressed: { opacity: 0.82 },
  pending: { opacity: 0.6 },
  cancelLabel: { ...Typography.Body, color: Colors.text, textAlign: 'center' },
  actionLabel: { ...Typography.Body, color: '#FFFFFF', textAlign: 'center' },
});
