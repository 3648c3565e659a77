/** A browser shows a screen without a transition. */
export const useHasScreenOpened = (): boolean => true;
