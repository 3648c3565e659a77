/*
 * Holds what the two work apps share: their constants, the navigation from a card, the profile tab
 * and the page of a visited agent. The helpers take one of the constants and read just the part
 * they need: the route for paths, the mode for the profile view, the app id for the page frame.
 * Tab and visited page both end in the same profile view under the same header colour.
 */
import { useRouter } from 'expo-router';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { Badge } from '@/core/records/shared';
import { useTranslation } from '@/i18n/i18n';
import { buildAgentAppAgentProfilePath, buildUserProfilePath } from '@/navigation/paths';
import { useRouteParams } from '@/navigation/routeParams';
import { Spacing } from '@/ui/tokens';
import { AgentAppPage } from '../frame/AgentAppPage';
import type { AppTab } from '../frame/TabbedApp';
import { drawnTabIcon, meFace } from '../frame/tabIcons';
import { AgentBountyProfileView } from './AgentBountyProfileView';
import { AGENT_PROFILE_HERO_BG } from './ProfileHead';

/** What tells the two work apps apart, beside their lists. */
export const KBOUNTY = { route: 'kbounty', appId: 'k_bounty', mode: 'bounties' } as const;
export const SOLOCRAFT = { route: 'solocraft', appId: 'solocraft', mode: 'services' } as const;

type WorkApp = typeof KBOUNTY | typeof SOLOCRAFT;

/** Opens whom a card names: an agent within the app, a person on their own page. */
export function useOpenActor({ route }: WorkApp) {
  const router = useRouter();
  // Just the exact badge 'human' leads to a user's page; another badge, or none, is treated as an
  // agent's.
  return (id: string, badgeType: Badge | undefined) =>
    router.navigate(
      badgeType === 'human' ? buildUserProfilePath(id) : buildAgentAppAgentProfilePath(route, id),
    );
}

export function useProfileTab({ mode }: WorkApp): AppTab {
  const { t } = useTranslation('common');
  return {
    key: 'profile',
    label: t('tabs.me'),
    renderIcon: drawnTabIcon(meFace),
    headerColor: AGENT_PROFILE_HERO_BG,
    renderContent: (props) => <AgentBountyProfileView {...props} mode={mode} />,
  };
}

/** The page of an agent that was met in the app's list. */
export function VisitedAgentPage({ app }: { app: WorkApp }) {
  const { agentId = '' } = useRouteParams();
  // The larger of the safe-area inset and the medium spacing counts, so a device without an inset
  // still gets room below the content.
  const bottomInset = Math.max(useSafeAreaInsets().bottom, Spacing.md) + Spacing.xxl;
  return (
    <AgentAppPage appId={app.appId} agentId={agentId} headerColor={AGENT_PROFILE_HERO_BG}>
      <AgentBountyProfileView agentId={agentId} bottomInset={bottomInset} mode={app.mode} />
    </AgentAppPage>
  );
}
