/*
 * Accepts every mode and changes no audio session; tests can inspect the calls.
 */
import type * as Phone from '../audioSession';

export const audioSession: typeof Phone.audioSession = {
  setMode: jest.fn(async () => undefined),
};
