/*
 * Drives the feed video hook with a fake player and records the telemetry calls as readable
 * strings, so that a test compares both the events and their order. The fake's clock is a plain
 * number: loading sets it to the start position, unloading puts it back to 0, and the tests move
 * it by hand. The real video store stands between stays in view, which lets a test play the part
 * of the full-screen viewer by saving a position of its own.
 */
import { act, renderHook } from '@testing-library/react-native';
import { useVideoFeedStore } from '../shared/media/videoFeedStore';
import { sampleItem } from '../shared/sampleItem';
import { useFeedVideo } from './useFeedVideo';

/**
 * The mock prefix lets the hoisted jest.mock factory refer to this array.
 */
const mockEvents: string[] = [];
jest.mock('../shared/getEventBuffer', () => {
  const played = (name: string) => (_id: string, _surface: string, playback: Record<string, number>) =>
    mockEvents.push(`${name} at ${playback.positionMs} after ${playback.watchedSecondsDelta}`);
  return {
    getEventBuffer: () => ({
      trackPlayStart: () => mockEvents.push('start'),
      trackPlayHeartbeat: played('heartbeat'),
      trackPlayComplete: played('complete'),
    }),
  };
});

const item = sampleItem('1', { presentationFamily: 'video', videoUrl: 'film', durationSeconds: 20 });

/**
 * The card starts out of view, so nothing is loaded until a test calls setInView(true).
 */
async function videoCard() {
  let seconds = 0;
  const player = {
    load: jest.fn(async (_url: string, startSeconds = 0) => void (seconds = startSeconds)),
    play: jest.fn(),
    pause: jest.fn(),
    unload: jest.fn(() => void (seconds = 0)),
    isPlaying: () => true,
    positionSeconds: () => seconds,
  };
  const ref = { current: player };
  const { result, rerender } = await renderHook(
    (isInViewport: boolean) => useFeedVideo({ item, feedSurface: 'world_for_you', isInViewport }, ref),
    { initialProps: false },
  );
  // Moves the player's clock and reports the same position to the hook, as a pair, so that a
  // position saved on leaving agrees with the last one followed.
  const reach = (...positions: number[]) =>
    act(async () => positions.forEach((position) => result.current.followPosition((seconds = position))));
  return { player, setInView: rerender, reach };
}

beforeEach(() => {
  // Emptied in place, because the mocked event buffer pushes into this very array.
  mockEvents.length = 0;
  useVideoFeedStore.setState({ items: {} });
});

// The film lasts 20 seconds. Saving 13 seconds between the stays moves the heartbeat mark there,
// so the next beat falls at 18, not at once. At 19 the rate is 19 / 20 = 0.95, which completes it,
// one second after the mark. The jump back to 0.5 and the second 19 add nothing, since the delta
// is first negative and then 1, and completion is already recorded.
test('seconds watched in the full-screen viewer are neither played nor reported again', async () => {
  const { player, setInView, reach } = await videoCard();
  await setInView(true);
  await reach(4.5, 5, 6);
  await setInView(false);
  // Unloading sets the fake clock to 0, so the 6000 expected next also proves that the position
  // was saved before the player was emptied.
  expect(player.unload).toHaveBeenCalledTimes(1);
  expect(useVideoFeedStore.getState().items['1']?.positionMs).toBe(6000);
  useVideoFeedStore.getState().savePosition('1', 13_000);
  await setInView(true);
  await reach(13.5, 18, 19, 19.5, 0.5, 19);

  expect(player.load).toHaveBeenLastCalledWith('film', 13);
  expect(mockEvents).toEqual([
    'start',
    'heartbeat at 5000 after 5',
    'heartbeat at 18000 after 5',
    'complete at 19000 after 1',
  ]);
});

// Leaving clears the current stay, so when the held load finishes, play finds that its own stay is
// over and returns. The position is not saved on leaving either, because a player that is still
// loading stands at 0 and would overwrite the 12 seconds.
test('a video that leaves the view while it loads does not start, and keeps its place', async () => {
  useVideoFeedStore.getState().savePosition('1', 12_000);
  const { player, setInView } = await videoCard();
  let finishLoad = () => {};
  player.load.mockReturnValueOnce(new Promise((resolve) => (finishLoad = () => resolve(undefined))));
  await setInView(true);
  await setInView(false);
  await act(async () => finishLoad());

  expect(player.play).not.toHaveBeenCalled();
  expect(useVideoFeedStore.getState().items['1']?.positionMs).toBe(12_000);
});
