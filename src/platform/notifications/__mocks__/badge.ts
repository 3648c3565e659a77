import type * as Phone from '../badge';

export const badge: typeof Phone.badge = {
  set: jest.fn(async () => true),
  read: jest.fn(async () => 0),
};
