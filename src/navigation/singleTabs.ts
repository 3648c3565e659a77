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
 * Router override for the root stack: push, navigate and replace go back to the existing tab navigator
 * instead of adding a second one. That would mount every tab twice, and a sign-out, which closes everything
 * down to the tabs, would not reach the first. Nor does a double press push the same page twice.
 */
export const keepSingleTabs: RouterOverride = (original) => ({
  getStateForAction(state, action, options) {
    const hasTabs = state.routes.slice(0, state.index + 1).some(({ name }) => name === TABS);
    const once = pushesAgain(action, state) ? { ...action, type: 'NAVIGATE' } : action;
    const taken = hasTabs && opensTabs(action) ? { ...action, type: 'POP_TO' } : once;
    return original.getStateForAction(state, taken, options);
  },
});
