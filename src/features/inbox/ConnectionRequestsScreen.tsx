/*
 * Shows the pending connection requests as a paged list under a toolbar. The view model supplies
 * the list and a table of requester profiles, and each row gets the lookup callback along with its
 * request.
 */
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTranslation } from '@/i18n/i18n';
import { ToolbarPage } from '@/ui/headers/ToolbarPage';
import { PagedListView } from '@/ui/lists/PagedListView';
import { EmptyStateView } from '@/ui/states/EmptyStateView';
import { Spacing } from '@/ui/tokens';
import { ConnectionRequestRow } from './requests/ConnectionRequestRow';
import { useConnectionRequestsViewModel } from './requests/useConnectionRequestsViewModel';

export function ConnectionRequestsScreen() {
  const { t } = useTranslation('inbox');
  // The list's bottom padding takes the larger of this inset and the small spacing, so the last
  // row keeps some room on phones whose inset is 0.
  const { bottom } = useSafeAreaInsets();
  // Profiles are kept apart from the requests and found by requesterId, so a row must cope with a
  // profile that is not there yet.
  const { list, requesterProfiles, lookUp } = useConnectionRequestsViewModel();
  return (
    <ToolbarPage title={t('connectionRequests.title')}>
      <PagedListView
        list={list}
        keyExtractor={(request) => request.id}
        renderItem={({ item }) => (
          <ConnectionRequestRow
            request={item}
            profile={requesterProfiles[item.requesterId]}
            onShown={lookUp}
          />
        )}
        ListEmptyComponent={<EmptyStateView variant="inbox" title={t('connectionRequests.empty')} />}
        contentContainerStyle={{
          paddingTop: Spacing.md,
          paddingBottom: Math.max(bottom, Spacing.sm) + Spacing.xl,
        }}
      />
    </ToolbarPage>
  );
}
