/*
 * Lets the user type a query and shows what `useExploreSearch` finds for it. Typing only changes
 * local state; a search starts when the field is submitted or the result list is pulled down.
 * Below the field stands one of four bodies: a loading view, the results, a line of text for an
 * empty outcome, or an idle page while the field is blank.
 */
import { useState } from 'react';
import { StyleSheet, Text, TextInput, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { SearchPostResult } from '@/core/records/contents';
import { useTranslation } from '@/i18n/i18n';
import { SHORT_DRAW_DISTANCE } from '@/ui/lists/drawDistance';
import { PagedRows } from '@/ui/lists/PagedRows';
import { LoadingView } from '@/ui/states/LoadingView';
import { useTabBarSpace } from '@/ui/tabBar';
import {
  Colors,
  inkBlackAlpha,
  noFocusFrame,
  pageHorizontalPadding,
  Radius,
  Spacing,
  textOpacity,
  Typography,
} from '@/ui/tokens';
import { ExploreResultCard } from './explore/ExploreResultCard';
import { useExploreSearch } from './explore/useExploreSearch';

/**
 * Gives the list two item types, so that it can tell rows with a picture from rows of text alone.
 * An empty thumbnail address counts as text.
 */
const shapeOf = ({ thumbnailUrl }: SearchPostResult) => (thumbnailUrl ? 'picture' : 'text');
/**
 * Kept outside the component, so that it stays the same function while each keystroke draws the
 * screen again.
 */
const renderResult = ({ item }: { item: SearchPostResult }) => <ExploreResultCard result={item} />;

/** A search over agents and contents. */
export function ExploreScreen() {
  const { t } = useTranslation('discover');
  const { top } = useSafeAreaInsets();
  // Added to the list's bottom padding, so that the last card can be scrolled clear of the tab
  // bar.
  const tabBarSpace = useTabBarSpace();
  // Both ways to search read this value when they fire, so a pull searches for what the field
  // holds at that moment.
  const [query, setQuery] = useState('');
  const { results, failure, isSearching, isRefreshing, search } = useExploreSearch();

  // The order of the checks decides what shows: a running search covers earlier results, and
  // results stay on screen while the user edits or even clears the field. It is called as a
  // function, not drawn as a component, since a component defined in here would be new on every
  // keystroke and would mount its list again.
  const renderBody = () => {
    if (isSearching) {
      return (
        <View style={styles.loading}>
          <LoadingView testID="explore-search-loading" />
        </View>
      );
    }
    if (results.length > 0) {
      return (
        <PagedRows
          testID="search-results"
          accessibilityLabel={t('results.accessibility')}
          data={results}
          keyExtractor={({ id }) => id}
          getItemType={shapeOf}
          renderItem={renderResult}
          drawDistance={SHORT_DRAW_DISTANCE}
          keyboardDismissMode="on-drag"
          contentContainerStyle={[styles.list, { paddingBottom: tabBarSpace + Spacing.lg }]}
          showsVerticalScrollIndicator
          refreshing={isRefreshing}
          onRefresh={() => void search(query, 'list')}
        />
      );
    }
    // Reached only without results. A failure text takes the place of the "no results" line;
    // blanks alone count as an empty field and lead to the idle page.
    if (query.trim()) return <Text style={styles.hint}>{failure ?? t('search.noResults')}</Text>;
    return (
      <View style={styles.idle}>
        <Text style={styles.idleTitle}>{t('sections.discover')}</Text>
        <Text style={styles.hint}>{t('sections.comingSoon')}</Text>
      </View>
    );
  };

  return (
    <View style={[styles.page, { paddingTop: top }]} testID="explore-screen">
      <Text style={styles.header} accessibilityRole="header">
        {t('title')}
      </Text>
      <View style={styles.field}>
        <TextInput
          testID="search-input"
          accessibilityLabel={t('search.accessibility')}
          placeholder={t('search.placeholder')}
          placeholderTextColor={inkBlackAlpha(textOpacity.disabled)}
          value={query}
          onChangeText={setQuery}
          onSubmitEditing={() => void search(query, 'field')}
          returnKeyType="search"
          style={styles.input}
        />
      </View>
      {renderBody()}
    </View>
  );
}

/**
 * Order matters inside the entries that spread a token: what follows the spread wins. In `input`,
 * `lineHeight: undefined` has to come after `Typography.Body`, or the spread would bring the line
 * height back.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.background },
  header: {
    ...Typography.Display,
    color: Colors.text,
    paddingHorizontal: pageHorizontalPadding,
    paddingTop: Spacing.lg,
    paddingBottom: Spacing.sm,
  },
  field: { paddingHorizontal: pageHorizontalPadding, paddingVertical: Spacing.sm },
  input: {
    ...Typography.Body,
    // A line height of its own would push the text of a one-line input off its middle on Android.
    lineHeight: undefined,
    ...noFocusFrame,
    color: Colors.text,
    paddingHorizontal: Spacing.md,
    paddingVertical: 10,
    borderWidth: 1,
    borderColor: Colors.border,
    borderRadius: Radius.image,
    backgroundColor: Colors.surfaceElevated,
  },
  loading: { minHeight: 320 },
  list: { paddingHorizontal: pageHorizontalPadding, paddingTop: Spacing.sm },
  hint: {
    ...Typography.Body,
    marginTop: 40,
    paddingHorizontal: pageHorizontalPadding,
    color: inkBlackAlpha(textOpacity.caption),
    textAlign: 'center',
  },
  idle: { alignItems: 'center', paddingTop: 40 },
  idleTitle: { ...Typography.CardTitle, color: Colors.text, marginBottom: Spacing.sm },
});
