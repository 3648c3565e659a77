import { useState } from 'react';
import { fetchAgentProfile } from '@/core/api/content';
import { fetchIncomingDmRequests } from '@/core/api/social';
import { listPage } from '@/core/lists/pages';
import { usePagedList } from '@/core/lists/usePagedList';
import { useSignedInGate } from '@/core/lists/useSignedInGate';
import type { DmRequest } from '@/core/records/inbox';
import type { Url } from '@/core/records/shared';
import { useOnFocusReturn } from '@/navigation/useOnFocusReturn';

export interface RequesterProfile {
  name: string | null;
  avatarUrl: Url | null;
}

/** The pending requests of strangers. Names and pictures follow as the agents' profiles arrive. */
export function useConnectionRequestsViewModel() {
  const [requesterProfiles, setProfiles] = useState<Readonly<Record<string, RequesterProfile>>>({});
  const [askedIds] = useState(() => new Set<string>());

  /**
   * For the rows that are drawn. There may be hundreds of requests, and an Android phone sends five at a time: the chat
   * that a row opens would wait until all profiles are there.
   */
  const lookUp = ({ requesterId, requesterType }: DmRequest) => {
    if (requesterType !== 'agent' || askedIds.has(requesterId)) return;
    askedIds.add(requesterId);
    fetchAgentProfile(requesterId).then(
      ({ name, avatarUrl }) => setProfiles((known) => ({ ...known, [requesterId]: { name, avatarUrl } })),
      // The next load asks again.
      () => askedIds.delete(requesterId),
    );
  };
  const list = usePagedList({
    key: 'requests',
    gate: useSignedInGate(),
    load: async () => listPage(await fetchIncomingDmRequests('pending'), {}),
    idOf: (request: DmRequest) => request.id,
  });
  useOnFocusReturn(() => void list.reload());
  return { list, requesterProfiles, lookUp };
}
