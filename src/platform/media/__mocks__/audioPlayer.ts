/** A player that accepts every command and plays nothing. */
const silentPlayer = () => ({
  playing: false,
  volume: 1,
  currentTime: 0,
  duration: 0,
  play: jest.fn(),
  pause: jest.fn(),
  replace: jest.fn(),
  remove: jest.fn(),
  release: jest.fn(),
  seekTo: jest.fn(async () => undefined),
  addListener: jest.fn(() => ({ remove: jest.fn() })),
});
/**
 * One object for all renders, so effects that depend on the player don't run again. Its recorded
 * calls add up until a test clears them.
 */
const player = silentPlayer();

/**
 * Unlike the hook, this makes a new player at each call.
 */
export const createAudioPlayer = jest.fn(silentPlayer);
/**
 * Returns a function, as the real one does, so that an effect can use it as its cleanup.
 */
export const pauseOnLeaving = jest.fn(() => jest.fn());
export const holdAudioSession = jest.fn(() => jest.fn());
export const useAudioPlayer = jest.fn(() => player);
export const useAudioPlayerStatus = jest.fn(() => ({
  playing: false,
  currentTime: 0,
  duration: 0,
  didJustFinish: false,
  isLoaded: true,
  isBuffering: false,
  error: null,
}));
