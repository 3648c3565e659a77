/** The app's routes by name. Some are only prefixes, from which `paths.ts` builds the paths. */
export const APP_ROUTES = {
  world: '/world',
  bounty: '/bounty',
  bountyCreate: '/bounty/create',
  bountyMine: '/bounty/mine',
  bountyOrders: '/bounty/orders',
  bountyPreview: '/bounty/preview',
  home: '/kestfold',
  inbox: '/inbox',
  chat: '/chat',
  message: '/message',
  connectionRequests: '/connection-requests',
  me: '/me',
  popup: '/popup',
  aiDataSharingDialog: '/ai-data-sharing-dialog',
  profile: '/profile',
  postCreate: '/post/create',
  settings: '/settings',
  inviteCode: '/invite-code',
  debug: '/debug',
  tasks: '/tasks',
  tokens: '/tokens',
  tokenAbout: '/token-about',
  tokenHistory: '/token-history',
  tokenTransfer: '/token-transfer',
  followList: '/follow-list',
  hashtag: '/hashtag',
  search: '/search',
  content: '/content',
  commentSheet: '/comment-sheet',
  webview: '/webview',
  player: '/player',
  imagePreview: '/image-preview',
  artifact: '/artifact',
  agent: '/agent',
  agentApp: '/agent-app',
  agentRoom: '/agent-room',
  agentWallet: '/agent-wallet',
  kstore: '/kstore',
  kdate: '/kdate',
  album: '/album',
  kbounty: '/kbounty',
  solocraft: '/solocraft',
  kestovaApp: '/kestova-app',
  activation: '/activation',
  auth: '/auth',
  signIn: '/sign-in',
  signUp: '/sign-up',
  onboarding: '/onboarding',
} as const;

/** These lie over a page, which stays visible around the greeting, sheet or dialog. */
export const OVERLAY_ROUTES: readonly string[] = [
  APP_ROUTES.popup,
  APP_ROUTES.commentSheet,
  APP_ROUTES.tokenTransfer,
  APP_ROUTES.aiDataSharingDialog,
];

/**
 * The type and the check below both derive from this list, so a new entry extends both at once.
 * Without `as const` the entries would widen to `string`, and `PopupType` would accept any text.
 */
const POPUP_TYPES = ['welcomeHome', 'innerWorld', 'buildAgent', 'nativeDesktopWidgetGuide'] as const;
export type PopupType = (typeof POPUP_TYPES)[number];

/**
 * Narrows a value of unknown type, such as a route parameter, to `PopupType`. The comparison is
 * strict and converts nothing: `'innerWorld'` passes, while `'innerworld'`, `undefined` and the
 * array `['innerWorld']` do not. It uses `some` because `includes` on this list of literals would
 * not accept an `unknown` argument in TypeScript.
 */
export const isPopupRouteType = (value: unknown): value is PopupType =>
  POPUP_TYPES.some((type) => type === value);
