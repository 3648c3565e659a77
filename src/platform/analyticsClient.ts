import PostHog from 'posthog-react-native';
import { settings } from './settings';

/** Offline the queue grows up to this, and each new event writes the whole of it. */
const LONGEST_QUEUE = 100;

let client: PostHog | undefined;

/** The product-analytics client, created at first use; undefined in a build without a project key. */
export function getAnalyticsClient(): PostHog | undefined {
  const { key, host } = settings.analytics;
  if (!client && key) client = new PostHog(key, { host, maxQueueSize: LONGEST_QUEUE });
  return client;
}

/** The client, if it has been created. */
export const existingAnalyticsClient = (): PostHog | undefined => client;
