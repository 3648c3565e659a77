import { Linking } from 'react-native';

export interface LinkHandling {
  /** Returns the in-app path for an incoming address, blank if none is to open. */
  rewrite(link: { path: string; initial: boolean }): string | Promise<string>;
  open(path: string): void;
}

/** Does nothing on phones, where the router receives links from the system itself. */
export const connectLinks = (_handling: LinkHandling): (() => void) => {
  return () => undefined;
};

/** Hears of each address that reaches the running app, beside the router. */
export function onLink(listener: (url: string) => void): void {
  Linking.addEventListener('url', ({ url }) => listener(url));
}
