/*
 * Lays stories out as a two-column masonry list with a header that scrolls along. It neither loads
 * nor keeps stories: the caller passes them in with the paging flags and is asked for more through
 * onLoadMore. Each tile gets its column gap from a cell around it, as the tile has no margins.
 */
import type { ReactElement } from 'react';
import { StyleSheet, View, type ScrollViewProps } from 'react-native';
import type { FeedItem } from '@/core/records/contents';
import { PagedRows } from '@/ui/lists/PagedRows';
import { LoadingView } from '@/ui/states/LoadingView';
import { pageHorizontalPadding, Spacing } from '@/ui/tokens';
import { NoStories } from '../shared/NoStories';
import { StoryItemView } from '../shared/StoryItemView';
import { isVideo, storyPicture } from './storyRules';

/**
 * Each cell pads both its sides by this much, which makes 10 points between the columns.
 */
const HALF_GAP = 5;
/**
 * The outer cells already add HALF_GAP, so the list pads that much less. With a page padding of 16
 * it would be 11 + 5, and the tiles would line up with the rest of the page.
 */
const GRID_PADDING = pageHorizontalPadding - HALF_GAP;

interface StoryListViewProps extends Pick<ScrollViewProps, 'onScroll'> {
  stories: readonly FeedItem[];
  fromHref: string;
  /** Scrolls with the tiles, from edge to edge. */
  header?: ReactElement;
  /**
   * Matters just while there are no stories, where it puts a spinner in place of the empty
   * message.
   */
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
  // onLoadMore is withheld once hasMore is false, so reaching the end asks for nothing further.
  return (
    <PagedRows
      masonry
      numColumns={2}
      testID="story-list"
      data={stories}
      keyExtractor={({ id }) => id}
      // A tile is reused for one with the same views, so that none has to be mounted while scrolling.
      getItemType={(story) => (isVideo(story) ? 'video' : storyPicture(story) ? 'picture' : 'text')}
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

/**
 * The header's negative margin cancels the list's side padding, which lets sideways rows in it run
 * to the screen's edge. Its parts therefore bring their own padding.
 */
const styles = StyleSheet.create({
  header: { marginHorizontal: -GRID_PADDING },
  cell: { paddingHorizontal: HALF_GAP, paddingBottom: Spacing.lg },
  empty: { minHeight: 240, alignItems: 'center', justifyContent: 'center' },
});
