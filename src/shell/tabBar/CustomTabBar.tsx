/*
 * Draws the floating tab bar and turns touches into navigation. Each item of `MAIN_NAV_ITEMS` is
 * matched by route name to a route in the navigator's state. A touch goes through `press`, which
 * checks focus, then login, and then either pushes a page or emits `tabPress` and switches tabs.
 * Unread counts take another path: each item reads its own from the store.
 */
import { useIsFocused, useRouter } from 'expo-router';
import type { BottomTabBarProps } from 'expo-router/js-tabs';
import type { ComponentProps } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { InboxUnreadSummary } from '@/core/records/inbox';
import { useInboxUnreadSummaryStore } from '@/core/stores/inboxUnreadSummaryStore';
import { useTranslation } from '@/i18n/i18n';
import { MAIN_NAV_ITEMS, type MainNavItem } from '@/navigation/mainNavigation';
import { withFrom } from '@/navigation/paths';
import { useFocusedRoute } from '@/navigation/routeParams';
import { useRequireLogin } from '@/navigation/signIn/gates';
import { CompatBlurView } from '@/ui/surfaces/CompatBlurView';
import { LightRim } from '@/ui/surfaces/LightRim';
import { TAB_BAR_HEIGHT } from '@/ui/tabBar';
import { Radius, Spacing } from '@/ui/tokens';
import { TAB_ITEM_WIDTH, TabBarItem } from './TabBarItem';

/**
 * On a wide window the capsule stops growing here and stays centred.
 */
const MAX_WIDTH = 640;

/**
 * Only the keys `home` and `inbox` can carry a count. Without a summary they get 0, for which the
 * badge draws nothing.
 */
function unreadCountOf(item: MainNavItem, summary: InboxUnreadSummary | null): number {
  if (item.key === 'home') return summary?.unreadHomeMessageCount ?? 0;
  return item.key === 'inbox' ? (summary?.total ?? 0) : 0;
}

/** Each item subscribes to its own count, so that new messages re-render one badge and not the whole bar. */
function CountedItem(props: Omit<ComponentProps<typeof TabBarItem>, 'unreadCount'>) {
  const unreadCount = useInboxUnreadSummaryStore(({ summary }) => unreadCountOf(props.item, summary));
  return <TabBarItem {...props} unreadCount={unreadCount} />;
}

/** The main navigation: a frosted capsule that floats over the page. */
export function CustomTabBar({ state, descriptors, emitter }: BottomTabBarProps) {
  const router = useRouter();
  const isOnShow = useIsFocused();
  const { href } = useFocusedRoute();
  const { requireLogin } = useRequireLogin();
  const { t } = useTranslation('common');
  const { bottom } = useSafeAreaInsets();
  // A window of 360 gives 312, and one of 800 is capped at 640. The capsule and its rim get the
  // same number, so that their edges meet.
  const width = Math.min(useWindowDimensions().width - 48, MAX_WIDTH);
  const focusedKey = state.routes[state.index]?.key;

  // A tab needs a route to switch to, so without a key the touch is dropped. A button needs none,
  // since it is pushed by its address.
  const press = (item: MainNavItem, routeKey: string | undefined) => {
    // A second tap may come while the first one's page slides in.
    if (!isOnShow || (item.navigationMode === 'tab' && !routeKey)) return;
    // A refused login ends the press before any event goes out, so listeners of `tabPress` don't
    // hear of it.
    if (item.requiresLogin && !requireLogin({ redirectTo: item.href })) return;
    if (item.navigationMode === 'button') {
      // A push puts the page on top of the current one, so that going back returns here.
      router.push(withFrom(item.href, href));
      return;
    }
    // The event goes out for the focused tab too, so that its screen can react to a repeated tap.
    // Navigation follows only for another tab, and only if no listener prevented it.
    const event = emitter.emit({ type: 'tabPress', target: routeKey, canPreventDefault: true });
    if (routeKey !== focusedKey && !event.defaultPrevented) router.navigate(item.href);
  };

  // Emits `tabLongPress` first and then runs the whole of `press`, with its focus and login
  // checks.
  const hold = (item: MainNavItem, routeKey: string) => {
    emitter.emit({ type: 'tabLongPress', target: routeKey });
    // Some fingers are slow, and a long press is followed by no press.
    press(item, routeKey);
  };

  const renderItem = (item: MainNavItem) => {
    // An item without a matching route gets `undefined` here. It then has no long press, and the
    // check in `isActive` keeps it from equalling a `focusedKey` that is also undefined.
    const routeKey = state.routes.find((route) => route.name === item.routeName)?.key;
    const label = t(item.i18nKey);
    // A label from the screen's own options wins over the translated one; an empty one falls back
    // to it.
    const ownLabel = routeKey && descriptors[routeKey]?.options.tabBarAccessibilityLabel;
    return (
      <CountedItem
        key={item.key}
        item={item}
        label={label}
        accessibilityLabel={ownLabel || label}
        isActive={routeKey !== undefined && routeKey === focusedKey}
        onPress={() => press(item, routeKey)}
        onLongPress={routeKey ? () => hold(item, routeKey) : undefined}
      />
    );
  };

  return (
    <View style={[styles.wrapper, { paddingBottom: Math.max(bottom, Spacing.sm) }]}>
      <View style={[styles.shadow, { width }]}>
        <CompatBlurView intensity={60} tint="light" style={styles.surface}>
          <View style={styles.capsule} accessibilityRole="tablist">
            {MAIN_NAV_ITEMS.map((item) =>
              item.navigationMode === 'tab' ? renderItem(item) : <View key={item.key} style={styles.gap} />,
            )}
          </View>
          {/* A `tablist` may contain only tabs, so the button is rendered over a gap in its middle. */}
          <View style={styles.overGap}>
            <View style={styles.button}>
              {MAIN_NAV_ITEMS.filter((item) => item.navigationMode === 'button').map(renderItem)}
            </View>
          </View>
        </CompatBlurView>
        <LightRim width={width} height={TAB_BAR_HEIGHT} />
      </View>
    </View>
  );
}

/**
 * The gap has the width and shrinking of an item, and `overGap` repeats the capsule's padding of
 * 8, so the centred button covers its gap as long as it stands in the middle of the list. Its
 * `maxWidth` is one item's share: 20% with five items.
 */
const styles = StyleSheet.create({
  wrapper: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    alignItems: 'center',
    paddingHorizontal: Spacing.md,
    pointerEvents: 'box-none',
  },
  shadow: {
    borderRadius: Radius.pill,
    shadowColor: '#919191',
    shadowOffset: { width: -2, height: 4 },
    shadowOpacity: 0.05,
    shadowRadius: 10,
    elevation: 4,
  },
  surface: { borderRadius: Radius.pill },
  capsule: {
    height: TAB_BAR_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    padding: 8,
    backgroundColor: 'rgba(240, 240, 240, 0.3)',
  },
  gap: { width: TAB_ITEM_WIDTH, flexShrink: 1 },
  overGap: { ...StyleSheet.absoluteFill, alignItems: 'center', padding: 8, pointerEvents: 'box-none' },
  button: { flexDirection: 'row', maxWidth: `${100 / MAIN_NAV_ITEMS.length}%` },
});
