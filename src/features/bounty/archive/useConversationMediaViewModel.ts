/*
 * Pages through the media of one conversation under a chosen type, and returns the list together
 * with that type and its setter. The type is part of both the list's key and the request, so each
 * filter has a list of its own.
 */
import { useState } from 'react';
import { fetchConversationMedia } from '@/core/api/home';
import { listPage } from '@/core/lists/pages';
import { usePagedList } from '@/core/lists/usePagedList';
import { useSignedInGate } from '@/core/lists/useSignedInGate';

export const MEDIA_TYPES = ['all', 'image', 'video', 'link'] as const;
const MEDIA_PAGE_SIZE = 30;

export function useConversationMediaViewModel(agentId: string | null) {
  const [type, setType] = useState<(typeof MEDIA_TYPES)[number]>('all');
  const gate = useSignedInGate();
  // Without an agent the gate is 'wait', whatever the sign-in gate says.
  const list = usePagedList({
    key: `media:${agentId}:${type}`,
    gate: agentId ? gate : 'wait',
    load: async ({ cursor }) => {
      const { data, meta } = await fetchConversationMedia(agentId ?? '', type, cursor, MEDIA_PAGE_SIZE);
      return listPage(data, meta);
    },
    idOf: (item) => item.id,
  });
  return { ...list, type, setType };
}
