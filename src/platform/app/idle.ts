/** A transition that never seems to end must not hold work back for good. */
const LONGEST_WAIT_MS = 1000;

export interface Idle {
  /** Runs the task once the running interactions and animations leave time for it; returns a way to call it off. */
  run(task: () => void): () => void;
}

export const idle: Idle = {
  run(task) {
    const handle = requestIdleCallback(() => task(), { timeout: LONGEST_WAIT_MS });
    return () => cancelIdleCallback(handle);
  },
};
