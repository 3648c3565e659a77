/** Headless services that run app-wide work without a screen, in the order in which they start. */
export function StartupServices() {
  return null;
}
