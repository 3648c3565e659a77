/*
 * Condenses the pending requests into one entry with a count, the newest request's text and
 * sender, and a link to the full list. The hook loads it through `loadStrangerSummary`, whose key
 * holds the session epoch, so that one session's read is not shared with another.
 */
import { fetchAgentProfile } from '@/core/api/content';
import { getData } from '@/core/api/loadState';
import { fetchIncomingDmRequests } from '@/core/api/social';
import { once } from '@/core/commands/commands';
import { useLoad } from '@/core/lists/useLoad';
import type { StrangerRequestSummary } from '@/core/records/chat';
import { currentSessionEpoch, useAuthIdentity } from '@/core/session/identity';
import { buildConnectionRequestsPath } from '@/navigation/paths';
import { useOnFocusReturn } from '@/navigation/useOnFocusReturn';

/** Null while nobody asks to write to the user. */
export const loadStrangerSummary = (): Promise<StrangerRequestSummary | null> =>
  once(`strangers:${currentSessionEpoch()}`, readStrangerSummary);

async function readStrangerSummary(): Promise<StrangerRequestSummary | null> {
  const requests = await fetchIncomingDmRequests('pending');
  if (requests.length === 0) return null;
  // Needs the check for an empty list above, since `reduce` without a start value throws on one.
  // With equal times the earlier entry in the list stays.
  const latest = requests.reduce((held, request) => (request.createdAt > held.createdAt ? request : held));
  // A profile that fails to load costs only the name, not the summary.
  const profile =
    latest.requesterType === 'agent' ? await fetchAgentProfile(latest.requesterId).catch(() => null) : null;
  return {
    count: requests.length,
    unreadCount: requests.length,
    latestPreview: latest.introMessage?.trim() || null,
    latestSenderName: profile?.name ?? null,
    deeplink: buildConnectionRequestsPath(),
  };
}

/** Read again on every return to the screen, and once it is no longer hidden; a failure leaves it as it was. */
export function useStrangerSummary({ isHidden }: { isHidden: boolean }): StrangerRequestSummary | null {
  const { isAuthenticated } = useAuthIdentity();
  // Being signed out comes first: "wait" applies then even if the entry is hidden.
  const { result, reload } = useLoad({
    key: 'strangers',
    gate: !isAuthenticated ? 'wait' : isHidden ? 'pause' : 'load',
    load: loadStrangerSummary,
  });
  useOnFocusReturn(() => void reload());
  return getData(result);
}
