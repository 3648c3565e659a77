import { getAnalyticsClient } from '@/platform/analyticsClient';
import { appState } from '@/platform/app/appState';
import { onForeground } from '@/platform/app/onForeground';

// The entry loads this first, so that the client sees all that happens from then on. Making it reports that the app was
// opened, which isn't so when Android starts the app in the background for its widget.
if (appState.current() === 'background') {
  const stop = onForeground(() => {
    stop();
    getAnalyticsClient();
  });
} else {
  getAnalyticsClient();
}
