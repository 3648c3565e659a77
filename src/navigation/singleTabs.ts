import type { Stack } from 'expo-router';
import type { NavigationAction } from 'expo-router/react-navigation';
import type { ComponentProps } from 'react';
import { readFocusedRoute, type RouteState } from './routeParams';

const TABS = '(tabs)';
const OPENING_ACTIONS = ['PUSH', 'NAVIGATE', 'REPLACE'];

type RouterOverride = NonNullable<ComponentProps<typeof Stack>['UNSTABLE_router']>;

function opensTabs({ type, payload }: NavigationAction): boolean {
  return (
    OPENING_ACTIONS.includes(type) && payload !== undefined && 'name' in payload && payload.name === TABS
  );
}

function pushesAgain({ type, payload }: NavigationAction, stack: RouteState): boolean {
  if (type !== 'PUSH' || !payload || !('name' in payload) || typeof payload.name !== 'string') return false;
  const params = 'params' in payload && typeof payload.params === 'object' ? payload.params : null;
  const pushed = readFocusedRoute({ routes: [{ name: payload.name, params: params ?? undefined }] });
  return pushed.href === readFocusedRoute(stack).href;
}

/**
 * For the root stack: whoever opens a tab, by whichever operation, goes back to the tabs that are there. A second tab
 * navigator would run every tab twice, and hide the first from a sign-out that closes everything down to the tabs.
 * Nor does any other page open over itself, as it would after a double press.
 */
export const keepSingleTabs: RouterOverride = (original) => ({
  getStateForAction(state, action, options) {
    const hasTabs = state.routes.slice(0, state.index + 1).some(({ name }) => name === TABS);
    const once = pushesAgain(action, state) ? { ...action, type: 'NAVIGATE' } : action;
    const taken = hasTabs && opensTabs(action) ? { ...action, type: 'POP_TO' } : once;
    return original.getStateForAction(state, taken, options);
  },
});
