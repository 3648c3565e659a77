import { resolveDeepLinkTarget, type DeepLinkTarget } from '../paths';

/**
 * The app's own screens pass these on. In a link from outside they would show a stranger's page as if it were the app's,
 * or have the user's next message accept a stranger's request.
 */
const OWN_PARAMS = /\b(seed(Agent\w+|FrameRatio|\w+Url)|acceptIntroId)=[^&#]*/g;

/**
 * The debug page, to which only taps in the settings lead: as the link itself, or as one that opens after it, in
 * `pendingDeepLink`, `returnTo` or `redirectTo`.
 */
const DEBUG_PAGE = /(^|(link|to)=)([\w+.-]+:)?[\\/]*debug(?![\w.-])/i;
/** The same behind what the router skips: a web host, dots, groups, and a host between surplus slashes. */
const DEBUG_PAGE_BEHIND = /(^https?:\/\/[^\\/]+|[.)]|(\\|[^:]\/{3})[^\\/?#]+)[\\/]+debug(?![\w.-])/i;

/** More than a link needs that isn't hiding something. */
const MAX_LAYERS = 20;

/** A link from outside without what only the app itself may ask for; blank if it may open nothing. */
export function admitLink(link: string): string {
  const plain = decodeFully(link);
  const admitted = plain.replace(OWN_PARAMS, '');
  if (!plain || DEBUG_PAGE.test(admitted) || DEBUG_PAGE_BEHIND.test(admitted)) return '';
  return admitted === plain ? link : admitted;
}

/** Like `resolveDeepLinkTarget`, for links that others have written. */
export function resolveOutsideLink(link: string | null | undefined): DeepLinkTarget | undefined {
  const target = resolveDeepLinkTarget(link);
  return target?.type === 'app' ? resolveDeepLinkTarget(admitLink(target.path)) : target;
}

/** Undoes every layer of encoding: links contain links, and the router decodes some parameters twice. */
function decodeFully(link: string): string {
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
