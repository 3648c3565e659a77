import { useEffect, useEffectEvent, useRef, useState } from 'react';
import i18n from '@/i18n/i18n';
import { useFocusedRoute } from '@/navigation/routeParams';
import { isMainTabPath } from '@/navigation/signIn/loginRules';
import { push, type PushNotification } from '@/platform/notifications/push';
import { bannerContentOf, pushNotificationAnalyticsParams, type BannerContent } from './pushData';
import { appDisplayName, logPush, trackPush } from './pushReports';

export interface Banner extends BannerContent {
  /** New for every push, so that its banner enters afresh. */
  key: number;
}

/** The latest push that arrived in the foreground, for as long as a main tab shows. */
export function useForegroundBanner(open: (deeplink: string) => void) {
  const { path } = useFocusedRoute();
  const isOnMainTab = isMainTabPath(path);
  const [banner, setBanner] = useState<Banner | null>(null);
  const shownCount = useRef(0);
  if (banner && !isOnMainTab) setBanner(null);

  const receive = useEffectEvent(({ identifier, ...content }: PushNotification) => {
    trackPush('push_foreground_received', {
      ...pushNotificationAnalyticsParams(content.data),
      should_show_custom_banner: isOnMainTab,
    });
    logPush('foreground notification custom banner evaluated', { path, isOnMainTab, identifier }, content);
    if (!isOnMainTab) return;
    shownCount.current += 1;
    const fallback = { title: appDisplayName(), body: i18n.t('common:notifications.defaultBody') };
    setBanner({ ...bannerContentOf(content, fallback), key: shownCount.current });
  });
  useEffect(() => push.onReceived((notification) => receive(notification)), []);

  // A banner that has been replaced while it slid away must not take the new one along.
  const hide = () => setBanner((shown) => (shown === banner ? null : shown));
  const press = () => {
    hide();
    if (!banner?.deeplink) return;
    trackPush('push_opened', { has_deeplink: true, route_surface: 'foreground_banner' });
    open(banner.deeplink);
  };
  return { banner, press, hide };
}
