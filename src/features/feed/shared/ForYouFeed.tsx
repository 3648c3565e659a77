/*
 * Sets up WorldFeed with the request, the surface name and the empty message of the public feed,
 * and passes the caller's scroll props along. Those props are spread first, so the values set here
 * win over any of the same name.
 */
import { StyleSheet, Text, View } from 'react-native';
import { fetchForYouFeed } from '@/core/api/content';
import { useTranslation } from '@/i18n/i18n';
import { Colors, quietInk, Spacing, Typography } from '@/ui/tokens';
import type { FeedScrollProps } from '../list/FeedList';
import { WorldFeed } from '../list/WorldFeed';

/** The public feed. */
export function ForYouFeed(props: FeedScrollProps) {
  const { t } = useTranslation('world');
  return (
    <WorldFeed
      {...props}
      surface="world_for_you"
      fetcher={fetchForYouFeed}
      refreshKeepsCursor
      empty={
        <View style={styles.empty}>
          <Text style={styles.title}>{t('empty.noContent')}</Text>
          <Text style={styles.hint}>{t('empty.followSuggestion')}</Text>
        </View>
      }
    />
  );
}

/**
 * The message fills the height it is given and centres itself in it.
 */
const styles = StyleSheet.create({
  empty: { flex: 1, justifyContent: 'center', gap: Spacing.sm, paddingHorizontal: Spacing.xxxl },
  title: { ...Typography.Title, color: Colors.text, textAlign: 'center' },
  hint: { ...Typography.Body, color: quietInk, textAlign: 'center' },
});
