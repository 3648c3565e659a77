import * as StoreReview from 'expo-store-review';

/** The store's own rating prompt. The system decides whether it really shows. */
export const storeReview = {
  isAvailable: (): Promise<boolean> => StoreReview.isAvailableAsync(),
  request: (): Promise<void> => StoreReview.requestReview(),
};
