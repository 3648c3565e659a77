import { analytics } from '@/core/analytics/analytics';
import { syncAppsFlyerAttribution } from '@/core/api/account';
import type { UserId } from '@/core/records/shared';
import {
  getAppsFlyerDeviceContext,
  setUserId as nameToAttribution,
} from '@/navigation/attribution/installAttribution';
import {
  clearAppsFlyerAttribution,
  getAppsFlyerAttributionParams,
} from '@/navigation/attribution/installAttributionStorage';
import { ab } from './ab';

export interface AnalyticsUser {
  id: UserId;
  source: string;
}

/** One user's session with the analytics services. Async work stops if it is no longer the current one. */
interface Stay {
  readonly user: AnalyticsUser;
  isIdentified: boolean;
  /** The device last reported to the server. */
  reportedDeviceId?: string;
}

/** Keeps analytics, feature flags and install attribution in step with who is signed in. */
export class AnalyticsIdentity {
  #stay: Stay | null = null;
  /** Clears the last user's install attribution, which the next user must not inherit. */
  #clearing: Promise<void> = Promise.resolve();

  /** Takes the signed-in user, or null. Idempotent. */
  async sync(user: AnalyticsUser | null): Promise<void> {
    if (this.#stay && this.#stay.user.id !== user?.id) this.#forget();
    nameToAttribution(user?.id ?? '');
    if (!user) return;

    const stay = (this.#stay ??= { user, isIdentified: false });
    await this.#clearing;
    await Promise.all([this.#identify(stay), this.#reportDevice(stay)]);
  }

  #forget(): void {
    this.#stay = null;
    analytics.logout();
    ab.reset();
    this.#clearing = clearAppsFlyerAttribution();
  }

  async #identify(stay: Stay): Promise<void> {
    if (stay.isIdentified || stay !== this.#stay) return;
    stay.isIdentified = true;
    analytics.setUserId(stay.user.id);
    const attribution = await getAppsFlyerAttributionParams();
    if (stay !== this.#stay) return;
    analytics.setUserProperties({
      user_id: stay.user.id,
      auth_source: stay.user.source,
      ...attribution,
    });
    await ab.refresh();
  }

  async #reportDevice(stay: Stay): Promise<void> {
    const context = await getAppsFlyerDeviceContext();
    if (!context || stay !== this.#stay || stay.reportedDeviceId === context.appsflyerUid) return;
    stay.reportedDeviceId = context.appsflyerUid;
    await syncAppsFlyerAttribution('android', context).catch(() => {
      // The next sync retries.
      stay.reportedDeviceId = undefined;
    });
  }
}
