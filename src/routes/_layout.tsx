export { RootLayout as default } from '@/shell/RootLayout';

/** Whatever opens first, by a link or after a reload, lies over the tabs: Back leads there. */
export const unstable_settings = { anchor: '(tabs)' };
