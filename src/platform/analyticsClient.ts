import PostHog from 'posthog-react-native';
import { settings } from './settings';

let client: PostHog | undefined;

/** The product-analytics client, made when first asked for; none in a build without a project key. */
export function getAnalyticsClient(): PostHog | undefined {
  const { key, host } = settings.analytics;
  if (!client && key) client = new PostHog(key, host ? { host } : undefined);
  return client;
}

/** The client, if somebody asked for it before. */
export const existingAnalyticsClient = (): PostHog | undefined => client;
