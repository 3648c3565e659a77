/** After this time the task runs even if the app never becomes idle. */
const LONGEST_WAIT_MS = 1000;

export interface Idle {
  /** Runs the task once no interaction or animation needs the time; returns the function that cancels it. */
  run(task: () => void): () => void;
}

export const idle: Idle = {
  run(task) {
    const handle = requestIdleCallback(() => task(), { timeout: LONGEST_WAIT_MS });
    return () => cancelIdleCallback(handle);
  },
};
