import { simulate } from '../phone.web';
import type { LinkHandling } from './links';

declare global {
  interface SimulatedPhone {
    /** Delivers an address like a tapped link. Addresses that come before the app is ready are queued. */
    links: { receive(url: string): Promise<void> };
  }
}

let connected: LinkHandling | undefined;
const waiting: string[] = [];

async function deliver(url: string, initial: boolean): Promise<void> {
  if (!connected) {
    waiting.push(url);
    return;
  }
  const { rewrite, open } = connected;
  const address = await rewrite({ path: url, initial });
  if (address) open(pathOf(address));
}

/**
 * The path that a phone's router reads from an address that wasn't rewritten: it drops the host of a web
 * page, but not that of an app link.
 */
function pathOf(address: string): string {
  if (address.startsWith('/')) return address;
  const { protocol, host, pathname, search, hash } = new URL(address);
  return `${protocol.startsWith('http') ? '' : `/${host}`}${pathname}${search}${hash}`;
}

simulate('links', { receive: (url) => deliver(url, false) });

export function connectLinks(handling: LinkHandling): () => void {
  connected = handling;
  for (const url of waiting.splice(0)) void deliver(url, true);
  return () => {
    if (connected === handling) connected = undefined;
  };
}

/** Nobody needs it in a browser, where a provider's page returns to a window of its own. */
export const onLink = (_listener: (url: string) => void): void => undefined;
