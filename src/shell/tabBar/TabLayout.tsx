import { Tabs } from 'expo-router/js-tabs';
import { TAB_NAVIGATOR_SCHEMA_ID } from '@/navigation/mainNavigation';
import { CustomTabBar } from './CustomTabBar';

/**
 * The four tabs, and two routes that the bar doesn't show: Explore, and the index, which leads to World. What the bar
 * shows stands in `MAIN_NAV_ITEMS`.
 */
export function TabLayout() {
  return (
    <Tabs
      id={TAB_NAVIGATOR_SCHEMA_ID}
      backBehavior="initialRoute"
      screenOptions={{ headerShown: false }}
      tabBar={(props) => <CustomTabBar {...props} />}
    >
      <Tabs.Screen name="world" />
      <Tabs.Screen name="bounty" />
      <Tabs.Screen name="inbox" />
      <Tabs.Screen name="me" />
      <Tabs.Screen name="explore" />
      <Tabs.Screen name="index" />
    </Tabs>
  );
}
