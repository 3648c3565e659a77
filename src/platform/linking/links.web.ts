import { simulate } from '../phone.web';
import type { LinkHandling } from './links';

declare global {
  interface SimulatedPhone {
    /** Delivers an address as the system does when a link is tapped; one that comes too early waits for the app. */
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
  open(pathOf(await rewrite({ path: url, initial })));
}

/** What a phone makes of an address that was left as it is: the host of a web page falls away, that of an app link counts. */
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
