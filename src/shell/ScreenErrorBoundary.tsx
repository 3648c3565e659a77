import { useCanGoBack, useRouter, type ErrorBoundaryProps } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTranslation } from '@/i18n/i18n';
import { Toolbar } from '@/ui/headers/Toolbar';
import { ErrorView } from '@/ui/states/ErrorView';
import { Colors } from '@/ui/tokens';

/** Replaces a screen that threw while rendering. The screens below keep their state. */
export function ScreenErrorBoundary({ retry }: ErrorBoundaryProps) {
  const { t } = useTranslation('common');
  return <ScreenFailure message={t('states.error')} onRetry={() => void retry()} />;
}

/** A full-page error with a retry, and with a back button if there is a page to go back to. */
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
