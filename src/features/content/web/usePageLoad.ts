import { useState } from 'react';
import { reportsEveryLoadEnd } from '@/platform/media/webPage';

/** Follows the loads of a web view, which gets the `events`. */
export function usePageLoad() {
  const [phase, setPhase] = useState<'loading' | 'shown' | 'failed'>('loading');
  return {
    phase,
    events: {
      onLoadStart: () =>
        setPhase((former) => (former === 'shown' && !reportsEveryLoadEnd() ? former : 'loading')),
      // A load that fails ends too.
      onLoadEnd: () => setPhase((former) => (former === 'failed' ? former : 'shown')),
      onError: () => setPhase('failed'),
    },
  };
}
