import { useNavigationContainerRef, useRootNavigationState, useRoute } from 'expo-router';
import { cutPath, normalizeAppPath } from './paths';
import { OVERLAY_ROUTES } from './routes';

export type RouteParams = Readonly<Record<string, string | undefined>>;

/** The parts of the router's state that tell what is on screen. */
export interface RouteState {
  index?: number;
  routes: readonly { name: string; params?: object; state?: RouteState }[];
}

export interface FocusedRoute {
  /** Without query: `/agent-room/42`. */
  path: string;
  /** The parameters of path and query, decoded once; of a repeated one the first value. */
  params: RouteParams;
  /** The path with its query, as a link that opens the same place. */
  href: string;
  /** The same for the page that a user returns to: if an overlay has the focus, the page below it. */
  page: string;
}

type ParamEntry = [name: string, value: string];

/** All values, decoded once; a repeated parameter has several entries. The router's own are left out. */
function readEntries(params: object | undefined): ParamEntry[] {
  return Object.entries(params ?? {}).flatMap(([name, held]: [string, unknown]) => {
    const values: readonly unknown[] = Array.isArray(held) ? held : [held];
    return values.flatMap<ParamEntry>((value) =>
      !name.startsWith('__') && (typeof value === 'string' || typeof value === 'number')
        ? [[name, String(value)]]
        : [],
    );
  });
}

/** Keeps only the first value of a repeated parameter. */
function readParams(params: object | undefined): RouteParams {
  const values: Record<string, string> = {};
  for (const [name, value] of readEntries(params)) values[name] ??= value;
  return values;
}

/** Before a nested navigator has mounted, only its route's parameters name its screen. */
function upcomingScreen(params: object | undefined): RouteState | undefined {
  if (!params || !('screen' in params) || typeof params.screen !== 'string') return undefined;
  const inner = 'params' in params && typeof params.params === 'object' ? params.params : undefined;
  return { routes: [{ name: params.screen, params: inner ?? undefined }] };
}

export function readFocusedRoute(root: RouteState | undefined): FocusedRoute {
  const { href: page } = readTopRoute(root, ({ name }) => !OVERLAY_ROUTES.includes(`/${name}`));
  return { ...readTopRoute(root, () => true), page };
}

function readTopRoute(
  root: RouteState | undefined,
  counts: (route: RouteState['routes'][number]) => boolean,
): Omit<FocusedRoute, 'page'> {
  const names: string[] = [];
  let params: object | undefined;
  for (let state = root; state;) {
    const route = state.routes.slice(0, (state.index ?? state.routes.length - 1) + 1).findLast(counts);
    if (!route) break;
    if (route.name !== '__root') names.push(route.name);
    params = route.params;
    state = route.state ?? upcomingScreen(route.params);
  }

  const values = readParams(params);
  const segments = names
    .join('/')
    .split('/')
    .filter((segment) => segment !== 'index')
    .map((segment) => {
      const name = /^\[(?:\.\.\.)?(.+)\]$/.exec(segment)?.[1];
      return name === undefined ? segment : encodeURIComponent(values[name] ?? '');
    });
  const path = cutPath(normalizeAppPath(`/${segments.join('/')}`, '/'));

  const query = new URLSearchParams();
  for (const [name, value] of readEntries(params)) {
    if (!names.some((part) => part.includes(`[${name}]`))) query.append(name, value);
  }
  const text = query.toString();
  return { path, params: values, href: text ? `${path}?${text}` : path };
}

/** The focused route, for components outside of screens. Every navigation re-renders them. */
export const useFocusedRoute = (): FocusedRoute => readFocusedRoute(useRootNavigationState());

/** The same for event handlers: reads the route when called, without a render for every navigation. */
export function useFocusedRouteReader(): () => FocusedRoute {
  const navigation = useNavigationContainerRef();
  return () => readFocusedRoute(navigation.getRootState());
}

/** The path of the calling screen, even while another screen covers it. */
export const useRoutePath = (): string => readFocusedRoute({ routes: [useRoute()] }).path;

/** The parameters of the calling screen; of a repeated one the first value. */
export const useRouteParams = (): RouteParams => readParams(useRoute().params);

/** All values of one parameter of the calling screen, in their order. */
export const useRouteParamValues = (name: string): readonly string[] =>
  readEntries(useRoute().params).flatMap(([key, value]) => (key === name ? [value] : []));

/** A sign-in screen that another screen covers. */
export interface SignInBelow {
  /** A link back to the sign-in screen. */
  href: string;
  /** False for pages that the sign-in screen opened itself, such as the terms of use. */
  isUnderTabs: boolean;
}

export function readSignInBelow(root: RouteState | undefined): SignInBelow | undefined {
  const stack = root?.routes[0]?.name === '__root' ? root.routes[0].state : root;
  const shown = stack?.routes.slice(0, (stack.index ?? 0) + 1) ?? [];
  const position = shown.findLastIndex(({ name }) => name === '(auth)');
  const above = shown.slice(position + 1);
  const signIn = shown[position];
  if (!signIn || above.length === 0) return undefined;
  return {
    href: readFocusedRoute({ routes: [signIn] }).href,
    isUnderTabs: above.some(({ name }) => name === '(tabs)'),
  };
}
