import type { FlashListProps, FlashListRef } from '@shopify/flash-list';
import { act, render } from '@testing-library/react-native';
import { createRef, useImperativeHandle as mockHandle, type Ref } from 'react';
import { Text } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import type { FeedItem } from '@/core/records/contents';
import { sampleItem } from '../shared/sampleItem';
import type { FeedHandle } from './FeedList';
import { WorldFeed } from './WorldFeed';

let mockOffset = 0;
let mockScroll: (offset: number) => void;
jest.mock('expo-router', () => ({ useIsFocused: () => true }));
jest.mock('@/platform/scrolling/flashList', () => ({
  FlashList({ ref, onScroll }: FlashListProps<FeedItem> & { ref: Ref<Partial<FlashListRef<FeedItem>>> }) {
    mockHandle(ref, () => ({
      getAbsoluteLastScrollOffset: () => mockOffset,
      recomputeViewableItems: () => undefined,
      scrollToOffset: () => undefined,
    }));
    mockScroll = (offset) => {
      mockOffset = offset;
      onScroll?.({ nativeEvent: { contentOffset: { x: 0, y: offset } } } as never);
    };
    return null;
  },
}));

const METRICS = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
};

test('a refresh from far down waits for the top, so that no new card flies past', async () => {
  const fetcher = jest.fn(async () => ({
    data: [sampleItem('1')],
    meta: { nextCursor: null, hasMore: false },
  }));
  const feed = createRef<FeedHandle>();
  await render(
    <SafeAreaProvider initialMetrics={METRICS}>
      <WorldFeed ref={feed} surface="world_for_you" fetcher={fetcher} empty={<Text>None</Text>} />
    </SafeAreaProvider>,
  );
  const loadsAfter = async (step: () => void) => {
    await act(async () => step());
    return fetcher.mock.calls.length;
  };

  expect(await loadsAfter(() => mockScroll(4000))).toBe(1);
  expect(await loadsAfter(() => feed.current?.scrollToTopAndRefresh())).toBe(1);
  expect(await loadsAfter(() => mockScroll(2000))).toBe(1);
  expect(await loadsAfter(() => mockScroll(0))).toBe(2);
  expect(await loadsAfter(() => mockScroll(0))).toBe(2);
  expect(await loadsAfter(() => feed.current?.scrollToTopAndRefresh())).toBe(3);
});
