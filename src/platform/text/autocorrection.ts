import { Platform } from 'react-native';

const CORRECTION_MS = 50;

/**
 * For a button that takes or changes the text of a field. iOS corrects the last word a moment after the press; in a
 * field that has been emptied meanwhile, the text would stand again.
 */
export async function lastWordCorrected(): Promise<void> {
  if (Platform.OS === 'ios') await new Promise((resolve) => setTimeout(resolve, CORRECTION_MS));
}
