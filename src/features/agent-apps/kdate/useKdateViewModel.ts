import { fetchAgentProfile } from '@/core/api/content';
import { map, type LoadState } from '@/core/api/loadState';
import { loadOwnProfile } from '@/core/api/ownProfile';
import { useLoad } from '@/core/lists/useLoad';
import type { AgentProfile } from '@/core/records/agents';
import { getAuthIdentity } from '@/core/session/identity';
import { useUserProfileStore } from '@/core/stores/userProfileStore';

export interface KdateData {
  agent: AgentProfile;
  userBirthDate: string | null;
}

/** Without the user's profile there is only no birthday to count down to. */
async function ensureOwnProfile(): Promise<void> {
  if (useUserProfileStore.getState().profile || !getAuthIdentity().isAuthenticated) return;
  await loadOwnProfile().catch(() => undefined);
}

/** The birth date comes from the profile store, so one that is saved on another screen shows at once. */
export function useKdateViewModel(agentId: string): LoadState<KdateData> {
  const userBirthDate = useUserProfileStore((store) => store.profile?.birthDate ?? null);
  const { result } = useLoad({
    key: agentId,
    gate: agentId ? 'load' : 'wait',
    load: async () => {
      const agent = await fetchAgentProfile(agentId);
      await ensureOwnProfile();
      return agent;
    },
  });
  return map(result, (agent) => ({ agent, userBirthDate }));
}
