/** Some libraries name a file by its plain path; the others take only addresses. */
export const toFileUri = (pathOrUri: string): string =>
  pathOrUri.startsWith('/') ? `file://${pathOrUri}` : pathOrUri;
