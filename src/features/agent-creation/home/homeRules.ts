import type { HomeAgent } from '@/core/records/home';
import { toChatLayoutState } from '@/features/chat/shared/chatLayoutState';
import {
  PENDING_DEEP_LINK_HANDLED_PARAM,
  PENDING_DEEP_LINK_NONCE_PARAM,
} from '@/navigation/links/pendingDeepLink';
import type { RouteParams } from '@/navigation/routeParams';

/** Until the user has come through the gate with their agent, Home is the gate. */
export const needsGate = (
  agent: Pick<HomeAgent, 'role' | 'setupState' | 'hasClickedPassedVerdictCard'>,
): boolean =>
  agent.role === 'oracle' || agent.setupState !== 'ready' || agent.hasClickedPassedVerdictCard !== true;

/** What a link to Home asks of the chat. */
export function readHomeLink(params: RouteParams) {
  const read = (name: string) => params[name]?.trim() || undefined;
  return {
    chatLayoutState: toChatLayoutState(read('layoutState')),
    desktopIconItemId: read('itemId'),
    pendingDeepLinkHandled: read(PENDING_DEEP_LINK_HANDLED_PARAM) === '1',
    pendingDeepLinkNonce: read(PENDING_DEEP_LINK_NONCE_PARAM),
  };
}
