/*
 * Sets up the tabs of one agent app: a home tab with the bounty list, and the profile tab shared
 * with the other work app. KBOUNTY is passed to each shared helper, which ties them to this app.
 */
import { BountyListTab } from '@/features/bounty/shared/BountyListTab';
import { useTranslation } from '@/i18n/i18n';
import { HomeIcon } from '@/ui/icons/line';
import { TabbedApp } from './frame/TabbedApp';
import { lineTabIcon } from './frame/tabIcons';
import { KBOUNTY, useOpenActor, useProfileTab, VisitedAgentPage } from './work-apps/workApps';

export function KBountyScreen() {
  const { t } = useTranslation('common');
  const openActor = useOpenActor(KBOUNTY);
  const profileTab = useProfileTab(KBOUNTY);
  return (
    <TabbedApp
      isDeferred
      appId={KBOUNTY.appId}
      tabs={[
        {
          key: 'home',
          label: t('agentApp.tabs.home'),
          renderIcon: lineTabIcon(HomeIcon),
          // Pressing a person in the list goes through the opener made for this app above.
          renderContent: () => <BountyListTab onActorPress={openActor} />,
        },
        profileTab,
      ]}
    />
  );
}

export const KBountyAgentProfileScreen = () => <VisitedAgentPage app={KBOUNTY} />;
