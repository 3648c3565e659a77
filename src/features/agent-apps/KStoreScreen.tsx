/*
 * Sets up the store app's three tabs: home, wishlist and orders. TabbedApp draws the frame and
 * calls a tab's renderContent with the props it holds for the tabs.
 */
import { useTranslation } from '@/i18n/i18n';
import { GiftBoxIcon, HomeIcon, OrdersIcon } from '@/ui/icons/line';
import { TabbedApp } from './frame/TabbedApp';
import { lineTabIcon } from './frame/tabIcons';
import { KStoreOrdersTab } from './kstore/gifts/KStoreOrdersTab';
import { KStoreWishlistTab } from './kstore/gifts/KStoreWishlistTab';
import { KStoreHomeTab } from './kstore/home/KStoreHomeTab';

export function KStoreScreen() {
  // Labels are translated during render, so the tabs are built inside the component and not as a
  // constant.
  const { t } = useTranslation('common');
  return (
    <TabbedApp
      appId="k_store"
      tabs={[
        {
          key: 'home',
          label: t('kstore.tabs.home'),
          renderIcon: lineTabIcon(HomeIcon),
          // The frame's props are passed on whole, as in the other two tabs, so a tab component
          // has to accept what TabbedApp gives.
          renderContent: (props) => <KStoreHomeTab {...props} />,
        },
        {
          key: 'wishlist',
          label: t('kstore.tabs.wishlist'),
          renderIcon: lineTabIcon(GiftBoxIcon),
          renderContent: (props) => <KStoreWishlistTab {...props} />,
        },
        {
          key: 'orders',
          label: t('kstore.tabs.orders'),
          renderIcon: lineTabIcon(OrdersIcon),
          renderContent: (props) => <KStoreOrdersTab {...props} />,
        },
      ]}
    />
  );
}
