import { renderHook } from '@testing-library/react-native';
import { analytics } from '@/core/analytics/analytics';
import type { ContentAnalyticsContext } from '@/core/analytics/contentAnalytics';
import { appState } from '@/platform/app/appState';
import { useContentViewAnalytics } from './useContentViewAnalytics';

test('a view is counted once for each impression, and timed for each stretch on the screen', async () => {
  jest.useFakeTimers();
  const track = jest.spyOn(analytics, 'track').mockImplementation();
  const subscribe = jest.spyOn(appState, 'subscribe').mockReturnValue(() => undefined);
  const enter = (phase: 'active' | 'inactive' | 'background') => subscribe.mock.lastCall?.[0](phase);
  const context = { contentId: '7', surface: 'detail', impressionId: 'a' };
  const { rerender, unmount } = await renderHook<void, ContentAnalyticsContext | null>(
    useContentViewAnalytics,
    {
      initialProps: null,
    },
  );

  await rerender(context);
  jest.advanceTimersByTime(1000);
  await rerender({ ...context });
  jest.advanceTimersByTime(234);
  enter('inactive');
  jest.advanceTimersByTime(60_000);
  enter('background');
  enter('active');
  jest.advanceTimersByTime(500);
  await rerender({ ...context, position: 3 });
  await rerender({ ...context, impressionId: 'b' });
  jest.advanceTimersByTime(2000);
  await unmount();

  expect(
    track.mock.calls.map(([name, params]) => [name, params?.impressionId, params?.duration_seconds]),
  ).toEqual([
    ['content_view', 'a', undefined],
    ['content_view_duration', 'a', 1.234],
    ['content_view_duration', 'a', 0.5],
    ['content_view', 'b', undefined],
    ['content_view_duration', 'b', 2],
  ]);
});
