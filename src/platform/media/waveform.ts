import { File } from 'expo-file-system';
import { decodeAudioData } from 'react-native-audio-api';
import { toFileUri } from './fileUri';
import { measureBars, WAVEFORM_SAMPLE_RATE_HZ } from './loudness';

/**
 * The loudness of a local sound file, as one RMS value from 0 to 1 for each bar. Fails if the file can't be
 * decoded, and if `signal` is aborted.
 */
export async function readWaveform(file: string, barCount: number, signal?: AbortSignal): Promise<number[]> {
  // Given a path, the library chooses its decoder by the file extension, which cached files lack.
  const bytes = await new File(toFileUri(file)).arrayBuffer();
  const sound = signal?.aborted ? null : await decodeAudioData(bytes, WAVEFORM_SAMPLE_RATE_HZ);
  // The decoder reads the bytes on a thread of its own without holding them: they must be in use here until then.
  if (!sound || signal?.aborted || bytes.byteLength === 0)
    throw new Error('Reading the waveform was stopped');
  return measureBars(sound, barCount);
}
