import * as Application from 'expo-application';

/** What the installed package says of itself. A browser build is no package and has none of it. */
export const appInfo = {
  applicationId: Application.applicationId,
  version: Application.nativeApplicationVersion,
  build: Application.nativeBuildVersion,
} satisfies Record<string, string | null>;
