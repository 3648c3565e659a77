import { create } from 'zustand';
import type { UserTask } from '@/core/records/account';

interface UserTaskStore {
  /** Null until the first load. */
  tasks: readonly UserTask[] | null;
  setTasks(tasks: readonly UserTask[]): void;
  /** Replaces the task of the same type. */
  patchTask(task: UserTask): void;
  clearTasks(): void;
}

/** The user's daily tasks, in the server's order. */
export const useUserTaskStore = create<UserTaskStore>()((set) => ({
  tasks: null,

  setTasks: (tasks) => set({ tasks }),

  patchTask: (task) =>
    set((state) => {
      const former = state.tasks?.find(({ type }) => type === task.type);
      return former ? { tasks: state.tasks?.map((held) => (held === former ? task : held)) } : state;
    }),

  clearTasks: () => set({ tasks: null }),
}));
