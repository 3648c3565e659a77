import {
  AndroidConfig,
  CodeGenerator,
  withAndroidManifest,
  withDangerousMod,
  withPlugins,
  withProjectBuildGradle,
  type ConfigPlugin,
} from 'expo/config-plugins';
import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { withGradleProperty } from './withGradleProperty.ts';

const TAG = 'kestova';

const BUILD_FIELDS = `
// The attribution service's library defines build fields, but doesn't switch them on.
project(":react-native-appsflyer") { library ->
  library.pluginManager.withPlugin("com.android.library") {
    library.android.buildFeatures.buildConfig = true
  }
}
`;

/** Applying this plugin can evaluate the libraries, and then it is too late to change them. */
const FIRST_EVALUATION = /^apply plugin: "expo-root-project"/;

const withBuildFields: ConfigPlugin = (config) =>
  withProjectBuildGradle(config, (mod) => {
    mod.modResults.contents = CodeGenerator.mergeContents({
      src: mod.modResults.contents,
      newSrc: BUILD_FIELDS,
      tag: TAG,
      anchor: FIRST_EVALUATION,
      offset: 0,
      comment: '//',
    }).contents;
    return mod;
  });

/**
 * Libraries may set these, too, and the app's values win. The attribution service has backup rules, but those of the
 * secure store keep the session out of backups.
 */
const OWN_VALUES = ['android:fullBackupContent', 'android:dataExtractionRules', 'android:supportsRtl'];

const withOwnValues: ConfigPlugin = (config) =>
  withAndroidManifest(config, (mod) => {
    const { $: attributes } = AndroidConfig.Manifest.getMainApplicationOrThrow(mod.modResults);
    const replaced = attributes['tools:replace']?.split(/\s*,\s*/) ?? [];
    attributes['tools:replace'] = [...new Set([...replaced, ...OWN_VALUES])].join(',');
    return mod;
  });

/** React Native adapts to these by itself. Otherwise the app would start anew, and typed words would be lost. */
const HANDLED_CHANGES = ['fontScale', 'navigation'];

const withHandledChanges: ConfigPlugin = (config) =>
  withAndroidManifest(config, (mod) => {
    const { $: attributes } = AndroidConfig.Manifest.getMainActivityOrThrow(mod.modResults);
    const handled = attributes['android:configChanges']?.split('|') ?? [];
    attributes['android:configChanges'] = [...new Set([...handled, ...HANDLED_CHANGES])].join('|');
    return mod;
  });

const KEEP_RULES = `
# Looked up by name: whether the phone has Google's services, and where the app was installed from.
-keep class com.google.android.gms.common.** { *; }
-keep class com.android.installreferrer.** { *; }

# Created by name: what every background job of the widget runs through, the badge of each launcher, and the sign-in
# with Google.
-keep class * extends androidx.work.InputMerger { <init>(); }
-keep class me.leolin.shortcutbadger.impl.** { <init>(); }
-keep class androidx.credentials.playservices.** { *; }

# The attribution service asks for these.
-keep class com.appsflyer.** { *; }
-keep class kotlin.jvm.internal.Intrinsics { *; }
`;

const withKeepRules: ConfigPlugin = (config) =>
  withDangerousMod(config, [
    'android',
    (mod) => {
      const file = join(mod.modRequest.platformProjectRoot, 'app/proguard-rules.pro');
      const { contents } = CodeGenerator.mergeContents({
        src: readFileSync(file, 'utf8'),
        newSrc: KEEP_RULES,
        tag: TAG,
        anchor: /^# Add any project specific keep options here/,
        offset: 1,
        comment: '#',
      });
      writeFileSync(file, contents);
      return mod;
    },
  ]);

/** What the packages need for an Android build, and their own plugins leave out. */
const withAndroidBuild: ConfigPlugin = (config) =>
  withPlugins(config, [
    withBuildFields,
    withOwnValues,
    withHandledChanges,
    withKeepRules,
    // Release builds run out of the 512 MB of metaspace that new projects have.
    [withGradleProperty, { key: 'org.gradle.jvmargs', value: '-Xmx4096m -XX:MaxMetaspaceSize=1024m' }],
  ]);

export default withAndroidBuild;
