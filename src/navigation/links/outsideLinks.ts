import { resolveDeepLinkTarget, type DeepLinkTarget } from '../paths';

/**
 * The app's own screens pass these on. In a link from outside they would show a stranger's page as if it were the app's,
 * or have the user's next message accept a stranger's request.
 */
const OWN_PARAMS = /\b(seed(Agent\w+|FrameRatio|\w+Url)|acceptIntroId)=[^&#]*/g;

/** More layers of encoding than a link needs. */
const MAX_LAYERS = 20;

/** A link from outside without what only the app itself may ask for; blank if it hides what it asks for. */
export function admitLink(link: string): string {
  const plain = decodeFully(link);
  const admitted = plain.replace(OWN_PARAMS, '');
  return plain && admitted === plain ? link : admitted;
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
