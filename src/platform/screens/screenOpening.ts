import { useNavigation, type NativeStackNavigationProp } from 'expo-router';
import { useEffect, useState } from 'react';

/** A screen that comes without a transition may never report its end. */
const LONGEST_TRANSITION_MS = 600;

/**
 * False while the screen slides in; to be called from its first render on. The system runs that transition by itself,
 * so being idle tells nothing of it.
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
