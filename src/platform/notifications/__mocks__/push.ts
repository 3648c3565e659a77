import type { PushFacility, PushPermission } from '../push';

const granted: PushPermission = { status: 'granted', granted: true, canAskAgain: true };
const unsubscribe = () => undefined;

export const push: PushFacility = {
  readPermission: jest.fn(async () => granted),
  requestPermission: jest.fn(async () => granted),
  ensureChannel: jest.fn(async () => undefined),
  readToken: jest.fn(async () => ({ type: 'android', data: 'push-token' })),
  withdrawToken: jest.fn(async () => undefined),
  onTokenChange: jest.fn(() => unsubscribe),
  silenceForeground: jest.fn(),
  onReceived: jest.fn(() => unsubscribe),
  onTapped: jest.fn(() => unsubscribe),
  readLastTapped: jest.fn(async () => null),
  clearLastTapped: jest.fn(async () => undefined),
};
