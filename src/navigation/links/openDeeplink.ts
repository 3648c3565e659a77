import { urlOpener } from '@/platform/linking/urlOpener';
import { normalizeAppPath } from '../paths';
import { APP_ROUTES } from '../routes';
import { resolveOutsideLink } from './outsideLinks';

/** The operations of the navigation stack that links and screens need. */
export interface AppRouter {
  push(path: string): void;
  navigate(path: string): void;
  replace(path: string): void;
  dismissTo(path: string): void;
  back(): void;
  canGoBack(): boolean;
}

/** These run code or read local files; a link from a message or a post must never reach them. */
const REFUSED_SCHEMES = /^(javascript|vbscript|data|blob|file|content|intent|about):/i;

/** Browsers and systems ignore blanks and control characters in a scheme, so the check must, too. */
const withoutHiddenCharacters = (url: string) => url.replace(/[\u0000-\u0020\u007f]/g, '');

export function openDeeplink(
  link: string | null | undefined,
  router: Pick<AppRouter, 'push'>,
  { inAppOnly = false } = {},
): void {
  const target = resolveOutsideLink(link);
  if (target?.type === 'app') router.push(target.path);
  if (target?.type !== 'external' || inAppOnly) return;
  if (REFUSED_SCHEMES.test(withoutHiddenCharacters(target.url))) return;
  // Fails if no installed app opens such an address, which needs no message.
  urlOpener.open(target.url).catch(() => undefined);
}

export const openSystemSettings = (): Promise<void> => urlOpener.openSettings();

/** "Back" of a screen: the previous one, or the fallback for a screen that was opened first. */
export function goBackOrReplace(
  router: Pick<AppRouter, 'back' | 'canGoBack' | 'replace'>,
  fallback: string = APP_ROUTES.world,
): void {
  if (router.canGoBack()) router.back();
  else router.replace(normalizeAppPath(fallback));
}
