import { globSync } from 'node:fs';
import { join } from 'node:path';

/**
 * Seeded values for route parameters, by route, by the route up to the parameter, or by the parameter's name.
 * The most specific entry wins.
 */
const PARAMETERS: Readonly<Record<string, string>> = {
  agentId: '1001',
  appId: 'k_log',
  entryId: 'cake_day',
  orderId: '9046',
  taskId: '5144',
  peerId: 'user_dara',
  tag: '听雨',
  'agent/[id]': '1001',
  'agent-room/[id]': '1001',
  'agent-wallet/[id]': '1001',
  'chat/[agentId]/archive': '1013',
  'artifact/[id]': '8104',
  'content/[id]': '2790',
  'content/[id]/immersive': '2815',
  'content/[id]/sandbox': '2765',
  'kstore/[id]': '8001',
  'profile/[id]': 'user_dara',
};

const OF_SORREL = '?agentId=1001';

/** Queries of the routes that need one. `{origin}` is replaced with the backend's. */
const QUERIES: Readonly<Record<string, string>> = {
  'bounty/preview': '?taskId=5152',
  'agent-app/[appId]': '?agentId=1001',
  'image-preview': '?url={origin}/media/posts/window-kite.jpg&url={origin}/media/posts/window-tea.jpg',
  'agent/[id]/chat/[peerId]': '?peerType=user',
  kbounty: OF_SORREL,
  kdate: OF_SORREL,
  'kdate/[entryId]': OF_SORREL,
  'kdate/birthday-setup': OF_SORREL,
  'kestova-app': OF_SORREL,
  kstore: OF_SORREL,
  'kstore/[id]': OF_SORREL,
  solocraft: OF_SORREL,
  player: '?media={origin}/media/sounds/lullaby.mp3',
  webview: '?url={origin}/media/pages/lost-and-found.html&title=Lost+and+found',
  album: '?agentId=1001',
  'follow-list': '?ownerType=agent&ownerId=1001&relation=following',
  popup: '?type=welcomeHome',
  'token-transfer': '?source=agent_wallet&agentId=1002',
};

export interface Picture {
  /** The route as its file names it, without groups: `agent/[id]/chat-list`. */
  route: string;
  address: string;
  /** Opened without a session. */
  isForGuests: boolean;
}

/** Every route of the project at `root`, with an address that shows it. */
export function galleryPictures(root: string): readonly Picture[] {
  const files = globSync('**/*.tsx', { cwd: join(root, 'src/routes') }).toSorted();
  return files
    .filter((file) => !/(^|\/)[_+]/.test(file))
    .map((file) => {
      const route = file
        .replace(/\.tsx$/, '')
        .replace(/\([^/]+\)\//g, '')
        .replace(/(^|\/)index$/, '');
      const path = route.replace(/\[(\w+)\]/g, (parameter, name: string, at: number) => {
        const value =
          PARAMETERS[route] ?? PARAMETERS[route.slice(0, at) + parameter] ?? PARAMETERS[name] ?? '1';
        return encodeURIComponent(value);
      });
      return {
        route: route || 'index',
        address: `/${path}${QUERIES[route] ?? ''}`,
        isForGuests: file.startsWith('(auth)'),
      };
    });
}
