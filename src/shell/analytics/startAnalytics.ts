import { getAnalyticsClient } from '@/platform/analyticsClient';
import { appState } from '@/platform/app/appState';
import { onForeground } from '@/platform/app/onForeground';

// The entry loads this first, so that the client sees everything that follows. Creating the client reports
// that the app was opened, which is false while Android runs the app in the background for its widget.
if (appState.current() === 'background') {
  const stop = onForeground(() => {
    stop();
    getAnalyticsClient();
  });
} else {
  getAnalyticsClient();
}
