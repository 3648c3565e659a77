import { File } from 'expo-file-system';
import { decodeAudioData } from 'react-native-audio-api';
import { toFileUri } from './fileUri';
import { measureBars, WAVEFORM_SAMPLE_RATE_HZ } from './loudness';

/**
 * The loudness of a local sound file from its start to its end, as one RMS value from 0 to 1 for each bar. It fails
 * when the file holds no sound that the phone can read, and when `signal` has stopped it.
 */
export async function readWaveform(file: string, barCount: number, signal?: AbortSignal): Promise<number[]> {
  // Given a path, the library chooses its decoder by the name's ending, which cached files lack.
  const bytes = await new File(toFileUri(file)).arrayBuffer();
  const sound = signal?.aborted ? null : await decodeAudioData(bytes, WAVEFORM_SAMPLE_RATE_HZ);
  if (!sound || signal?.aborted) throw new Error('Reading the waveform was stopped');
  return measureBars(sound, barCount);
}
