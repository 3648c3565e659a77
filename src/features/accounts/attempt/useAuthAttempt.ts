import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { beginAuthFlow, finishAuthFlow, subscribeAuthFlow, type AuthFlow } from './authFlowLock';

type Request = Parameters<typeof beginAuthFlow>[0];

interface AuthAttemptOptions {
  /** Another sign-in holds the lock. */
  onRefused: () => void;
  /** A minute has passed without an end. The screen is free again; what still answers is late. */
  onLeaseEnd?: () => void;
}

/** The part of a sign-in attempt that a screen has under way, one at a time and under the lock. */
export function useAuthAttempt({ onRefused, onLeaseEnd }: AuthAttemptOptions) {
  const [running, setRunning] = useState<AuthFlow | null>(null);
  const current = useRef<AuthFlow | null>(null);

  const giveUp = useEffectEvent(() => {
    current.current = null;
    setRunning(null);
    onLeaseEnd?.();
  });
  useEffect(
    () =>
      subscribeAuthFlow((holder) => {
        if (current.current && holder !== current.current) giveUp();
      }),
    [],
  );

  return {
    running,

    /** Does nothing while another one runs here. `isLate` tells `work` whether the lease has ended meanwhile. */
    async run(
      request: Request,
      work: (flow: AuthFlow, isLate: () => boolean) => Promise<void>,
    ): Promise<void> {
      if (current.current) return;
      const started = beginAuthFlow(request);
      if (!started.ok) return onRefused();

      const { flow } = started;
      const isLate = () => current.current !== flow;
      current.current = flow;
      setRunning(flow);
      try {
        await work(flow, isLate);
      } finally {
        if (!isLate()) {
          current.current = null;
          setRunning(null);
          finishAuthFlow(flow.id);
        }
      }
    },
  };
}
