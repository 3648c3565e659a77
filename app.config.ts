import type { ExpoConfig } from 'expo/config';
import { existsSync } from 'node:fs';

/** A setting from the environment; blank counts as unset. */
const env = (name: string): string | undefined => process.env[name]?.trim() || undefined;

/** The base URL of all five services; each can have its own. */
const apiBase = env('KESTOVA_API_BASE');
const publishableKey = env('KESTOVA_AUTH_PUBLISHABLE_KEY');

const hasRealServices = Boolean(apiBase ?? publishableKey);

/** A release for users needs all of these. */
const RELEASE_SETTINGS = [
  'KESTOVA_API_BASE',
  'KESTOVA_WEB_ORIGIN',
  'KESTOVA_MEDIA_ORIGIN',
  'KESTOVA_AUTH_PUBLISHABLE_KEY',
  'KESTOVA_SUPPORT_EMAIL',
];
// Xcode and Gradle run this script in each build, and a phone has no local backend to fall back to. Started from the
// desktop, they don't know what a shell has exported.
if (process.argv[1]?.endsWith('getAppConfig.js') && process.env.NODE_ENV === 'production') {
  const missing = RELEASE_SETTINGS.filter((name) => !env(name));
  // Without this file Android gets no pushes. Only `prebuild` reads the setting.
  if (process.argv[4] === 'android' && !existsSync('android/app/google-services.json')) {
    missing.push('GOOGLE_SERVICES_JSON (during `expo prebuild`)');
  }
  if (missing.length > 0) {
    throw new Error(`A release build needs ${missing.join(', ')} in its environment; see README.md.`);
  }
}

const PUBLIC_WEB_ORIGIN = 'https://kestova.example';
/**
 * Undefined with the local backend, which serves a web site itself. With real services, links must use the
 * registered host.
 */
const webOrigin = env('KESTOVA_WEB_ORIGIN') ?? (hasRealServices ? PUBLIC_WEB_ORIGIN : undefined);
/** Undefined without short links. Android checks all hosts, and one that doesn't answer spoils the others. */
const shortLinkHost =
  env('KESTOVA_SHORT_LINK_HOST') ?? (hasRealServices ? undefined : 'kestova.onelink.example');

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
  shortLinkHost,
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

/** Why an iPhone asks for each permission, in its user's language. Android asks without a reason. */
const PURPOSES = {
  en: {
    NSMicrophoneUsageDescription: 'Kestova records the voice messages that you send to your agent.',
    NSPhotoLibraryUsageDescription: 'Kestova uses the pictures and videos that you choose to send or post.',
    NSPhotoLibraryAddUsageDescription:
      'Kestova saves pictures and videos to your library when you ask for it.',
    // A web page can offer the camera, and iOS ends an app that opens it without a reason.
    NSCameraUsageDescription: 'Kestova opens the camera when a web page that you visit asks for a picture.',
  },
  'zh-Hans': {
    NSMicrophoneUsageDescription: 'Kestova 会录制你发给智能体的语音消息。',
    NSPhotoLibraryUsageDescription: 'Kestova 会使用你选择发送或发布的照片和视频。',
    NSPhotoLibraryAddUsageDescription: 'Kestova 会在你要求时把照片和视频保存到相册。',
    NSCameraUsageDescription: '你访问的网页需要拍照时，Kestova 会打开相机。',
  },
  es: {
    NSMicrophoneUsageDescription: 'Kestova graba los mensajes de voz que envías a tu agente.',
    NSPhotoLibraryUsageDescription: 'Kestova usa las fotos y los videos que eliges para enviar o publicar.',
    NSPhotoLibraryAddUsageDescription: 'Kestova guarda fotos y videos en tu fototeca cuando se lo pides.',
    NSCameraUsageDescription: 'Kestova abre la cámara cuando una página web que visitas pide una foto.',
  },
  ja: {
    NSMicrophoneUsageDescription: 'エージェントに送るボイスメッセージを録音します。',
    NSPhotoLibraryUsageDescription: '送信や投稿のために選んだ写真と動画を使用します。',
    NSPhotoLibraryAddUsageDescription: '写真や動画を保存する操作をしたときに、写真ライブラリに追加します。',
    NSCameraUsageDescription: '表示中のウェブページが写真を求めたときに、カメラを開きます。',
  },
};
const LANGUAGES = Object.keys(PURPOSES);

/** Both shops want a higher one for each upload. */
const buildNumber = Number(env('KESTOVA_BUILD_NUMBER') ?? 1);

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
  locales: Object.fromEntries(Object.entries(PURPOSES).map(([language, ios]) => [language, { ios }])),
  runtimeVersion: { policy: 'appVersion' },
  updates: { url: env('KESTOVA_UPDATES_URL'), checkAutomatically: 'NEVER' },
  android: {
    package: 'app.kestova',
    versionCode: buildNumber,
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
      ...(shortLinkHost ? [{ ...webLinks, data: [{ scheme: 'https', host: shortLinkHost }] }] : []),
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
    buildNumber: String(buildNumber),
    usesAppleSignIn: true,
    // Nothing is encrypted but HTTPS, which needs no declaration.
    config: { usesNonExemptEncryption: false },
    associatedDomains: [webHost, shortLinkHost].flatMap((host) => (host ? [`applinks:${host}`] : [])),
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
    ['expo-localization', { supportsRTL: false, supportedLocales: { ios: LANGUAGES } }],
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
        microphonePermission: PURPOSES.en.NSMicrophoneUsageDescription,
        enableBackgroundPlayback: false,
      },
    ],
    ['expo-video', { supportsBackgroundPlayback: false, supportsPictureInPicture: false }],
    [
      'expo-image-picker',
      // No `microphonePermission: false` here: it would remove the permission from the whole app.
      {
        photosPermission: PURPOSES.en.NSPhotoLibraryUsageDescription,
        cameraPermission: PURPOSES.en.NSCameraUsageDescription,
      },
    ],
    [
      'expo-media-library',
      {
        photosPermission: false,
        savePhotosPermission: PURPOSES.en.NSPhotoLibraryAddUsageDescription,
        granularPermissions: [],
      },
    ],
    // Only for Android's advertising id. An iPhone's app doesn't track, and `package.json` leaves the package out of it.
    ['expo-tracking-transparency', { userTrackingPermission: false }],
    ['@clerk/expo', {}],
    '@clerk/expo-google-signin',
    'react-native-appsflyer',
    // Plugins edit in reverse order: listed after `react-native-appsflyer`, this one comes before it.
    './plugins/withAttributionLinks.ts',
    './plugins/withAndroidBuild.ts',
    './plugins/withHttpClient.ts',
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
