/*
 * Shows a paginated feed for the hashtag in the route, under a header with the tag and its count.
 * The screen itself only reads the tag and describes how to fetch a page; the feed hook holds the
 * posts, and the list draws them. Both the title and the requests use the same trimmed tag.
 */
import { useRouter } from 'expo-router';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { listHashtagContents } from '@/core/api/content';
import { useTranslation } from '@/i18n/i18n';
import { goBackOrReplace } from '@/navigation/links/openDeeplink';
import { useRouteParams } from '@/navigation/routeParams';
import { BackButton } from '@/ui/buttons/BackButton';
import { EmptyStateView } from '@/ui/states/EmptyStateView';
import { Colors, inkBlackAlpha, quietInk, Spacing, Typography } from '@/ui/tokens';
import { FeedList } from './list/FeedList';
import { usePaginatedFeed } from './list/usePaginatedFeed';

/** The posts that bear one hashtag. */
export function HashtagScreen() {
  // Keys without a prefix are looked up in 'discover'; 'common:' reaches into another namespace.
  const { t } = useTranslation('discover');
  // The top inset pads the page, while the bottom one is handed to the list as extra space.
  const { top, bottom } = useSafeAreaInsets();
  const router = useRouter();
  // A tag of ' cats ' becomes 'cats'. A missing or blank one becomes '', which leaves the feed
  // disabled, so no request goes out for a hashtag without a name.
  const tag = useRouteParams().tag?.trim() ?? '';
  const feed = usePaginatedFeed({
    key: `hashtag:${tag}`,
    enabled: tag !== '',
    // This closure reads the tag, so the feed's key has to contain it: two tags must not share one
    // list.
    fetcher: (cursor, limit) => listHashtagContents(tag, { cursor, limit }),
  });

  // The count is left out while it is null, which is not the same as 0: a known total of 0 is
  // shown.
  return (
    <View style={[styles.page, { paddingTop: top }]}>
      <View style={styles.header}>
        <BackButton accessibilityLabel={t('common:buttons.back')} onPress={() => goBackOrReplace(router)} />
        <View style={styles.titles}>
          <Text role="heading" numberOfLines={1} style={styles.title}>{`#${tag}`}</Text>
          {feed.totalCount === null ? null : (
            <Text style={styles.count}>{t('hashtag.contentCount', { count: feed.totalCount })}</Text>
          )}
        </View>
      </View>
      <FeedList
        feed={feed}
        surface="hashtag"
        bottomSpace={bottom + Spacing.xl}
        empty={<EmptyStateView title={t('hashtag.emptyTitle')} subtitle={t('hashtag.emptySubtitle')} />}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.background },
  header: {
    minHeight: 60,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.md,
    paddingHorizontal: Spacing.lg,
    paddingVertical: Spacing.xs,
    borderBottomWidth: 0.5,
    borderBottomColor: inkBlackAlpha(0.12),
  },
  titles: { flex: 1 },
  title: { ...Typography.CardTitle, color: Colors.text },
  count: { ...Typography.Caption, color: quietInk },
});
