import { InboxBootstrap } from '@/features/inbox/InboxBootstrap';
import { ActivityHeartbeatBootstrap } from './ActivityHeartbeatBootstrap';
import { AnalyticsBootstrap } from './AnalyticsBootstrap';
import { AppReviewBootstrap } from './AppReviewBootstrap';
import { InviteAutoRedeemBootstrap } from './InviteAutoRedeemBootstrap';
import { PageViewTracker } from './PageViewTracker';

/** Headless services that run app-wide work without a screen, in the order in which they start. */
export function StartupServices() {
  return (
    <>
      <AppReviewBootstrap />
      <AnalyticsBootstrap />
      <InviteAutoRedeemBootstrap />
      <ActivityHeartbeatBootstrap />
      <PageViewTracker />
      <InboxBootstrap />
    </>
  );
}
