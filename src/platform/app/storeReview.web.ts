import { pass, simulate, unhindered, type Hindrance } from '../phone.web';

declare global {
  interface SimulatedPhone {
    storeReview: Hindrance & { available: boolean; requests: number };
  }
}

const store = simulate('storeReview', { ...unhindered, available: true, requests: 0 });

export const storeReview = {
  isAvailable: async (): Promise<boolean> => store.available,
  async request(): Promise<void> {
    await pass(store);
    store.requests += 1;
  },
};
