/*
 * Plays a series of views, a loss of focus and an unmount on a fake clock, then compares what the
 * mocked telemetry received: impressions by card and delivery, durations by card, seconds and
 * reason for ending.
 */
import { renderHook } from '@testing-library/react-native';
import { sampleItem } from '../shared/sampleItem';
import { trackWorldFeedImpression, trackWorldFeedImpressionDuration } from '../telemetry/feedTelemetry';
import { useFeedViewport } from './useFeedViewport';

let mockIsFocused = true;
// Reads the variable at each call, so a changed focus reaches the hook with the next rerender.
jest.mock('expo-router', () => ({ useIsFocused: () => mockIsFocused }));
jest.mock('../telemetry/feedTelemetry');

test('a delivery is one impression, and each stay of half a second or more a duration', async () => {
  jest.useFakeTimers();
  const { result, rerender, unmount } = await renderHook(() => useFeedViewport('world_for_you'));
  const show = (forMs: number, ...deliveries: [id: string, impressionId: string][]) => {
    result.current.report(
      deliveries.map(([id, impressionId], index) => ({ item: sampleItem(id, { impressionId }), index })),
    );
    jest.advanceTimersByTime(forMs);
  };
  const focus = async (isFocused: boolean) => {
    mockIsFocused = isFocused;
    await rerender(undefined);
  };

  // Card 1 leaves after 499 ms, too short to count, while card 2 reaches 499 + 1 = 500 ms. Card 1
  // then returns with the same delivery: a new stay, but no new impression. Card 3 is reported
  // without focus and dropped. Delivery `b` makes card 1 count again.
  show(499, ['1', 'a'], ['2', 'a']);
  show(1, ['2', 'a']);
  show(2000, ['1', 'a']);
  await focus(false);
  show(5000, ['3', 'a']);
  await focus(true);
  show(1000, ['1', 'b']);
  await unmount();

  expect(
    jest.mocked(trackWorldFeedImpression).mock.calls.map(([item]) => item.id + item.impressionId),
  ).toEqual(['1a', '2a', '1b']);
  expect(
    jest
      .mocked(trackWorldFeedImpressionDuration)
      .mock.calls.map(([item, , , seconds, reason]) => [item.id, seconds, reason]),
  ).toEqual([
    ['2', 0.5, 'viewability_exit'],
    ['1', 2, 'screen_blur'],
    ['1', 1, 'unmount'],
  ]);
});
