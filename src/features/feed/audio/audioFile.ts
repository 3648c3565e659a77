import { isHttpUrl } from '@/core/format/httpUrl';
import { parseUrl } from '@/navigation/paths';
import { files } from '@/platform/files/files';

const CACHE_FOLDER = 'artifact-waveforms';
const UNNAMED = 'artifact-audio';
const URL_TAIL_LENGTH = 48;

/** The end of the address tells apart files of the same name. Fails on a malformed percent escape. */
export function cacheFileNameForAudio(url: string): string {
  const lastSegment = (parseUrl(url)?.pathname ?? url).split('/').findLast(Boolean) ?? UNNAMED;
  const base = decodeURIComponent(lastSegment).replace(/[^\w.-]/g, '_');
  const tail = url.replace(/[^a-z\d]/gi, '_').slice(-URL_TAIL_LENGTH);
  return `${base}-${tail}${/\.[a-z\d]{2,8}$/i.test(base) ? '' : '.audio'}`;
}

export const nativeWaveformPath = (uri: string): string => uri.replace(/^file:\/\//, '');

/** The local path of a sound; one on the web is downloaded first. */
export async function prepareAudioPathForWaveform(url: string): Promise<string> {
  const uri = isHttpUrl(url)
    ? await files.downloadCached(url, CACHE_FOLDER, cacheFileNameForAudio(url))
    : url;
  return nativeWaveformPath(uri);
}
