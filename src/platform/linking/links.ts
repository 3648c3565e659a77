export interface LinkHandling {
  /** Which in-app path an incoming address leads to. */
  rewrite(link: { path: string; initial: boolean }): string | Promise<string>;
  open(path: string): void;
}

/** On phones the router takes incoming links from the system itself. */
export const connectLinks = (_handling: LinkHandling): (() => void) => {
  return () => undefined;
};
