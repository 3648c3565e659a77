/*
 * Shows the user's profile header above two tabs, one for service orders and one for posted
 * bounties. One view model holds the chosen tab and feeds the header and the order list, while the
 * bounty list gets nothing from it. Choosing a pill sets the tab in that model, and the screen
 * then swaps the list below.
 */
import { useRouter } from 'expo-router';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTranslation } from '@/i18n/i18n';
import { goBackOrReplace } from '@/navigation/links/openDeeplink';
import { ChoicePill } from '@/ui/buttons/ChoicePill';
import { ToolbarPage } from '@/ui/headers/ToolbarPage';
import { wordmarkTitle } from '@/ui/headers/wordmarkTitle';
import { MoreIcon } from '@/ui/icons/line';
import { Colors, pageHorizontalPadding, Spacing } from '@/ui/tokens';
import { BountyMineProfileHeader } from './mine/BountyMineProfileHeader';
import { MyBountiesView } from './mine/MyBountiesView';
import { OrderList } from './mine/OrderList';
import { useBountyMineViewModel } from './mine/useBountyMineViewModel';
import { look } from './task/look';
import { useBountyNavigation } from './task/useBountyNavigation';

/**
 * The order here is the order of the pills. "as const" keeps the tab names and label keys as
 * literal types, so a misspelt one can fail the type check.
 */
const SEGMENTS = [
  { tab: 'my_services', label: 'mine.tabs.myServices' },
  { tab: 'my_bounties', label: 'mine.tabs.myBounties' },
] as const;

/** The user's own side of the marketplace: their service orders and the bounties they have posted. */
export function BountyMineScreen() {
  const { t } = useTranslation('bounty');
  const router = useRouter();
  // Keeps the end of a list clear of the system bar: an inset of 34 gives 58, while a screen
  // without one gets the minimum of 40.
  const bottomInset = Math.max(useSafeAreaInsets().bottom + 24, 40);
  const mine = useBountyMineViewModel();
  const { openCreate } = useBountyNavigation();
  // Just one list is mounted at a time, so whatever state a list keeps in itself is lost on a
  // change of tab.
  return (
    <ToolbarPage
      onBack={() => goBackOrReplace(router)}
      center={
        <Text role="heading" numberOfLines={1} style={wordmarkTitle}>
          {t('mine.title')}
        </Text>
      }
      right={<MoreIcon size={22} color={Colors.text} />}
    >
      <BountyMineProfileHeader profile={mine.profile} onPostPress={openCreate} />
      <View style={[look.row, styles.segments]}>
        {SEGMENTS.map(({ tab, label }) => (
          <ChoicePill
            key={tab}
            label={t(label)}
            selected={tab === mine.primaryTab}
            onPress={() => mine.setPrimaryTab(tab)}
            style={styles.segment}
          />
        ))}
      </View>
      {mine.primaryTab === 'my_services' ? (
        <OrderList viewModel={mine} bottomInset={bottomInset} />
      ) : (
        <MyBountiesView bottomInset={bottomInset} />
      )}
    </ToolbarPage>
  );
}

/**
 * Equal flex shares the row evenly between the pills, whatever the length of their labels.
 */
const styles = StyleSheet.create({
  segments: { paddingHorizontal: pageHorizontalPadding, paddingTop: Spacing.xs },
  segment: { flex: 1, minHeight: 38 },
});
