import type { Idle } from '../idle';

export const idle: Idle = {
  run(task) {
    const timer = setTimeout(task);
    return () => clearTimeout(timer);
  },
};
