import type { ApiException } from './request/errors';

/** The state of data that a screen loads. */
export type LoadState<T> = { kind: 'loading' } | { kind: 'error'; error: ApiException } | Success<T>;

export interface Success<T> extends Loaded<T> {
  kind: 'success';
}
/** The data, and on screens that refresh in place, the state of the latest refresh. */
export interface Loaded<T> {
  data: T;
  refreshing?: boolean;
  refreshError?: ApiException | null;
}

type MaybeState<T> = LoadState<T> | null | undefined;

export const succeeded = <T>(state: MaybeState<T>): state is Success<T> => state?.kind === 'success';

export const successOr = <T, F>(state: MaybeState<T>, fallback: F): T | F =>
  succeeded(state) ? state.data : fallback;

export const getData = <T>(state: MaybeState<T>): T | null => successOr(state, null);

/** Changes the data of a success and nothing else; any other state is returned as it is. */
export function map<T, U>(
  state: LoadState<T>,
  transform: (data: T, refreshing?: boolean, refreshError?: ApiException | null) => U,
): LoadState<U> {
  if (!succeeded(state)) return state;
  return { ...state, data: transform(state.data, state.refreshing, state.refreshError) };
}

/** Like `map`, but `update` returns the refresh state too. */
export function updateOnSuccess<T>(
  state: LoadState<T>,
  update: (data: T, refreshing?: boolean, refreshError?: ApiException | null) => Loaded<T>,
): LoadState<T> {
  if (!succeeded(state)) return state;
  return { kind: 'success', ...update(state.data, state.refreshing, state.refreshError) };
}
