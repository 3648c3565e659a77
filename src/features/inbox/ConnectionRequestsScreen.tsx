import { useRouter } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTranslation } from '@/i18n/i18n';
import { goBackOrReplace } from '@/navigation/openDeeplink';
import { Toolbar } from '@/ui/headers/Toolbar';
import { PagedListView } from '@/ui/lists/PagedListView';
import { EmptyStateView } from '@/ui/states/EmptyStateView';
import { Colors, Spacing } from '@/ui/tokens';
import { ConnectionRequestRow } from './requests/ConnectionRequestRow';
import { useConnectionRequestsViewModel } from './requests/useConnectionRequestsViewModel';

export function ConnectionRequestsScreen() {
  const { t } = useTranslation('inbox');
  const router = useRouter();
  const { top, bottom } = useSafeAreaInsets();
  const { list, requesterProfiles } = useConnectionRequestsViewModel();
  return (
    <View style={[styles.screen, { paddingTop: top }]}>
      <Toolbar title={t('connectionRequests.title')} onBack={() => goBackOrReplace(router)} />
      <PagedListView
        list={list}
        keyExtractor={(request) => request.id}
        renderItem={({ item }) => (
          <ConnectionRequestRow request={item} profile={requesterProfiles[item.requesterId]} />
        )}
        ListEmptyComponent={<EmptyStateView variant="inbox" title={t('connectionRequests.empty')} />}
        contentContainerStyle={{
          paddingTop: Spacing.md,
          paddingBottom: Math.max(bottom, Spacing.sm) + Spacing.xl,
        }}
      />
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: Colors.background } });
