import { getAnalyticsClient } from '@/platform/analyticsClient';

// The entry loads this first, so that the client sees all that happens from then on.
getAnalyticsClient();
