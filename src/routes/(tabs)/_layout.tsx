export { TabLayout as default } from '@/shell/tabBar/TabLayout';

/**
 * World is the tabs' initial route, also when a link opens another tab.
 */
export const unstable_settings = { anchor: 'world' };
