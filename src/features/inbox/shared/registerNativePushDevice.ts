import { registerNotificationDevice } from '@/core/api/notification';
import { inTurn } from '../push/deviceRequests';
import type { NativePushDevice } from './nativePushDevice';

/** Registers this device for the signed-in user's pushes. Rejects if the request fails. */
export const registerNativePushDevice = (device: NativePushDevice): Promise<void> => {
  const { token, platform, pushProvider, providerMetadata } = device;
  return inTurn(() =>
    registerNotificationDevice({ deviceToken: token, platform, pushProvider, providerMetadata }),
  );
};
