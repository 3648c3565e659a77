/*
 * Draws a full page with a toolbar and a "coming soon" message, whose back button leaves through
 * `goBackOrReplace`.
 */
import { useRouter } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTranslation } from '@/i18n/i18n';
import { goBackOrReplace } from '@/navigation/openDeeplink';
import { Toolbar } from '@/ui/headers/Toolbar';
import { EmptyStateView } from '@/ui/states/EmptyStateView';
import { Colors } from '@/ui/tokens';

/** Holds the place of a screen that isn't part of the app yet. */
export function ComingScreen() {
  const router = useRouter();
  // The root stack hides its headers, so the page itself must keep its toolbar clear of the status
  // bar.
  const { top } = useSafeAreaInsets();
  const { t } = useTranslation('common');

  return (
    <View style={[styles.page, { paddingTop: top }]}>
      <Toolbar onBack={() => goBackOrReplace(router)} />
      <EmptyStateView title={t('states.comingSoon')} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.background },
});
