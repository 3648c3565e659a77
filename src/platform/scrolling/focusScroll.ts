import { useEffect, useState } from 'react';
import { AccessibilityInfo, Platform, type ScrollViewProps } from 'react-native';

/**
 * Props of a list with selectable texts and no fields. On Android such a text takes the focus when it is tapped, and
 * the list would leap until all of it shows. Only screen readers need that.
 */
export function useFocusScroll(): Pick<ScrollViewProps, 'scrollsChildToFocus'> {
  const [hasScreenReader, setHasScreenReader] = useState(false);
  useEffect(() => {
    if (Platform.OS !== 'android') return;
    void AccessibilityInfo.isScreenReaderEnabled().then(setHasScreenReader);
    const changes = AccessibilityInfo.addEventListener('screenReaderChanged', setHasScreenReader);
    return () => changes.remove();
  }, []);
  return { scrollsChildToFocus: hasScreenReader };
}
