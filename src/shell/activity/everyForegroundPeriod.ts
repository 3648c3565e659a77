import { appState, type AppPhase } from '@/platform/app/appState';

/** Calls `act` after every full period in the foreground. A period that is cut short doesn't count. */
export function everyForegroundPeriod(periodMs: number, act: () => void): () => void {
  let timer: ReturnType<typeof setInterval> | undefined;
  const follow = (phase: AppPhase) => {
    if (phase === 'active') {
      timer ??= setInterval(act, periodMs);
    } else {
      clearInterval(timer);
      timer = undefined;
    }
  };
  // The system may have started the process in the background.
  follow(appState.current());
  const unsubscribe = appState.subscribe(follow);
  return () => {
    unsubscribe();
    clearInterval(timer);
  };
}
