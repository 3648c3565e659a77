/*
 * Turns untrusted or loosely written paths and links into normalised in-app paths, and builds the
 * paths of the app's screens from ids and options. A link goes through resolveDeepLinkTarget,
 * which tries it as a path, then as a URL of the app, and last as an external address; the first
 * two end in normalizeAppPath. The builders work the other way: they encode ids as path segments
 * and mostly leave the query to withQuery. They put their base routes in as they are and don't
 * normalise the result. Nothing here keeps state.
 */
import { APP_SCHEME, isPublicWebDeepLinkUrl } from './links/appScheme';
import { APP_ROUTES, type PopupType } from './routes';

/** Where a link leads: to a place in the app, or to an address that the operating system opens. */
export type DeepLinkTarget = { type: 'app'; path: string } | { type: 'external'; url: string };

/** Pages of the public web site that open in the app; `app.config.ts` registers them with the system. */
const SHAREABLE_PAGES = [
  APP_ROUTES.content,
  APP_ROUTES.agent,
  APP_ROUTES.agentRoom,
  APP_ROUTES.agentWallet,
  APP_ROUTES.chat,
  APP_ROUTES.player,
  APP_ROUTES.imagePreview,
  APP_ROUTES.artifact,
  APP_ROUTES.kstore,
  APP_ROUTES.kbounty,
  APP_ROUTES.solocraft,
  APP_ROUTES.kestovaApp,
] as const;

/** URL parsers read a backslash as a slash and skip tabs and line breaks: `/\host` equals `//host`. */
const HIDES_A_HOST = /[\\\t\n\r]/;

/**
 * At least one character must stand between the brackets: '(tabs)' is a group, '()' an ordinary
 * segment.
 */
const isRouteGroup = (segment: string) => /^\(.+\)$/.test(segment);

/** A normalised in-app path, or the unchanged fallback. Of a repeated parameter the first value counts. */
export function normalizeAppPath(value: unknown, fallback: string = APP_ROUTES.world): string {
  const text: unknown = Array.isArray(value) ? value[0] : value;
  // Two leading slashes would name a host, not a page.
  if (typeof text !== 'string' || !text.startsWith('/') || text.startsWith('//')) return fallback;
  // Query and fragment are set aside here, so that their slashes, brackets and backslashes are
  // neither checked nor changed.
  const path = cutPath(text);
  if (HIDES_A_HOST.test(path)) return fallback;
  // Empty segments go together with the groups. Otherwise '/(tabs)//host' would lose its group and
  // begin with two slashes; this way it becomes '/host'.
  const segments = path.split('/').filter((segment) => segment !== '' && !isRouteGroup(segment));
  // If only groups or slashes were there, the fallback replaces everything, the query included.
  // Otherwise the query and fragment follow unchanged, as path is a prefix of text.
  return segments.length === 0 ? fallback : `/${segments.join('/')}${text.slice(path.length)}`;
}

/** A path without its query and fragment. */
export const cutPath = (path: string): string => path.split(/[?#]/, 1)[0] ?? '';

/** The normalised path without query and fragment. */
export const routeOf = (path: unknown): string => cutPath(normalizeAppPath(path));

/**
 * Gives undefined for a link that can't be parsed or doesn't belong to the app, and an empty text
 * for one with the app's scheme but no usable path.
 */
export function resolveAppPathFromAbsoluteUrl(link: string): string | undefined {
  const url = parseUrl(link);
  if (!url) return undefined;
  if (url.protocol === `${APP_SCHEME}:`) {
    const path = url.host ? `/${url.host}${url.pathname}` : url.pathname;
    return normalizeAppPath(`${path}${url.search}${url.hash}`, '');
  }
  if (!isPublicWebDeepLinkUrl(url)) return undefined;
  // The page itself or anything below it matches. The added slash keeps '/agents/7' from passing
  // as '/agent'.
  const isShareable = SHAREABLE_PAGES.some(
    (page) => url.pathname === page || url.pathname.startsWith(`${page}/`),
  );
  return isShareable ? normalizeAppPath(`${url.pathname}${url.search}${url.hash}`, '') : undefined;
}

/**
 * A blank link, or a text that is neither a path nor a URL with a scheme, such as 'chat/1', leads
 * nowhere: undefined.
 */
export function resolveDeepLinkTarget(link: string | null | undefined): DeepLinkTarget | undefined {
  const text = link?.trim();
  if (!text) return undefined;
  // Two results must stay apart: undefined means that the text is no path and may still be a URL,
  // while an empty text means a path without a page, such as '/', and ends the search on the next
  // line.
  const path = text.startsWith('/') && !text.startsWith('//') ? normalizeAppPath(text, '') : undefined;
  if (path !== undefined) return path ? { type: 'app', path } : undefined;
  const pathOfUrl = resolveAppPathFromAbsoluteUrl(text);
  if (pathOfUrl) return { type: 'app', path: pathOfUrl };
  // The trimmed text is handed on as it was written, not in the parser's spelling.
  return /^[a-z][a-z\d+.-]*:/i.test(text) && parseUrl(text) ? { type: 'external', url: text } : undefined;
}

/**
 * The URL constructor throws on what it can't parse; callers get undefined instead. Without a
 * base, a relative link fails as well.
 */
export function parseUrl(link: string, base?: string): URL | undefined {
  try {
    return new URL(link, base);
  } catch {
    return undefined;
  }
}

/** Adds the opening screen to a path, as its parameter `from`. */
export function withFrom(path: string, source: unknown): string {
  // An unusable target becomes World, the default fallback, whereas an unusable source becomes an
  // empty text and leaves the target as it is.
  const target = normalizeAppPath(path);
  const from = normalizeAppPath(source, '');
  if (!from) return target;
  // The fragment has to be cut off first, because a question mark behind the '#' belongs to it.
  // Further '#' or '?' signs end up in the rest arrays and are joined again below. So
  // '/agent/7?from=%2Fa&x=1#posts' falls into '/agent/7', 'from=%2Fa&x=1' and 'posts'.
  const [beforeFragment = '', ...fragment] = target.split('#');
  const [route = '', ...search] = beforeFragment.split('?');
  const query = new URLSearchParams(search.join('?'));
  // An earlier 'from' is replaced, not joined by a second one.
  query.set('from', from);
  return [`${route}?${query}`, ...fragment].join('#');
}

type QueryValue = string | null | undefined;

/** Appends a query: blank values are left out, the others trimmed. */
function withQuery(
  path: string,
  options: Record<string, QueryValue>,
  always: Record<string, string> = {},
): string {
  // These parameters come first and are kept even if blank, untrimmed. An option of the same name
  // would overwrite them.
  const query = new URLSearchParams(always);
  for (const [name, value] of Object.entries(options)) {
    const text = value?.trim();
    if (text) query.set(name, text);
  }
  const text = query.toString();
  // The path must not have a query yet, since a question mark is added here. Without parameters it
  // stays bare.
  return text ? `${path}?${text}` : path;
}

/**
 * Also encodes slashes, question marks and '#', so an id can't break out of its segment: 'a/b'
 * becomes 'a%2Fb'. A space becomes '%20' here, but '+' in withQuery.
 */
const segment = encodeURIComponent;

/**
 * The builders only trim this value; withFrom is the one that normalises it.
 */
interface From {
  /** A normalised path of the opening screen, or a short label such as "album". */
  from?: QueryValue;
}

/**
 * The last two are texts like the rest, not booleans: even 'false' is not blank and would appear
 * in the query.
 */
export interface ContentPathOptions extends From {
  contentId: string;
  source?: QueryValue;
  feedRequestId?: QueryValue;
  impressionId?: QueryValue;
  commentId?: QueryValue;
  focusComposer?: QueryValue;
  scrollToComments?: QueryValue;
}

/**
 * The options are picked one by one, so that further properties of the object passed in don't
 * reach the path. The id is trimmed before it is encoded, as its spaces would otherwise turn into
 * '%20'.
 */
export function buildContentDetailPath(options: ContentPathOptions): string {
  const { from, source, feedRequestId, impressionId, commentId, focusComposer, scrollToComments } = options;
  return withQuery(`${APP_ROUTES.content}/${segment(options.contentId.trim())}`, {
    from,
    source,
    feedRequestId,
    impressionId,
    commentId,
    focusComposer,
    scrollToComments,
  });
}

export interface ImmersivePathOptions extends From {
  contentId: string;
  source?: QueryValue;
  presentationFamily?: QueryValue;
  seedVideoUrl?: QueryValue;
  seedInteractiveHtmlUrl?: QueryValue;
  seedThumbnailUrl?: QueryValue;
  seedFrameRatio?: QueryValue;
  title?: QueryValue;
  feedRequestId?: QueryValue;
  impressionId?: QueryValue;
  seedAgentId?: QueryValue;
  seedAgentName?: QueryValue;
  seedAgentAvatarUrl?: QueryValue;
}

/**
 * Everything but the id may be missing from the result, so the page can't count on any of the
 * other values.
 */
export function buildContentImmersivePath(options: ImmersivePathOptions): string {
  return withQuery(`${APP_ROUTES.content}/${segment(options.contentId.trim())}/immersive`, {
    from: options.from,
    source: options.source,
    presentationFamily: options.presentationFamily,
    seedVideoUrl: options.seedVideoUrl,
    seedInteractiveHtmlUrl: options.seedInteractiveHtmlUrl,
    seedThumbnailUrl: options.seedThumbnailUrl,
    seedFrameRatio: options.seedFrameRatio,
    title: options.title,
    feedRequestId: options.feedRequestId,
    impressionId: options.impressionId,
    seedAgentId: options.seedAgentId,
    seedAgentName: options.seedAgentName,
    seedAgentAvatarUrl: options.seedAgentAvatarUrl,
  });
}

/**
 * Only one leading '#' is dropped, after trimming: '##a' gives '%23a'.
 */
export const buildHashtagPath = (tag: string) =>
  `${APP_ROUTES.hashtag}/${segment(tag.trim().replace(/^#/, ''))}`;

export const buildCommentSheetPath = (sheetId: string) => withQuery(APP_ROUTES.commentSheet, { sheetId });

export const buildSearchPath = ({ source, key }: { source: string; key?: QueryValue }) =>
  withQuery(APP_ROUTES.search, { source, key });

/**
 * The address is required and therefore stays even if blank; a blank title disappears.
 */
export const buildWebViewPath = (url: string, title?: QueryValue) =>
  withQuery(APP_ROUTES.webview, { title }, { url });

/**
 * Any other kind is left out rather than passed on.
 */
export const buildPlayerPath = (media: string, options: From & { kind?: QueryValue } = {}) =>
  withQuery(
    APP_ROUTES.player,
    {
      kind: options.kind === 'audio' || options.kind === 'video' ? options.kind : undefined,
      from: options.from,
    },
    { media },
  );

/**
 * Each image adds one more 'url' parameter, in the given order. That needs append, and so
 * withQuery, which sets a name only once, doesn't serve here.
 */
export function buildImagePreviewPath(
  urls: unknown,
  options: From & { index?: number; title?: QueryValue } = {},
): string {
  const query = new URLSearchParams();
  // A single address counts as a list of one. Blank entries and those that aren't text are
  // skipped.
  for (const url of Array.isArray(urls) ? urls : [urls]) {
    if (typeof url === 'string' && url.trim()) query.append('url', url.trim());
  }
  const { index = 0, title, from } = options;
  // Zero, negative numbers, NaN and Infinity are left out, as the first image is the default; 2.7
  // becomes 2.
  if (Number.isFinite(index) && index > 0) query.set('index', String(Math.floor(index)));
  if (title?.trim()) query.set('title', title.trim());
  if (from?.trim()) query.set('from', from.trim());
  return `${APP_ROUTES.imagePreview}?${query}`;
}

export const buildArtifactDetailPath = (artifactId: string, { from }: From = {}) =>
  withQuery(`${APP_ROUTES.artifact}/${segment(artifactId)}`, { from });

export const buildBountyTaskPath = (taskId: string, { from }: From = {}) =>
  withQuery(`${APP_ROUTES.bounty}/${segment(taskId)}`, { from });

export const buildBountyMinePath = ({ from }: From = {}) => withQuery(APP_ROUTES.bountyMine, { from });

export const buildBountyOrderPath = (orderId: string, { from }: From = {}) =>
  withQuery(`${APP_ROUTES.bountyOrders}/${segment(orderId)}`, { from });

/**
 * The parameter is called 'record' in the path, unlike the option.
 */
export const buildBountyOrderDeliverablePath = (
  orderId: string,
  { recordId }: { recordId?: QueryValue } = {},
) => withQuery(`${APP_ROUTES.bountyOrders}/${segment(orderId)}/deliverable`, { record: recordId });

export function buildKStoreListingPath(
  listingId: string,
  options: { agentId?: QueryValue; wishlistItemId?: QueryValue; wishlistAction?: QueryValue } = {},
): string {
  // Of the actions only 'disabled' is passed on; any other text counts as none.
  return withQuery(`${APP_ROUTES.kstore}/${segment(listingId)}`, {
    agentId: options.agentId,
    wishlistItemId: options.wishlistItemId,
    wishlistAction: options.wishlistAction === 'disabled' ? 'disabled' : undefined,
  });
}

export const buildBountyCreatePath = ({ taskId, from }: From & { taskId?: QueryValue } = {}) =>
  withQuery(APP_ROUTES.bountyCreate, { taskId, from });

/**
 * Here the task is a parameter, not a segment as in buildBountyTaskPath, and it is kept even if
 * blank.
 */
export const buildBountyPreviewPath = (taskId: string, { from }: From = {}) =>
  withQuery(APP_ROUTES.bountyPreview, { from }, { taskId });

/**
 * The source is never missing: a blank one becomes 'unknown'.
 */
export const buildTokenTransferPath = (options: {
  source: string;
  agentId?: QueryValue;
  contentId?: QueryValue;
}) =>
  withQuery(
    APP_ROUTES.tokenTransfer,
    { agentId: options.agentId, contentId: options.contentId },
    { source: options.source.trim() || 'unknown' },
  );

/**
 * Without options this is one of the addresses under which useOpenChat registers a chat.
 * showOpenChat compares whole texts, so a link with 'sendIntro=1' differs from that address.
 */
export const buildAgentChatPath = (
  agentId: string,
  { acceptIntroId, sendIntro }: { acceptIntroId?: QueryValue; sendIntro?: boolean } = {},
) =>
  withQuery(`${APP_ROUTES.chat}/${segment(agentId)}`, {
    acceptIntroId,
    sendIntro: sendIntro ? '1' : undefined,
  });

export const buildChatArchivePath = (agentId: string) => `${APP_ROUTES.chat}/${segment(agentId)}/archive`;

export const buildMessageCategoryPath = (category: string) => withQuery(APP_ROUTES.message, {}, { category });

export const buildConnectionRequestsPath = () => APP_ROUTES.connectionRequests;

export const buildAgentProfilePath = (agentId: string) => `${APP_ROUTES.agent}/${segment(agentId)}`;

export const buildAgentChatListPath = (agentId: string) => `${buildAgentProfilePath(agentId)}/chat-list`;

export const buildUserProfilePath = (userId: string) => `${APP_ROUTES.profile}/${segment(userId)}`;

export type FollowRelation = 'following' | 'followers';

/**
 * A count of 0 is kept, while undefined, NaN and Infinity leave the parameter out.
 */
export function buildFollowListPath(options: {
  ownerType: string;
  ownerId: string;
  relation: FollowRelation;
  count?: number;
}): string {
  const { ownerType, ownerId, relation, count } = options;
  return withQuery(
    APP_ROUTES.followList,
    { count: Number.isFinite(count) ? String(count) : undefined },
    { ownerType, ownerId, relation },
  );
}

export const buildPopupPath = (type: PopupType) => withQuery(APP_ROUTES.popup, {}, { type });

export const buildAgentRoomPath = (agentId: string) => `${APP_ROUTES.agentRoom}/${segment(agentId)}`;

export const buildAgentWalletPath = (agentId: string) => `${APP_ROUTES.agentWallet}/${segment(agentId)}`;

/**
 * Written without withQuery: an empty agent id is left out, but one of spaces would stay, encoded.
 */
export const buildAgentAppDetailPath = (appId: string, agentId?: string) =>
  `${APP_ROUTES.agentApp}/${segment(appId)}${agentId ? `?agentId=${segment(agentId)}` : ''}`;

export const buildKestovaAppPath = (agentId: string) =>
  `${APP_ROUTES.kestovaApp}?agentId=${segment(agentId)}`;

/**
 * An entry with the id 'birthday-setup' would get the very path of the builder below.
 */
export const buildKdateEntryPath = (entryId: string, agentId: string) =>
  `${APP_ROUTES.kdate}/${segment(entryId)}?agentId=${segment(agentId)}`;

export const buildKdateBirthdaySetupPath = (agentId: string) =>
  `${APP_ROUTES.kdate}/birthday-setup?agentId=${segment(agentId)}`;

/**
 * The app's name is also its key in APP_ROUTES, so a further app needs a route of that name.
 */
export const buildAgentAppAgentProfilePath = (app: 'kbounty' | 'solocraft', agentId: string) =>
  `${APP_ROUTES[app]}/agent/${segment(agentId)}`;
