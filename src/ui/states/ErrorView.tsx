/*
 * Shows a centred error message with a pill-shaped retry button below it. It keeps no state of its
 * own: a press goes straight to `onRetry`, and the caller decides what is shown while the retry
 * runs.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useTranslation } from '@/i18n/i18n';
import { captionColor, Colors, inkBlackAlpha, Radius, Typography } from '../tokens';

interface ErrorViewProps {
  message: string;
  onRetry: () => void;
  retryLabel?: string;
  isDarkMode?: boolean;
  testID?: string;
}

export function ErrorView({ message, onRetry, retryLabel, isDarkMode, testID }: ErrorViewProps) {
  const { t } = useTranslation('common');
  // An empty label is kept as given; the translated text steps in only for a missing one. Screen
  // readers hear the same words that the button shows.
  const label = retryLabel ?? t('buttons.retry');
  return (
    <View style={styles.block} testID={testID}>
      <Text style={[Typography.Body, styles.message, { color: captionColor(isDarkMode) }]}>{message}</Text>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={label}
        testID={testID ? `${testID}-retry` : 'error-view-retry'}
        onPress={onRetry}
        hitSlop={8}
        style={({ pressed }) => [styles.retry, pressed && styles.retryPressed]}
      >
        <Text style={[Typography.Body, styles.retryLabel]}>{label}</Text>
      </Pressable>
    </View>
  );
}

/**
 * The button is white in both modes, so its label keeps the dark ink. Only the message follows
 * `isDarkMode`.
 */
const styles = StyleSheet.create({
  block: { flex: 1, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 24, gap: 16 },
  message: { textAlign: 'center' },
  retry: {
    minWidth: 120,
    minHeight: 40,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 16,
    borderRadius: Radius.pill,
    borderWidth: 1,
    borderColor: inkBlackAlpha(0.12),
    backgroundColor: '#FFFFFF',
  },
  retryPressed: { backgroundColor: '#F7F2E9' },
  retryLabel: { color: Colors.text, fontWeight: '600', fontFamily: 'Inter_600SemiBold' },
});
