import { Platform } from 'react-native';

/** Some libraries return plain paths, others accept only URIs. */
export const toFileUri = (pathOrUri: string): string =>
  pathOrUri.startsWith('/') ? `file://${pathOrUri}` : pathOrUri;

/**
 * What the audio player gets of a sound that has been copied into the cache. An iPhone tells what a local file is
 * only by the ending of its name, which cached files lack, so it plays the original.
 */
export const playableUri = (original: string, cached: string): string =>
  toFileUri(Platform.OS === 'ios' ? original : cached);
