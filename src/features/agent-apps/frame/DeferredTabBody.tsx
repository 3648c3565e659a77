import { useEffect, useState, type ReactNode } from 'react';
import { idle } from '@/platform/app/idle';
import { useHasScreenOpened } from '@/platform/screens/screenOpening';
import { LoadingView } from '@/ui/states/LoadingView';

/** Builds its first children only once the screen has opened, so that they don't slow the transition. */
export function DeferredTabBody({ children }: { children: ReactNode }) {
  const [isReady, setIsReady] = useState(false);
  const hasOpened = useHasScreenOpened();
  useEffect(() => (hasOpened ? idle.run(() => setIsReady(true)) : undefined), [hasOpened]);
  return isReady ? children : <LoadingView testID="deferred-tab-body" />;
}
