export interface LinkHandling {
  /** Returns the in-app path for an incoming address, blank if none is to open. */
  rewrite(link: { path: string; initial: boolean }): string | Promise<string>;
  open(path: string): void;
}

/** Does nothing on phones, where the router receives links from the system itself. */
export const connectLinks = (_handling: LinkHandling): (() => void) => {
  return () => undefined;
};
