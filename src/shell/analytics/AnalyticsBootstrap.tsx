/*
 * Works through two effects, which React runs in this order on mount, so the services have been
 * told to initialize before the first identity is synced. The second effect follows each later
 * change of the session.
 */
import { useEffect } from 'react';
import { analytics } from '@/core/analytics/analytics';
import { useAuthIdentity } from '@/core/session/identity';
import { initAppsFlyer } from '@/navigation/attribution/installAttribution';
import { ab } from './ab';
import { AnalyticsIdentity } from './analyticsIdentity';

/**
 * Kept outside the component, so a remount goes on with the same instance.
 */
const analyticsIdentity = new AnalyticsIdentity();

/** Starts analytics, feature flags and install attribution, and tells them who is signed in. */
export function AnalyticsBootstrap() {
  const { initialized, isAuthenticated, identity, source } = useAuthIdentity();

  useEffect(() => {
    analytics.initialize();
    ab.initialize();
    initAppsFlyer(analytics);
  }, []);

  useEffect(() => {
    // Before the session is known, a missing identity doesn't mean signed out. Afterwards `null`
    // says that nobody is signed in.
    if (!initialized) return;
    void analyticsIdentity.sync(isAuthenticated && identity ? { id: identity, source } : null);
  }, [initialized, isAuthenticated, identity, source]);

  return null;
}
