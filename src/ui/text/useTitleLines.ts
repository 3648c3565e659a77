import { useWindowDimensions } from 'react-native';

/** For a title that has one line, and a second while the system's letters are larger than usual. */
export const useTitleLines = (): number => (useWindowDimensions().fontScale > 1 ? 2 : 1);
