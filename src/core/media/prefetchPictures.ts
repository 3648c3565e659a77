import { Image } from 'expo-image';
import { once } from '@/core/commands/commands';
import type { Url } from '@/core/records/shared';

/** Downloads the pictures that a page is about to show, one at a time, so that they don't slow down the first. */
export async function prefetchPictures(urls: readonly Url[]): Promise<void> {
  for (const url of urls) await once(`prefetch ${url}`, () => prefetch(url)).catch(() => undefined);
}

/** iPhones would download a picture again that they already have. */
const prefetch = async (url: Url) =>
  (await Image.getCachePathAsync(url)) !== null || (await Image.prefetch(url, 'memory-disk'));
