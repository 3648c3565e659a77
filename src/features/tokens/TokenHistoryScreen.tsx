import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { map } from '@/core/api/loadState';
import { useTranslation } from '@/i18n/i18n';
import { ToolbarPage } from '@/ui/headers/ToolbarPage';
import { PagedListView } from '@/ui/lists/PagedListView';
import { NotFoundView } from '@/ui/states/NotFoundView';
import { pageHorizontalPadding, Spacing } from '@/ui/tokens';
import { TokenHistoryRowView } from './history/TokenHistoryRowView';
import { tokenHistoryRows, type TokenHistoryRow } from './history/tokenHistoryRules';
import { useTokenHistoryViewModel } from './history/useTokenHistoryViewModel';

const renderRow = ({ item }: { item: TokenHistoryRow }) => <TokenHistoryRowView row={item} />;

/** Every movement of the user's tokens, by local day. */
export function TokenHistoryScreen() {
  const { t } = useTranslation('wallet');
  const { bottom } = useSafeAreaInsets();
  const { list, toast } = useTokenHistoryViewModel();
  const { items } = list;
  // The compiler would sort all lines into days again whenever a page starts to load.
  const rows = useMemo(() => tokenHistoryRows(items), [items]);
  return (
    <View style={styles.page}>
      <ToolbarPage title={t('tokenHistory.title')}>
        <PagedListView
          tabIndex={0}
          list={{ ...list, result: map(list.result, () => rows) }}
          renderItem={renderRow}
          keyExtractor={({ key }) => key}
          getItemType={({ kind }) => kind}
          ListEmptyComponent={<NotFoundView message={t('tokenHistory.states.empty')} />}
          contentContainerStyle={[styles.list, { paddingBottom: Math.max(bottom, Spacing.xl) }]}
        />
      </ToolbarPage>
      {toast}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  list: { paddingHorizontal: pageHorizontalPadding },
});
