import { create } from 'zustand';
import type { Id } from '@/core/records/shared';
import { currentSessionEpoch, subscribeToIdentity, useAuthIdentity } from '@/core/session/identity';

/** What is kept for one subject. After the user has changed it is empty and stays so. */
export interface Kept<Value> {
  get(): Value | undefined;
  /** Undefined forgets it. */
  set(value: Value | undefined): void;
}

/**
 * Keeps what has to outlast its screen, such as an unsent comment, by its subject. All of it is dropped when the user
 * changes.
 */
export function createKeptValues<Value>() {
  const useValues = create<Readonly<Record<string, Value | undefined>>>()(() => ({}));
  let epoch = currentSessionEpoch();
  subscribeToIdentity(() => {
    if (epoch === currentSessionEpoch()) return;
    epoch = currentSessionEpoch();
    useValues.setState({}, true);
  });

  /** Belongs to the user of the moment, so ask for it when a request starts, not when it ends. */
  const keptFor = (subjectId: Id, owner = currentSessionEpoch()): Kept<Value> => {
    const isOwnerHere = () => owner === currentSessionEpoch();
    return {
      get: () => (isOwnerHere() ? useValues.getState()[subjectId] : undefined),
      set(value) {
        if (isOwnerHere()) useValues.setState({ [subjectId]: value });
      },
    };
  };
  return { keptFor, useValues };
}

/**
 * The same for a view that draws it: makes a hook for state that is kept by its subject, such as a message or an order.
 * `change` reaches its subject also after the page has closed, or a list has reused the row.
 */
export function createKeptState<State extends object>(initial: State) {
  const { keptFor, useValues } = createKeptValues<State>();

  return function useKeptState(subjectId: Id) {
    const { sessionEpoch } = useAuthIdentity();
    const state = useValues((values) => values[subjectId]) ?? initial;
    const change = (patch: Partial<State> | ((held: State) => Partial<State>)) => {
      const kept = keptFor(subjectId, sessionEpoch);
      const held = kept.get() ?? initial;
      kept.set({ ...held, ...(typeof patch === 'function' ? patch(held) : patch) });
    };
    return [state, change] as const;
  };
}
