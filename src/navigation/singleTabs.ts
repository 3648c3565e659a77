import type { Stack } from 'expo-router';
import type { NavigationAction } from 'expo-router/react-navigation';
import type { ComponentProps } from 'react';

const TABS = '(tabs)';
const OPENING_ACTIONS = ['PUSH', 'NAVIGATE', 'REPLACE'];

type RouterOverride = NonNullable<ComponentProps<typeof Stack>['UNSTABLE_router']>;

function opensTabs({ type, payload }: NavigationAction): boolean {
  return (
    OPENING_ACTIONS.includes(type) && payload !== undefined && 'name' in payload && payload.name === TABS
  );
}

/**
 * For the root stack: whoever opens a tab, by whichever operation, goes back to the tabs that are there. A second tab
 * navigator would run every tab twice, and hide the first from a sign-out that closes everything down to the tabs.
 */
export const keepSingleTabs: RouterOverride = (original) => ({
  getStateForAction(state, action, options) {
    const hasTabs = state.routes.slice(0, state.index + 1).some(({ name }) => name === TABS);
    const taken = hasTabs && opensTabs(action) ? { ...action, type: 'POP_TO' } : action;
    return original.getStateForAction(state, taken, options);
  },
});
