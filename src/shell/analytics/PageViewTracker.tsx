/*
 * Sends a `page_view` event on mount and again whenever the signature of the focused page changes;
 * it renders nothing.
 */
import { useSegments } from 'expo-router';
import { useEffect, useEffectEvent } from 'react';
import { analytics } from '@/core/analytics/analytics';
import { useFocusedRoute } from '@/navigation/routeParams';
import { buildPageViewParams, buildPageViewSignature } from './pageViews';

/** Records each page that the user comes to. */
export function PageViewTracker() {
  const { path, params } = useFocusedRoute();
  const view = buildPageViewParams({ pathname: path, routeSegments: useSegments(), searchParams: params });
  const signature = buildPageViewSignature(view);

  // Reads the newest `view` when it runs, so the effect can depend on the signature alone.
  const track = useEffectEvent(() => analytics.track('page_view', view));
  useEffect(() => track(), [signature]);

  return null;
}
