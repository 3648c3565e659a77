/*
 * Checks when WorldFeed reads its cards again, by counting the fetcher's calls while the tests
 * scroll and drag a fake FlashList. The fake draws nothing; in each render it hands its newest
 * scroll callbacks to module variables, through which a test plays the reader.
 */
import type { FlashListProps, FlashListRef } from '@shopify/flash-list';
import { act, render } from '@testing-library/react-native';
import { createRef, useImperativeHandle as mockHandle, type Ref } from 'react';
import { Text } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import type { FeedItem } from '@/core/records/contents';
import { sampleItem } from '../shared/sampleItem';
import type { FeedHandle } from './FeedList';
import { WorldFeed } from './WorldFeed';

/**
 * The prefix `mock` is needed: Jest lifts `jest.mock` above the imports and lets its factory use
 * outer variables only with such a name.
 */
let mockOffset = 0;
let mockScroll: (offset: number) => void;
let mockDrag: () => void;
jest.mock('expo-router', () => ({ useIsFocused: () => true }));
jest.mock('@/platform/scrolling/flashList', () => ({
  FlashList(props: FlashListProps<FeedItem> & { ref: Ref<Partial<FlashListRef<FeedItem>>> }) {
    const { ref, onScroll, onScrollBeginDrag } = props;
    mockHandle(ref, () => ({
      getAbsoluteLastScrollOffset: () => mockOffset,
      recomputeViewableItems: () => undefined,
      // Does nothing, so a test must play the animated way up itself, with `mockScroll`.
      scrollToOffset: () => undefined,
    }));
    // The offset is stored before the event goes out, so that the handle and the scroll callback
    // agree on where the list stands.
    mockScroll = (offset) => {
      mockOffset = offset;
      onScroll?.({ nativeEvent: { contentOffset: { x: 0, y: offset } } } as never);
    };
    mockDrag = () => onScrollBeginDrag?.({} as never);
    return null;
  },
}));

const METRICS = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
};

async function openFeed() {
  // There is no further page, so a call after the first is a refresh or a reload and not the next
  // page.
  const fetcher = jest.fn(async () => ({
    data: [sampleItem('1')],
    meta: { nextCursor: null, hasMore: false },
  }));
  const feed = createRef<FeedHandle>();
  const viewOf = (revision: number) => (
    <SafeAreaProvider initialMetrics={METRICS}>
      <WorldFeed
        ref={feed}
        surface="world_follow"
        fetcher={fetcher}
        revision={revision}
        empty={<Text>None</Text>}
      />
    </SafeAreaProvider>
  );
  const { rerender } = await render(viewOf(0));
  // Gives the total since opening, the first load included. `act` lets effects and promises settle
  // before the count is read.
  const loadsAfter = async (step: () => unknown) => {
    await act(async () => void (await step()));
    return fetcher.mock.calls.length;
  };
  return { feed, loadsAfter, revise: (revision: number) => rerender(viewOf(revision)) };
}

// At 5000 the handle only notes the wish to refresh. 2000 is still not the top, 0 starts the
// second load, and the repeated 0 finds the wish already cleared. Called at offset 0, the handle
// refreshes without waiting for a scroll event.
test('a refresh from far down waits for the top, so that no new card flies past', async () => {
  const { feed, loadsAfter } = await openFeed();
  expect(await loadsAfter(() => mockScroll(5000))).toBe(1);
  expect(await loadsAfter(() => feed.current?.scrollToTopAndRefresh())).toBe(1);
  expect(await loadsAfter(() => mockScroll(2000))).toBe(1);
  expect(await loadsAfter(() => mockScroll(0))).toBe(2);
  expect(await loadsAfter(() => mockScroll(0))).toBe(2);
  expect(await loadsAfter(() => feed.current?.scrollToTopAndRefresh())).toBe(3);
});

test('a finger that stops the way to the top also calls the refresh off', async () => {
  const { feed, loadsAfter } = await openFeed();
  expect(await loadsAfter(() => mockScroll(5000))).toBe(1);
  expect(await loadsAfter(() => feed.current?.scrollToTopAndRefresh())).toBe(1);
  // The drag clears the pending refresh, so that reaching 0 afterwards loads nothing.
  mockDrag();
  expect(await loadsAfter(() => mockScroll(0))).toBe(1);
});

test('cards that have changed are read again at once, but far down only on the way back up', async () => {
  const { loadsAfter, revise } = await openFeed();
  expect(await loadsAfter(() => revise(1))).toBe(2);
  expect(await loadsAfter(() => mockScroll(5000))).toBe(2);
  // 5000 lies beyond three window heights, so revision 2 has to wait. 1000 is back within them and
  // brings the third load; at 0 the revision counts as loaded.
  expect(await loadsAfter(() => revise(2))).toBe(2);
  expect(await loadsAfter(() => mockScroll(1000))).toBe(3);
  expect(await loadsAfter(() => mockScroll(0))).toBe(3);
});
