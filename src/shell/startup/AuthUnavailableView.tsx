import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTranslation } from '@/i18n/i18n';
import { ErrorView } from '@/ui/states/ErrorView';
import { LoadingView } from '@/ui/states/LoadingView';
import { Colors } from '@/ui/tokens';
import { hideSplash } from './hideSplash';

interface AuthUnavailableViewProps {
  /** Null while a retry is running. */
  onRetry: (() => void) | null;
}

/** Shown if the sign-in service can't be reached at the first start: the app can't run without it. */
export function AuthUnavailableView({ onRetry }: AuthUnavailableViewProps) {
  const { t } = useTranslation('common');
  useEffect(hideSplash, []);

  return (
    <View style={styles.page}>
      {onRetry ? <ErrorView message={t('states.offline')} onRetry={onRetry} /> : <LoadingView />}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: Colors.background } });
