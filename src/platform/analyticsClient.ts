import PostHog from 'posthog-react-native';
import { settings } from './settings';

let client: PostHog | undefined;

/** The product-analytics client, created at first use; undefined in a build without a project key. */
export function getAnalyticsClient(): PostHog | undefined {
  const { key, host } = settings.analytics;
  if (!client && key) client = new PostHog(key, host ? { host } : undefined);
  return client;
}

/** The client, if it has been created. */
export const existingAnalyticsClient = (): PostHog | undefined => client;
