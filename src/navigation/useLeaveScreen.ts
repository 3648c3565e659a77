import { useNavigation, useRoute, useRouter } from 'expo-router';
import { StackActions } from 'expo-router/react-navigation';
import { normalizeAppPath } from './paths';
import { APP_ROUTES } from './routes';

/**
 * Closes the calling screen and no other, even if another one covers it: timers, deletions and publishing may
 * end when the user has moved on. Does nothing if the screen is closed already. If it is the only one, the
 * fallback replaces it.
 */
export function useLeaveScreen(): (fallback?: string) => void {
  const navigation = useNavigation();
  const router = useRouter();
  const { key } = useRoute();

  return (fallback = APP_ROUTES.world) => {
    const state = navigation.getState();
    const position = state?.routes.findIndex((route) => route.key === key) ?? -1;
    if (!state || position < 0) return;
    if (position === 0 && state.routes.length === 1) router.replace(normalizeAppPath(fallback));
    else navigation.dispatch({ ...StackActions.pop(), source: key, target: state.key });
  };
}
