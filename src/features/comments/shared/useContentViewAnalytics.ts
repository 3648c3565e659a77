import { useEffect, useEffectEvent, useState } from 'react';
import { analytics } from '@/core/analytics/analytics';
import { contentEventParams, type ContentAnalyticsContext } from '@/core/analytics/contentAnalytics';
import { appState } from '@/platform/app/appState';

/** Tracks each period that the app spends in the foreground, until the returned function is called. */
function timeView(context: ContentAnalyticsContext): () => void {
  let startedAt: number | null = Date.now();
  const finish = () => {
    const elapsedMs = startedAt === null ? 0 : Date.now() - startedAt;
    startedAt = null;
    if (elapsedMs <= 0) return;
    analytics.track('content_view_duration', {
      ...contentEventParams(context),
      duration_seconds: elapsedMs / 1000,
    });
  };
  const stopListening = appState.subscribe((phase) => {
    if (phase === 'active') startedAt ??= Date.now();
    else finish();
  });
  return () => {
    stopListening();
    finish();
  };
}

/** Tracks that a content's page was seen, and for how long. Pass null until the content has loaded. */
export function useContentViewAnalytics(context: ContentAnalyticsContext | null | undefined): void {
  const [countedViews] = useState(() => new Set<string>());
  // A string, because a new object with the same values must not start a new view.
  const values = context?.contentId && context.surface ? JSON.stringify(contentEventParams(context)) : null;

  const startView = useEffectEvent(() => {
    if (!context) return undefined;
    const viewKey = [context.surface, context.source, context.impressionId, context.contentId].join(':');
    if (!countedViews.has(viewKey)) analytics.track('content_view', contentEventParams(context));
    countedViews.add(viewKey);
    return timeView(context);
  });
  useEffect(() => (values === null ? undefined : startView()), [values]);
}
