import { useNavigation, type NativeStackNavigationProp } from 'expo-router';
import { useEffect, useState } from 'react';

/** A screen without a transition may never fire `transitionEnd`. */
const LONGEST_TRANSITION_MS = 600;

/**
 * False while the screen slides in; must be called from its first render on. The transition runs natively, so
 * idle JavaScript doesn't mean that it has ended.
 */
export function useHasScreenOpened(): boolean {
  const navigation = useNavigation<NativeStackNavigationProp<Record<string, undefined>>>();
  const [hasOpened, setHasOpened] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setHasOpened(true), LONGEST_TRANSITION_MS);
    const stopListening = navigation.addListener('transitionEnd', ({ data }) => {
      if (!data.closing) setHasOpened(true);
    });
    return () => {
      clearTimeout(timer);
      stopListening();
    };
  }, [navigation]);
  return hasOpened;
}
