/** Some libraries return plain paths, others accept only URIs. */
export const toFileUri = (pathOrUri: string): string =>
  pathOrUri.startsWith('/') ? `file://${pathOrUri}` : pathOrUri;
