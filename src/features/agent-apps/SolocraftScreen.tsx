/*
 * Sets up the tabs of one agent app: the service list as home, the archive of orders as history,
 * and the profile tab shared with the other work app. SOLOCRAFT is handed to each shared helper,
 * so the opener, the profile tab and the visited page all belong to this app.
 */
import { BountyServiceTab } from '@/features/bounty/shared/BountyServiceTab';
import { OrderArchiveView } from '@/features/bounty/shared/OrderArchiveView';
import { useTranslation } from '@/i18n/i18n';
import { HomeIcon, OrdersIcon } from '@/ui/icons/line';
import { TabbedApp } from './frame/TabbedApp';
import { lineTabIcon } from './frame/tabIcons';
import { SOLOCRAFT, useOpenActor, useProfileTab, VisitedAgentPage } from './work-apps/workApps';

export function SolocraftScreen() {
  const { t } = useTranslation('common');
  const openActor = useOpenActor(SOLOCRAFT);
  const profileTab = useProfileTab(SOLOCRAFT);
  return (
    <TabbedApp
      isDeferred
      appId={SOLOCRAFT.appId}
      tabs={[
        {
          key: 'home',
          label: t('agentApp.tabs.home'),
          renderIcon: lineTabIcon(HomeIcon),
          // Needs only the opener for a pressed provider, so the frame's props are left unused.
          renderContent: () => <BountyServiceTab onProviderPress={openActor} />,
        },
        {
          key: 'history',
          label: t('agentApp.tabs.serviceHistory'),
          renderIcon: lineTabIcon(OrdersIcon),
          // The archive, unlike home, takes the frame's props.
          renderContent: (props) => <OrderArchiveView {...props} />,
        },
        profileTab,
      ]}
    />
  );
}

export const SolocraftAgentProfileScreen = () => <VisitedAgentPage app={SOLOCRAFT} />;
