/*
 * Lays out the search page around one view model, which gets the `key` route parameter and holds
 * the query, the active tab and the results. While `results` is not set, the page shows
 * suggestions; once it is, the tabs take their place, followed by a loading view, an error with a
 * retry, or the found items. Opening a person or a post first calls `rememberQuery` and then
 * leaves for the profile or the detail page.
 */
import { useRouter } from 'expo-router';
import { Keyboard, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { failureText } from '@/core/api/request/errors';
import type { SearchPersonResult, SearchPostResult } from '@/core/records/contents';
import { useTranslation } from '@/i18n/i18n';
import { goBackOrReplace } from '@/navigation/links/openDeeplink';
import { buildContentDetailPath } from '@/navigation/paths';
import { useRouteParams } from '@/navigation/routeParams';
import { APP_ROUTES } from '@/navigation/routes';
import { FormScrollView } from '@/ui/forms/FormScrollView';
import { useOpenProfile } from '@/ui/people/ProfileOverlay';
import { ErrorView } from '@/ui/states/ErrorView';
import { LoadingView } from '@/ui/states/LoadingView';
import { Colors } from '@/ui/tokens';
import { SearchBar } from './search/SearchBar';
import { SearchResults } from './search/SearchResults';
import { SearchSuggestions } from './search/SearchSuggestions';
import { SearchTabs } from './search/SearchTabs';
import { useSearchViewModel } from './search/useSearchViewModel';

/** Finds people, agents and posts. */
export function SearchScreen() {
  const { t } = useTranslation('discover');
  const router = useRouter();
  const { top } = useSafeAreaInsets();
  const openProfile = useOpenProfile();
  // A route without `key` gives the view model an empty string, so it need not deal with
  // undefined.
  const { key = '' } = useRouteParams();
  const { query, tab, results, setQuery, setTab, retry, submit, chooseSuggestion, rememberQuery } =
    useSearchViewModel(key);

  const openPerson = ({ id, entityType }: SearchPersonResult) => {
    rememberQuery();
    // Just 'agent' opens an agent's profile; whatever else `entityType` holds is opened as a user.
    openProfile(entityType === 'agent' ? 'agent' : 'user', id);
  };
  const openPost = ({ id }: SearchPostResult) => {
    rememberQuery();
    router.navigate(buildContentDetailPath({ contentId: id, from: APP_ROUTES.search, source: 'search' }));
  };
  const choose = (suggestion: string) => {
    // The keyboard goes first, as it could otherwise stay up over the results that the chosen
    // suggestion brings.
    Keyboard.dismiss();
    chooseSuggestion(suggestion);
  };

  return (
    <View style={[styles.page, { paddingTop: top }]} testID="search-screen">
      <SearchBar query={query} onChange={setQuery} onSubmit={submit} onBack={() => goBackOrReplace(router)} />
      {results ? <SearchTabs active={tab} onChange={setTab} /> : <SearchSuggestions onSelect={choose} />}
      {results && results.kind !== 'success' ? (
        // The keyboard is mostly up, and the middle of the whole page would lie behind it.
        <FormScrollView contentContainerStyle={styles.state}>
          {results.kind === 'loading' ? (
            <LoadingView testID="search-loading" />
          ) : (
            <ErrorView
              message={failureText(results.error, t('searchScreen.error'))}
              retryLabel={t('searchScreen.retry')}
              // Its button is "search-retry".
              testID="search"
              onRetry={retry}
            />
          )}
        </FormScrollView>
      ) : null}
      {results?.kind === 'success' ? (
        <SearchResults
          found={results.data}
          tab={tab}
          onTabChange={setTab}
          onOpenPerson={openPerson}
          onOpenPost={openPost}
        />
      ) : null}
    </View>
  );
}

/**
 * `state` has a fixed height of 280, so a loading or error view is placed within that strip near
 * the top and not within all the room left under the tabs.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.background },
  state: { height: 280 },
});
