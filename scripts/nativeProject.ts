import { copyFileSync, mkdirSync, readFileSync, rmSync, symlinkSync } from 'node:fs';
import { join } from 'node:path';
import { ROOT, run, type Finished } from './processes.ts';

const verifiedLink = (data: string) =>
  new RegExp(
    `<intent-filter android:autoVerify="true"(?:(?!</intent-filter>)[^])*android:scheme="https"[^>]*${data}`,
  );

/** What plugins can take from each other without a word: each of these has to reach the phone. */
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
];

/** Generates the Android project from the configuration, beside the sources, and reads its manifest. */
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
  const manifest = readFileSync(join(folder, 'android/app/src/main/AndroidManifest.xml'), 'utf8');
  const missing = MANIFEST.filter(([, pattern]) => !pattern.test(manifest)).map(([what]) => what);
  return missing.length > 0
    ? { succeeded: false, output: `The Android manifest lacks ${missing.join(', ')}.\n\n${manifest}` }
    : generated;
}
