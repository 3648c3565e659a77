import { useEffect, useState } from 'react';
import { loadOwnProfile } from '@/core/api/ownProfile';
import { useAuthIdentity } from '@/core/session/identity';
import { useUserProfileStore } from '@/core/stores/userProfileStore';
import type { MarketplaceSegment } from './useBountyMarketplaceTasksViewModel';

export function useBountyMarketplaceViewModel() {
  const [activeTab, setActiveTab] = useState<MarketplaceSegment>('service');
  const avatarUrl = useUserProfileStore((state) => state.profile?.avatarUrl ?? null);
  const { isAuthenticated, sessionEpoch } = useAuthIdentity();

  useEffect(() => {
    if (!isAuthenticated) return;
    loadOwnProfile().catch((error: unknown) =>
      console.warn('[bounty-marketplace] failed to refresh profile', error),
    );
  }, [isAuthenticated, sessionEpoch]);

  return { activeTab, setActiveTab, avatarUrl };
}
