import type { ExpoConfig } from 'expo/config';

/** A setting from the environment; blank counts as unset. */
const env = (name: string): string | undefined => process.env[name]?.trim() || undefined;

/** The base URL of all five services; each can have its own. */
const apiBase = env('KESTOVA_API_BASE');
const publishableKey = env('KESTOVA_AUTH_PUBLISHABLE_KEY');

const PUBLIC_WEB_ORIGIN = 'https://kestova.example';
/**
 * Undefined with the local backend, which serves a web site itself. With real services, links must use the
 * registered host.
 */
const webOrigin = env('KESTOVA_WEB_ORIGIN') ?? (apiBase || publishableKey ? PUBLIC_WEB_ORIGIN : undefined);

/**
 * Build settings. What is left out falls back to the local backend: the page's own origin in a browser,
 * `http://localhost:4000` on a phone (see `src/platform/settings.ts`).
 */
const settings = {
  api: {
    default: apiBase,
    content: env('KESTOVA_CONTENT_API_BASE') ?? apiBase,
    parent: env('KESTOVA_PARENT_API_BASE') ?? apiBase,
    notification: env('KESTOVA_NOTIFICATION_API_BASE') ?? apiBase,
    oracleGate: env('KESTOVA_ORACLE_GATE_API_BASE') ?? apiBase,
    social: env('KESTOVA_SOCIAL_API_BASE') ?? apiBase,
  },
  webOrigin,
  mediaOrigin: env('KESTOVA_MEDIA_ORIGIN'),
  shortLinkHost: env('KESTOVA_SHORT_LINK_HOST') ?? 'kestova.onelink.example',
  supportEmail: env('KESTOVA_SUPPORT_EMAIL') ?? 'support@kestova.example',
  auth: {
    /** Without a key the app signs in against the local backend. */
    publishableKey,
    url: env('KESTOVA_AUTH_URL'),
    /** Blank disables the forced sign-out, so it doesn't count as unset. */
    version: process.env.KESTOVA_AUTH_VERSION,
    googleWebClientId: env('KESTOVA_GOOGLE_WEB_CLIENT_ID'),
    googleIosClientId: env('KESTOVA_GOOGLE_IOS_CLIENT_ID'),
  },
  analytics: { key: env('KESTOVA_POSTHOG_KEY'), host: env('KESTOVA_POSTHOG_HOST') },
  /** Marks every request with `X-Debug`. */
  debugHeader: env('KESTOVA_DEBUG_HEADER') === 'true',
};

const webHost = new URL(webOrigin ?? PUBLIC_WEB_ORIGIN).hostname;
/**
 * Pages of the public web site that open in the app: those of `src/navigation/paths.ts`, and invitations.
 * Others, such as the terms of use, open in the browser.
 */
const SHARED_PAGES = [
  ...'content agent agent-room agent-wallet chat player image-preview artifact'.split(' '),
  ...'kstore kbounty solocraft kestova-app invite'.split(' '),
];
const webLinks = { action: 'VIEW', autoVerify: true, category: ['BROWSABLE', 'DEFAULT'] };

const config: ExpoConfig = {
  name: 'Kestova',
  slug: 'kestova',
  version: '1.0.0',
  scheme: 'kestova',
  orientation: 'portrait',
  userInterfaceStyle: 'light',
  backgroundColor: '#FAFAFA',
  icon: './assets/images/brand/icon.png',
  runtimeVersion: { policy: 'appVersion' },
  updates: { url: env('KESTOVA_UPDATES_URL'), checkAutomatically: 'NEVER' },
  android: {
    package: 'app.kestova',
    versionCode: 1,
    googleServicesFile: env('GOOGLE_SERVICES_JSON'),
    adaptiveIcon: {
      foregroundImage: './assets/images/brand/adaptive-foreground.png',
      monochromeImage: './assets/images/brand/adaptive-monochrome.png',
      backgroundColor: '#F8F2DC',
    },
    intentFilters: [
      // Android combines every host of a filter with every path, so each host has a filter of its own.
      {
        ...webLinks,
        data: SHARED_PAGES.flatMap((page) => [
          { scheme: 'https', host: webHost, path: `/${page}` },
          { scheme: 'https', host: webHost, pathPrefix: `/${page}/` },
        ]),
      },
      { ...webLinks, data: [{ scheme: 'https', host: settings.shortLinkHost }] },
    ],
    blockedPermissions: [
      // Web pages take pictures with the phone's camera app, which needs no permission unless it is declared.
      'android.permission.CAMERA',
      'android.permission.SYSTEM_ALERT_WINDOW',
      'android.permission.READ_EXTERNAL_STORAGE',
    ],
  },
  ios: {
    bundleIdentifier: 'app.kestova',
    usesAppleSignIn: true,
    associatedDomains: [webHost, settings.shortLinkHost].map((host) => `applinks:${host}`),
  },
  web: { output: 'single', bundler: 'metro', favicon: './assets/images/brand/icon.png' },
  plugins: [
    // `npm run views` replaces the routes with its own, which show the shared views side by side.
    ['expo-router', { root: env('KESTOVA_ROUTES') ?? './src/routes', sitemap: false }],
    [
      'expo-splash-screen',
      { image: './assets/images/brand/splash.png', backgroundColor: '#FAFAFA', imageWidth: 200 },
    ],
    'expo-font',
    // None of the app's languages is written from right to left.
    ['expo-localization', { supportsRTL: false }],
    'expo-web-browser',
    'expo-apple-authentication',
    'expo-secure-store',
    [
      'expo-notifications',
      {
        icon: './assets/images/brand/notification.png',
        color: '#C8A96E',
        defaultChannel: 'kestova_notification',
      },
    ],
    [
      'expo-audio',
      {
        microphonePermission: 'Kestova records the voice messages that you send to your agent.',
        enableBackgroundPlayback: false,
      },
    ],
    ['expo-video', { supportsBackgroundPlayback: false, supportsPictureInPicture: false }],
    [
      'expo-image-picker',
      // No `microphonePermission: false` here: it would remove the permission from the whole app.
      {
        photosPermission: 'Kestova uses the pictures and videos that you choose to send or post.',
        // A web page can offer the camera, and iOS ends an app that opens it without a reason.
        cameraPermission: 'Kestova opens the camera when a web page that you visit asks for a picture.',
      },
    ],
    [
      'expo-media-library',
      {
        photosPermission: false,
        savePhotosPermission: 'Kestova saves pictures and videos to your library when you ask for it.',
        granularPermissions: [],
      },
    ],
    [
      'expo-tracking-transparency',
      { userTrackingPermission: 'This helps us see which invitations bring people to Kestova.' },
    ],
    ['@clerk/expo', {}],
    '@clerk/expo-google-signin',
    'react-native-appsflyer',
    // Plugins edit in reverse order: listed after `react-native-appsflyer`, this one comes before it.
    './plugins/withAttributionLinks.ts',
    './plugins/withAndroidBuild.ts',
    './plugins/withPostOnce.ts',
    './plugins/withLatestIntent.ts',
    [
      'react-native-android-widget',
      {
        widgets: [
          {
            name: 'NativeDesktopWidgetLive',
            label: 'Agent Live',
            description: "Your agent's latest live update",
            minWidth: '110dp',
            minHeight: '110dp',
            targetCellWidth: 2,
            targetCellHeight: 2,
            resizeMode: 'horizontal|vertical',
            previewImage: './assets/images/desktop/widget_preview.png',
            updatePeriodMillis: 1800000,
          },
        ],
      },
    ],
    [
      'react-native-audio-api',
      { iosBackgroundMode: false, androidPermissions: [], androidForegroundService: false },
    ],
  ],
  // Without granular chunks, code that any two screens share loads at the start (`src/firstScreens.web.ts`).
  experiments: { reactCompiler: true, chunking: { mode: 'granular' } },
  extra: {
    settings,
    appsflyer: { devKey: env('KESTOVA_APPSFLYER_DEV_KEY'), iosAppId: env('KESTOVA_APPSFLYER_IOS_APP_ID') },
    // The sign-in SDK reads its Google settings under these names.
    EXPO_PUBLIC_CLERK_GOOGLE_WEB_CLIENT_ID: settings.auth.googleWebClientId,
    EXPO_PUBLIC_CLERK_GOOGLE_IOS_CLIENT_ID: settings.auth.googleIosClientId,
    EXPO_PUBLIC_CLERK_GOOGLE_IOS_URL_SCHEME: settings.auth.googleIosClientId?.split('.').reverse().join('.'),
  },
};

export default config;
