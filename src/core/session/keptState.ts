import { create } from 'zustand';
import type { Id } from '@/core/records/shared';
import { currentSessionEpoch, subscribeToIdentity, useAuthIdentity } from '@/core/session/identity';
import { useUnfinishedText } from './useUnfinishedText';

/** The value kept for one subject. Once the user has changed, it is empty and ignores `set`. */
export interface Kept<Value> {
  get(): Value | undefined;
  /** Undefined forgets it. */
  set(value: Value | undefined): void;
}

/**
 * Keeps values that must survive an unmount, such as an unsent comment, by their subject. All are dropped when the user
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

  /** Bound to the current user, so call it before a request and not after its response. */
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
 * The same as a hook, for state that a view renders: it is kept by its subject, such as a message or an order. `change`
 * still updates its subject after an unmount, or after a list has reused the row for another.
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

/**
 * The same for what the user writes: it is still there if the system ends the app while its view is open. With
 * `outlastsView` also later: then no request may clear it once the view has closed, and the view keeps to one subject.
 */
export function createKeptText<State extends object>(name: string, initial: State, outlastsView = false) {
  const useKept = createKeptState(initial);
  const isUntouched = (state: State) => JSON.stringify(state) === JSON.stringify(initial);

  return function useKeptText(subjectId: Id) {
    const [state, change] = useKept(subjectId);
    useUnfinishedText(
      `${name}:${subjectId}`,
      // A closed view leaves it in memory, where a request that is under way can still clear it.
      (isClosing) => ((isClosing && !outlastsView) || isUntouched(state) ? null : state),
      (left) => change((held) => (isUntouched(held) ? (left as Partial<State>) : {})),
    );
    return [state, change] as const;
  };
}
