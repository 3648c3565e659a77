import { Platform } from 'react-native';

/** Some libraries return plain paths, others accept only URIs. */
export const toFileUri = (pathOrUri: string): string =>
  pathOrUri.startsWith('/') ? `file://${pathOrUri}` : pathOrUri;

/**
 * Whether the audio player gets the original of a sound that has been copied into the cache. An iPhone tells what a
 * local file is only by the ending of its name, which cached files lack.
 */
export const playsOriginal = (): boolean => Platform.OS === 'ios';
