import { simulate } from '../phone.web';
import type { Idle } from './idle';

declare global {
  interface SimulatedPhone {
    /** While `busy` is true, tasks wait; `settle` ends that and runs them. */
    idle: { busy: boolean; settle(): void };
  }
}

const waiting = new Set<() => void>();

const phone = simulate('idle', {
  busy: false,
  settle() {
    phone.busy = false;
    for (const task of [...waiting]) {
      waiting.delete(task);
      task();
    }
  },
});

export const idle: Idle = {
  run(task) {
    // A new function for each call, so that the same task can wait twice.
    const entry = () => task();
    waiting.add(entry);
    const timer = setTimeout(() => {
      if (!phone.busy && waiting.delete(entry)) entry();
    });
    return () => {
      clearTimeout(timer);
      waiting.delete(entry);
    };
  },
};
