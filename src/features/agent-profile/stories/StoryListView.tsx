import type { ReactElement } from 'react';
import { StyleSheet, Text, View, type ScrollViewProps } from 'react-native';
import type { FeedItem } from '@/core/records/contents';
import { useTranslation } from '@/i18n/i18n';
import { PagedRows } from '@/ui/lists/PagedRows';
import { LoadingView } from '@/ui/states/LoadingView';
import { GrayscaleImage } from '@/ui/surfaces/GrayscaleImage';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { pageHorizontalPadding, Spacing } from '@/ui/tokens';
import emptyPicture from '../../../../assets/images/empty-states/img_empty_state.png';
import { StoryItemView } from '../shared/StoryItemView';
import { storyPicture } from './storyRules';

const HALF_GAP = 5;
const GRID_PADDING = pageHorizontalPadding - HALF_GAP;

interface StoryListViewProps extends Pick<ScrollViewProps, 'onScroll'> {
  stories: readonly FeedItem[];
  fromHref: string;
  /** Scrolls with the tiles, from edge to edge. */
  header?: ReactElement;
  loading?: boolean;
  loadingMore?: boolean;
  hasMore?: boolean;
  bottomInset?: number;
  onLoadMore?: () => void;
  onBeforeNavigate?: () => void;
}

/** An agent's contents in two columns. */
export function StoryListView(props: StoryListViewProps) {
  const { stories, fromHref, header, loading, loadingMore, hasMore, bottomInset = Spacing.xl } = props;
  const { onLoadMore, onBeforeNavigate, onScroll } = props;
  return (
    <PagedRows
      masonry
      numColumns={2}
      testID="story-list"
      data={stories}
      keyExtractor={({ id }) => id}
      // A picture reuses a picture's views, and a text a text's.
      getItemType={(story) => (storyPicture(story) ? 'picture' : 'text')}
      renderItem={({ item }) => (
        <View style={styles.cell}>
          <StoryItemView item={item} fromHref={fromHref} onBeforeNavigate={onBeforeNavigate} />
        </View>
      )}
      ListHeaderComponent={header}
      ListHeaderComponentStyle={styles.header}
      ListEmptyComponent={<View style={styles.empty}>{loading ? <LoadingView /> : <NoStories />}</View>}
      loadingMore={loadingMore}
      onLoadMore={hasMore ? onLoadMore : undefined}
      onScroll={onScroll}
      scrollEventThrottle={16}
      contentContainerStyle={{ paddingHorizontal: GRID_PADDING, paddingBottom: bottomInset }}
    />
  );
}

function NoStories() {
  const { t } = useTranslation('common');
  const text = useTextStyles();
  return (
    <>
      <GrayscaleImage source={emptyPicture} width={160} height={160} fit="contain" />
      <Text style={text.bodyQuiet}>{t('states.noContent')}</Text>
    </>
  );
}

const styles = StyleSheet.create({
  header: { marginHorizontal: -GRID_PADDING },
  cell: { paddingHorizontal: HALF_GAP, paddingBottom: Spacing.lg },
  empty: { minHeight: 240, alignItems: 'center', justifyContent: 'center', gap: Spacing.sm },
});
