import { toHttpUrl } from '@/core/format/httpUrl';
import { parseUrl, resolveDeepLinkTarget, routeOf, type DeepLinkTarget } from '../paths';
import { APP_ROUTES } from '../routes';
import { APP_FALLBACK_BASE, isPublicWebDeepLinkUrl } from './appScheme';

/**
 * The app's own screens pass these on. In a link from outside they would show a stranger's page as if it were the app's,
 * or have the user's next message accept a stranger's request.
 */
const OWN_PARAMS = /\b(seed(Agent\w+|FrameRatio|\w+Url)|acceptIntroId)=[^&#]*/g;

/** More layers of encoding than a link needs. */
const MAX_LAYERS = 20;

/** A link from outside without what only the app itself may ask for; blank if it hides what it asks for. */
export function admitLink(link: string): string {
  const query = webPageQueryOf(link);
  if (!query) return withoutOwnParams(link);
  const page = new URLSearchParams({ url: query.get('url') ?? '' });
  query.delete('url');
  const more = withoutOwnParams(query.toString());
  // Not with the app's scheme: the router decodes such a link twice, and the address would end at its first `&`.
  return `${APP_ROUTES.webview}?${page}${more && `&${more}`}`;
}

/** The query of a link to a page of another site, whose own parameters mean nothing to the app. */
function webPageQueryOf(link: string): URLSearchParams | undefined {
  const target = resolveDeepLinkTarget(link);
  if (target?.type !== 'app' || routeOf(target.path) !== APP_ROUTES.webview) return undefined;
  const query = parseUrl(target.path, APP_FALLBACK_BASE)?.searchParams;
  const page = parseUrl(toHttpUrl(query?.get('url')) ?? '');
  return page && !isPublicWebDeepLinkUrl(page) ? query : undefined;
}

function withoutOwnParams(link: string): string {
  const plain = decodeFully(link);
  const admitted = plain.replace(OWN_PARAMS, '');
  return plain && admitted === plain ? link : admitted;
}

/** Like `resolveDeepLinkTarget`, for links that others have written. */
export function resolveOutsideLink(link: string | null | undefined): DeepLinkTarget | undefined {
  const target = resolveDeepLinkTarget(link);
  return target?.type === 'app' ? resolveDeepLinkTarget(admitLink(target.path)) : target;
}

/**
 * Undoes every layer of encoding: links contain links, and the router decodes some parameters twice. Blank if there are
 * too many.
 */
export function decodeFully(link: string): string {
  let text = link;
  for (let layers = 0; layers < MAX_LAYERS; layers += 1) {
    const inner = text
      .replace(/%([0-7][\da-f])/gi, (_, code: string) => String.fromCharCode(parseInt(code, 16)))
      // URL parsers skip these.
      .replace(/[\t\n\r]/g, '');
    if (inner === text) return text;
    text = inner;
  }
  return '';
}
