/*
 * Shows a failure message centred in the space it gets, with a retry button below and, when the
 * caller passes onBack, a back button beside it.
 */
import { StyleSheet, View } from 'react-native';
import { useTranslation } from '@/i18n/i18n';
import { PillButton } from '@/ui/buttons/PillButton';
import { SpokenText } from '@/ui/text/SpokenText';
import { useTextStyles } from '@/ui/text/useTextStyles';

interface RoomFailureProps {
  message: string;
  onRetry: () => void;
  /** Where the failure takes the place of the whole page, header included. */
  onBack?: () => void;
}

/**
 * The message is drawn as it comes, so the caller passes it ready to read; only the button labels
 * are translated here. Without onBack the row holds the retry button alone.
 */
export function RoomFailure({ message, onRetry, onBack }: RoomFailureProps) {
  const { t } = useTranslation('common');
  const text = useTextStyles();
  return (
    <View style={styles.block}>
      <SpokenText role="alert" style={[text.bodyQuiet, styles.message]}>
        {message}
      </SpokenText>
      <View style={styles.buttons}>
        <PillButton label={t('buttons.retry')} onPress={onRetry} style={styles.button} />
        {onBack ? (
          <PillButton tone="light" label={t('buttons.back')} onPress={onBack} style={styles.button} />
        ) : null}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  block: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16, paddingHorizontal: 24 },
  message: { textAlign: 'center' },
  buttons: { flexDirection: 'row', gap: 12 },
  button: { minWidth: 108 },
});
