import { useWindowDimensions } from 'react-native';

/** Lines for a title: one, or two if the system's font size is larger than usual. */
export const useTitleLines = (): number => (useWindowDimensions().fontScale > 1 ? 2 : 1);
