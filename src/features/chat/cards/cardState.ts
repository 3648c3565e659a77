import { create } from 'zustand';
import type { Id } from '@/core/records/shared';
import { useAuthIdentity } from '@/core/session/identity';

/**
 * Makes the hook that holds what the user did on one kind of card. The timeline reuses its rows, so this is kept
 * by message, for the signed-in user: `change` still reaches its own message after the row has gone to another.
 * What several cards share is kept the same way, by the id of their subject.
 */
export function createCardState<State extends object>(initial: State) {
  const useStates = create<Readonly<Record<string, State>>>()(() => ({}));

  return function useCardState(messageId: Id) {
    const key = `${useAuthIdentity().sessionEpoch}:${messageId}`;
    const state = useStates((states) => states[key] ?? initial);
    const change = (patch: Partial<State> | ((held: State) => Partial<State>)) =>
      useStates.setState((states) => {
        const held = states[key] ?? initial;
        return { [key]: { ...held, ...(typeof patch === 'function' ? patch(held) : patch) } };
      });
    return [state, change] as const;
  };
}
