import { useRouter } from 'expo-router';
import { createContext, use, type ReactNode } from 'react';
import { goBackOrReplace } from '@/navigation/links/openDeeplink';
import { buildAgentProfilePath, buildUserProfilePath } from '@/navigation/paths';

interface ProfileOverlay {
  openUserProfile(userId: string): void;
  openAgentProfile(agentId: string): void;
  closeProfile(): void;
}

const ProfileOverlayContext = createContext<ProfileOverlay | null>(null);

/** The one way to open the page of a person or an agent; it is an ordinary screen on the stack. */
export function ProfileOverlayProvider({ children }: { children: ReactNode }) {
  const router = useRouter();
  const open = (id: string, pathOf: (id: string) => string) => {
    // Unlike `push`, `navigate` ignores a second press.
    if (id.trim()) router.navigate(pathOf(id.trim()));
  };
  const profiles: ProfileOverlay = {
    openUserProfile: (id) => open(id, buildUserProfilePath),
    openAgentProfile: (id) => open(id, buildAgentProfilePath),
    closeProfile: () => goBackOrReplace(router),
  };
  return <ProfileOverlayContext value={profiles}>{children}</ProfileOverlayContext>;
}

export function useProfileOverlay(): ProfileOverlay {
  const profiles = use(ProfileOverlayContext);
  if (!profiles) throw new Error('useProfileOverlay must be used within ProfileOverlayProvider');
  return profiles;
}

/** Opens the profile of a person or an agent. */
export function useOpenProfile(): (kind: 'user' | 'agent', id: string) => void {
  const { openUserProfile, openAgentProfile } = useProfileOverlay();
  return (kind, id) => (kind === 'user' ? openUserProfile(id) : openAgentProfile(id));
}
