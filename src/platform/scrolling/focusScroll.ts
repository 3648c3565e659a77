import type { ScrollViewProps } from 'react-native';
import { useScreenReader } from '../screens/screenReader';

/**
 * Props of a list with selectable texts and no fields. On Android such a text takes the focus when it is tapped, and
 * the list would leap until all of it shows. Only screen readers need that.
 */
export function useFocusScroll(): Pick<ScrollViewProps, 'scrollsChildToFocus'> {
  return { scrollsChildToFocus: useScreenReader() };
}
