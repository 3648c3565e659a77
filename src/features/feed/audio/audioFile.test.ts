/*
 * Pins down cache names: unsafe characters become underscores, and '.audio' is added where no
 * extension is found.
 */
import { cacheFileNameForAudio } from './audioFile';

test.each([
  ['https://a.io/track.mp3', 'track.mp3-https___a_io_track_mp3'],
  ['https://a.io/x/..%2Fup%20there/', '.._up_there-https___a_io_x____2Fup_20there_.audio'],
  ['https://a.io', 'artifact-audio-https___a_io.audio'],
])('%s is cached as %s', (url, name) => {
  expect(cacheFileNameForAudio(url)).toBe(name);
});
