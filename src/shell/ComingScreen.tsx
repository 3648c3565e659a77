import { useRoute, useRouter } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTranslation } from '@/i18n/i18n';
import { MAIN_NAV_ITEMS } from '@/navigation/mainNavigation';
import { goBackOrReplace } from '@/navigation/openDeeplink';
import { PageHeaderTabs } from '@/ui/headers/PageHeaderTabs';
import { Toolbar } from '@/ui/headers/Toolbar';
import { EmptyStateView } from '@/ui/states/EmptyStateView';
import { useTabBarSpace } from '@/ui/tabBar';
import { Colors, pageHorizontalPadding } from '@/ui/tokens';

/** Holds the place of a screen that isn't part of the app yet. */
export function ComingScreen() {
  const router = useRouter();
  const { top } = useSafeAreaInsets();
  const { t } = useTranslation('common');

  return (
    <View style={[styles.page, { paddingTop: top }]}>
      <Toolbar onBack={() => goBackOrReplace(router)} />
      <EmptyStateView title={t('states.comingSoon')} />
    </View>
  );
}

/** The same for a tab, which has a name in place of a way back. */
export function ComingTabScreen() {
  const { name } = useRoute();
  const { top } = useSafeAreaInsets();
  const tabBarSpace = useTabBarSpace();
  const { t } = useTranslation('common');
  const tab = MAIN_NAV_ITEMS.find((item) => item.routeName === name);

  return (
    <View style={[styles.page, { paddingTop: top, paddingBottom: tabBarSpace }]}>
      <View style={styles.header}>
        {tab ? <PageHeaderTabs segments={[{ key: name, label: t(tab.i18nKey), isActive: true }]} /> : null}
      </View>
      <EmptyStateView title={t('states.comingSoon')} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.background },
  header: { paddingHorizontal: pageHorizontalPadding, paddingTop: 8 },
});
