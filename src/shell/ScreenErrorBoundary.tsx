import { useCanGoBack, useRouter, type ErrorBoundaryProps } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTranslation } from '@/i18n/i18n';
import { Toolbar } from '@/ui/headers/Toolbar';
import { ErrorView } from '@/ui/states/ErrorView';
import { Colors } from '@/ui/tokens';

/** Takes the place of a screen that threw while it was drawn. The screens beneath go on as they were. */
export function ScreenErrorBoundary({ retry }: ErrorBoundaryProps) {
  const { t } = useTranslation('common');
  return <ScreenFailure message={t('states.error')} onRetry={() => void retry()} />;
}

/** A whole page in place of one that can't be shown, with a way back where there is one. */
export function ScreenFailure({ message, onRetry }: { message: string; onRetry: () => void }) {
  const router = useRouter();
  const canGoBack = useCanGoBack();
  const { top } = useSafeAreaInsets();
  return (
    <View style={[styles.page, { paddingTop: top }]}>
      {canGoBack && <Toolbar onBack={() => router.back()} />}
      <ErrorView message={message} onRetry={onRetry} />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: Colors.background } });
