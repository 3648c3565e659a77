import * as Application from 'expo-application';

/** Data of the installed package; all null in a browser. */
export const appInfo = {
  applicationId: Application.applicationId,
  version: Application.nativeApplicationVersion,
  build: Application.nativeBuildVersion,
} satisfies Record<string, string | null>;
