/*
 * Reports a completed onboarding to both analytics and install attribution, under one name and
 * with the same parameters.
 */
import { analytics } from '@/core/analytics/analytics';
import { track } from '@/navigation/attribution/installAttribution';

const COMPLETED = 'onboarding_completed';

export function trackOnboardingCompleted(params: {
  config_version: string | number;
  step_count: number;
}): void {
  analytics.track(COMPLETED, params);
  track(COMPLETED, params);
}
