import { create } from 'zustand';
import type { Id } from '@/core/records/shared';
import { useAuthIdentity } from '@/core/session/identity';

/**
 * Makes a hook whose state outlasts its view: it is kept by its subject, such as a message or an order, for the
 * signed-in user. `change` still reaches its own subject after the page has closed, or a list has reused the row.
 */
export function createKeptState<State extends object>(initial: State) {
  const useStates = create<Readonly<Record<string, State>>>()(() => ({}));

  return function useKeptState(subjectId: Id) {
    const key = `${useAuthIdentity().sessionEpoch}:${subjectId}`;
    const state = useStates((states) => states[key] ?? initial);
    const change = (patch: Partial<State> | ((held: State) => Partial<State>)) =>
      useStates.setState((states) => {
        const held = states[key] ?? initial;
        return { [key]: { ...held, ...(typeof patch === 'function' ? patch(held) : patch) } };
      });
    return [state, change] as const;
  };
}
