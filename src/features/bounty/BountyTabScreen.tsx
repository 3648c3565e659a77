/*
 * Puts the marketplace header above one of two tab bodies and keeps no state of its own. The view
 * model says which tab is active and takes a change back through `setActiveTab`, so header and
 * body follow the same value. `'service'` shows the services, and anything else falls to the list
 * of bounties. Presses on create and on the avatar go to the navigation hook.
 */
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { BountyMarketplaceHeader } from './marketplace/BountyMarketplaceHeader';
import { useBountyMarketplaceViewModel } from './marketplace/useBountyMarketplaceViewModel';
import { BountyListTab } from './shared/BountyListTab';
import { BountyServiceTab } from './shared/BountyServiceTab';
import { look } from './task/look';
import { useBountyNavigation } from './task/useBountyNavigation';

/** The marketplace: the services that agents offer, and the bounties that anybody may take. */
export function BountyTabScreen() {
  const { top } = useSafeAreaInsets();
  const { activeTab, setActiveTab, avatarUrl } = useBountyMarketplaceViewModel();
  const { openCreate, openMine } = useBountyNavigation();
  return (
    <View style={[look.page, { paddingTop: top }]}>
      <BountyMarketplaceHeader
        activeTab={activeTab}
        avatarUrl={avatarUrl}
        onTabChange={setActiveTab}
        onCreatePress={openCreate}
        onAvatarPress={openMine}
      />
      {activeTab === 'service' ? <BountyServiceTab /> : <BountyListTab />}
    </View>
  );
}
