/*
 * Gathers the app-wide background work in one component, which `RootLayout` mounts beside the
 * stack, so that it doesn't end with any screen.
 */
import { InboxBootstrap } from '@/features/inbox/InboxBootstrap';
import { PushBootstrap } from '@/features/inbox/PushBootstrap';
import { NativeDesktopWidgetBootstrap } from '@/widget/NativeDesktopWidgetBootstrap';
import { ActivityHeartbeatBootstrap } from './activity/ActivityHeartbeatBootstrap';
import { AnalyticsBootstrap } from './analytics/AnalyticsBootstrap';
import { PageViewTracker } from './analytics/PageViewTracker';
import { AppReviewBootstrap } from './startup/AppReviewBootstrap';
import { InviteAutoRedeemBootstrap } from './startup/InviteAutoRedeemBootstrap';

/** Headless services that run app-wide work without a screen, in the order in which they start. */
export function StartupServices() {
  // React runs the mount effects of siblings from top to bottom, so the order matters: analytics
  // is initialized before the mount effects of the services below it.
  return (
    <>
      <AppReviewBootstrap />
      <AnalyticsBootstrap />
      <InviteAutoRedeemBootstrap />
      <ActivityHeartbeatBootstrap />
      <NativeDesktopWidgetBootstrap />
      <PageViewTracker />
      <InboxBootstrap />
      <PushBootstrap />
    </>
  );
}
