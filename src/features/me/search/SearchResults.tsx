import type { ReactElement } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { SearchPersonResult, SearchPostResult } from '@/core/records/contents';
import { useIsRemoved } from '@/core/stores/removalsStore';
import { useTranslation } from '@/i18n/i18n';
import { DISMISS_ON_DRAG } from '@/platform/text/keyboard';
import { FormScrollView } from '@/ui/forms/FormScrollView';
import { ChevronRightIcon } from '@/ui/icons/line';
import { EmptyStateView } from '@/ui/states/EmptyStateView';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { pageHorizontalPadding, quietInk, Spacing } from '@/ui/tokens';
import { SearchPersonRow } from './SearchPersonRow';
import { SearchPostRow } from './SearchPostRow';
import type { SearchTab } from './SearchTabs';
import type { Found } from './useSearchViewModel';

/** The sections of the "All" tab, and how many rows each shows there. */
const SECTIONS = [
  { kind: 'people', previewRows: 3 },
  { kind: 'posts', previewRows: 4 },
] as const;

interface SearchResultsProps {
  found: Found;
  tab: SearchTab;
  onTabChange: (tab: SearchTab) => void;
  onOpenPerson: (person: SearchPersonResult) => void;
  onOpenPost: (post: SearchPostResult) => void;
}

export function SearchResults({ found, tab, onTabChange, onOpenPerson, onOpenPost }: SearchResultsProps) {
  const { t } = useTranslation('discover');
  const text = useTextStyles();
  const { bottom } = useSafeAreaInsets();
  const isRemoved = useIsRemoved();
  const posts = found.posts.filter(({ id, agentRef }) => !isRemoved(id, agentRef?.id));
  const rows: Record<'people' | 'posts', ReactElement[]> = {
    people: found.people.map((person) => (
      <SearchPersonRow key={`${person.entityType}:${person.id}`} item={person} onPress={onOpenPerson} />
    )),
    posts: posts.map((post) => <SearchPostRow key={post.id} item={post} onPress={onOpenPost} />),
  };
  const sections = SECTIONS.filter(({ kind }) => rows[kind].length > 0).map(({ kind, previewRows }) => (
    <View key={kind} style={styles.section}>
      <Text role="heading" style={[text.title, styles.heading]}>
        {t(`searchScreen.tabs.${kind}`)}
      </Text>
      {rows[kind].slice(0, previewRows)}
      {rows[kind].length > previewRows ? (
        <ViewAllLink label={t('searchScreen.viewAll')} onPress={() => onTabChange(kind)} />
      ) : null}
    </View>
  ));
  const shown = tab === 'all' ? sections : rows[tab];

  return (
    <FormScrollView
      // Other results begin at their top.
      key={`${tab}:${found.term}`}
      testID="search-results"
      keyboardDismissMode={DISMISS_ON_DRAG}
      showsVerticalScrollIndicator={false}
      contentContainerStyle={[styles.content, { paddingBottom: bottom + Spacing.xl }]}
    >
      {shown.length > 0 ? (
        shown
      ) : (
        <EmptyStateView
          variant="noResults"
          title={t('searchScreen.noResults.title')}
          subtitle={t('searchScreen.noResults.subtitle')}
          testID="search-no-results"
        />
      )}
    </FormScrollView>
  );
}

function ViewAllLink({ label, onPress }: { label: string; onPress: () => void }) {
  const text = useTextStyles();
  return (
    <Pressable role="button" testID="search-view-all" onPress={onPress} style={styles.viewAll}>
      <Text style={text.captionQuiet}>{label}</Text>
      <ChevronRightIcon size={14} color={quietInk} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, paddingHorizontal: pageHorizontalPadding },
  section: { marginTop: Spacing.sm },
  heading: { marginBottom: Spacing.xs },
  viewAll: { minHeight: 44, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 2 },
});
