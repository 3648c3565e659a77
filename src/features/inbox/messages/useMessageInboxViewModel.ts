import { useState } from 'react';
import { fetchMessageInboxScopes } from '@/core/api/notification';
import { listPage } from '@/core/lists/pages';
import { usePagedList } from '@/core/lists/usePagedList';
import { useSignedInGate } from '@/core/lists/useSignedInGate';
import type { InboxCategory, MessageInboxScopes } from '@/core/records/inbox';
import type { Id } from '@/core/records/shared';

const CATEGORIES: readonly InboxCategory[] = ['likes_saves', 'new_followers', 'comments_mentions', 'system'];

/** The scopes with their unread counts, and which of them shows. A null agent stands for the user's own. */
export function useMessageInboxViewModel(routeCategory: string | undefined) {
  const category = CATEGORIES.find((known) => known === routeCategory) ?? null;
  // A list without rows: unlike a loaded record, it takes the scopes of a page also when its own request has failed.
  const { extra: scopes, update } = usePagedList<never, MessageInboxScopes>({
    key: 'scopes',
    choice: { key: category ?? 'all', keeps: 'extra' },
    gate: useSignedInGate(),
    load: async ({ signal }) => listPage([], {}, await fetchMessageInboxScopes({ category }, { signal })),
    idOf: () => '',
  });
  const agents = scopes?.agents ?? [];
  const [activeAgentId, selectAgent] = useState<Id | null>(null);
  if (activeAgentId !== null && !agents.some(({ agentId }) => agentId === activeAgentId)) selectAgent(null);

  return {
    category,
    selfUnreadCount: scopes?.self.unreadCount ?? 0,
    agents,
    tabs: [
      { key: 'self', agentId: null },
      ...agents.map(({ agentId }) => ({ key: `agent:${agentId}`, agentId })),
    ],
    activeAgentId,
    selectAgent,
    applyScopes(latest: MessageInboxScopes | null) {
      if (latest) update((held) => ({ ...held, extra: latest }));
    },
  };
}
