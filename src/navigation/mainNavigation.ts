import { APP_ROUTES } from './routes';

export type ActivitySurface = 'world' | 'bounty' | 'kestfold' | 'inbox' | 'me' | 'other';

interface MainNavEntry {
  key: string;
  href: string;
  /** The name under which the server counts activity there. */
  surface: ActivitySurface;
  i18nKey: string;
  icon: 'world' | 'bounty' | 'kestfold' | 'inbox' | 'me';
  testID: string;
  requiresLogin: boolean;
}
/** A tab switches the tab navigator, the button opens its page on top. */
export type MainNavItem = MainNavEntry &
  ({ navigationMode: 'tab'; routeName: string } | { navigationMode: 'button'; routeName?: undefined });

const tab = (name: 'world' | 'bounty' | 'inbox' | 'me', requiresLogin: boolean): MainNavItem => ({
  key: name,
  routeName: name,
  href: APP_ROUTES[name],
  surface: name,
  i18nKey: `tabs.${name}`,
  icon: name,
  testID: `tab-${name}`,
  requiresLogin,
  navigationMode: 'tab',
});

/** The main navigation from left to right. Pressing any item but World requires a login. */
export const MAIN_NAV_ITEMS: readonly MainNavItem[] = [
  tab('world', false),
  tab('bounty', true),
  {
    key: 'home',
    href: APP_ROUTES.home,
    surface: 'kestfold',
    i18nKey: 'tabs.home',
    icon: 'kestfold',
    testID: 'tab-kestfold',
    requiresLogin: true,
    navigationMode: 'button',
  },
  tab('inbox', true),
  tab('me', true),
];

/** The `id` of the tab navigator. */
export const TAB_NAVIGATOR_SCHEMA_ID = 'main-tabs-v12';

export function resolveMainActivitySurface(path: string): ActivitySurface {
  const first = path.split('/').find((piece) => piece !== '');
  if (first === undefined) return 'world';
  return MAIN_NAV_ITEMS.find((item) => item.href === `/${first}`)?.surface ?? 'other';
}
