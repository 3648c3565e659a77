/*
 * Checks that cached pictures are skipped, that a failure doesn't end the list, and that two lists
 * loading at once request a picture they share only once.
 */
import { Image } from 'expo-image';
import { prefetchPictures } from './prefetchPictures';

test('only pictures that the phone lacks are downloaded, even if one of them fails', async () => {
  jest
    .spyOn(Image, 'getCachePathAsync')
    .mockImplementation(async (url) => (url.endsWith('here.jpg') ? '/cache/1' : null));
  const prefetch = jest.spyOn(Image, 'prefetch').mockRejectedValueOnce(new Error('malformed'));
  await Promise.all([prefetchPictures(['broken', 'here.jpg', 'new.jpg']), prefetchPictures(['broken'])]);
  expect(prefetch.mock.calls.map(([url]) => url)).toEqual(['broken', 'new.jpg']);
});
