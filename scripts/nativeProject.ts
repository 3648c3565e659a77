import { copyFileSync, existsSync, mkdirSync, readFileSync, rmSync, symlinkSync } from 'node:fs';
import { join } from 'node:path';
import { ROOT, run, type Finished } from './processes.ts';

const verifiedLink = (data: string) =>
  new RegExp(
    `<intent-filter android:autoVerify="true"(?:(?!</intent-filter>)[^])*android:scheme="https"[^>]*${data}`,
  );

/** Manifest entries that config plugins may silently remove from each other. All of them must be there. */
const MANIFEST: readonly (readonly [what: string, pattern: RegExp])[] = [
  ['the microphone', /<uses-permission android:name="android\.permission\.RECORD_AUDIO"\/>/],
  ['the audio mode', /<uses-permission android:name="android\.permission\.MODIFY_AUDIO_SETTINGS"\/>/],
  ['saving pictures on older phones', /\.WRITE_EXTERNAL_STORAGE" android:maxSdkVersion=/],
  ['links of the app scheme', /<data android:scheme="kestova"\/>/],
  ['verified links to posts', verifiedLink('android:pathPrefix="/content/"')],
  ['verified invitations', verifiedLink('android:pathPrefix="/invite/"')],
  ['verified short links', verifiedLink('android:host="[^"]+"/>')],
  ['the notification channel', /default_notification_channel_id" android:value="kestova_notification"/],
  [
    'the home-screen widget',
    /\.NativeDesktopWidgetLive"[^>]*>\s*<intent-filter>\s*<action [^>]*\.APPWIDGET_UPDATE"/,
  ],
  // Libraries bring backup rules of their own. Without `tools:replace` the manifests can't be merged.
  ['the backup rules of the secure store', /android:fullBackupContent="@xml\/secure_store_backup_rules"/],
  ['the last word on backups', /tools:replace="android:fullBackupContent,android:dataExtractionRules[",]/],
  ['the left-to-right layout', /android:supportsRtl="false"/],
  ['new font sizes without a restart', /android:configChanges="[^"]*\bfontScale\b/],
];

/** Classes that are looked up by name: a release build would remove or rename them. */
const KEPT: readonly (readonly [what: string, pattern: RegExp])[] = [
  ["Google's services", /^-keep class com\.google\.android\.gms\.common\.\*\* \{ \*; \}/m],
  ['background jobs', /^-keep class \* extends androidx\.work\.InputMerger \{ <init>\(\); \}/m],
];

/** It must be in place before anything can send a request. */
const START: typeof MANIFEST = [
  ['the client that sends a POST once', /^ *HttpClient\.install\(\)$[^]*loadReactNative\(this\)/m],
];

/** The web view would pass on to any page what the app itself may use. A patch of the package refuses it. */
const WEB_VIEW = 'react-native-webview/android/src/main/java/com/reactnativecommunity/webview';
const REFUSED_TO_PAGES: typeof MANIFEST = [
  ['the microphone', /RESOURCE_AUDIO_CAPTURE[^}]*request\.deny\(\)/],
  ['the camera', /RESOURCE_VIDEO_CAPTURE[^}]*request\.deny\(\)/],
];

const lacking = (text: string, patterns: typeof MANIFEST) =>
  patterns.filter(([, pattern]) => !pattern.test(text)).map(([what]) => what);

interface LinkedPackage {
  name: string;
  path: string;
}

interface LinkedPackages {
  dependencies: LinkedPackage[];
  duplicates: LinkedPackage[];
}

/** Gradle fails if a library defines build fields without having them enabled. */
function lacksBuildFields({ name, path }: LinkedPackage, rootScript: string): boolean {
  const file = ['build.gradle', 'build.gradle.kts']
    .map((each) => join(path, 'android', each))
    .find(existsSync);
  const script = file ? readFileSync(file, 'utf8') : '';
  if (!script.includes('buildConfigField')) return false;
  // React Native's plugin enables them for the libraries that apply it.
  const isOn = /buildConfig( =)? true|["']com\.facebook\.react["']/.test(script);
  // Libraries can be configured only before the root project applies its first plugin.
  const [ours = ''] = rootScript.split(/^apply plugin:/m);
  return !isOn && !new RegExp(`project\\(":${name}"\\)[^]*buildConfig = true`).test(ours);
}

/** Generates the Android project in `build/native` and checks it for what would break the build or app. */
export async function generateNativeProject(): Promise<Finished> {
  const folder = join(ROOT, 'build', 'native');
  rmSync(folder, { recursive: true, force: true });
  mkdirSync(folder, { recursive: true });
  for (const file of ['app.config.ts', 'package.json']) copyFileSync(join(ROOT, file), join(folder, file));
  for (const name of ['assets', 'node_modules', 'plugins']) symlinkSync(join(ROOT, name), join(folder, name));

  const generated = await run('expo', ['prebuild', '--platform', 'android', '--no-install'], {
    cwd: folder,
    quiet: true,
  });
  if (!generated.succeeded) return generated;
  const linked = await run('expo-modules-autolinking', ['verify', '--json'], { quiet: true });
  if (!linked.succeeded) return linked;

  const read = (file: string) => readFileSync(join(folder, 'android', file), 'utf8');
  const { dependencies, duplicates } = JSON.parse(linked.output) as LinkedPackages;
  const faults = {
    'The manifest lacks': lacking(read('app/src/main/AndroidManifest.xml'), MANIFEST),
    'A release build loses': lacking(read('app/proguard-rules.pro'), KEPT),
    'The start lacks': lacking(read('app/src/main/java/app/kestova/MainApplication.kt'), START),
    'Web pages may use': lacking(
      readFileSync(join(ROOT, 'node_modules', WEB_VIEW, 'RNCWebChromeClient.java'), 'utf8'),
      REFUSED_TO_PAGES,
    ),
    'Linked in two versions:': duplicates.map(({ name }) => name),
    'Build fields are off in': dependencies
      .filter((each) => lacksBuildFields(each, read('build.gradle')))
      .map(({ name }) => name),
  };
  const found = Object.entries(faults).filter(([, names]) => names.length > 0);
  return found.length > 0
    ? { succeeded: false, output: found.map(([fault, names]) => `${fault} ${names.join(', ')}.`).join('\n') }
    : generated;
}
