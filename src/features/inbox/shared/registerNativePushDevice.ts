import { registerNotificationDevice } from '@/core/api/notification';
import { inTurn } from '../push/deviceRequests';
import type { NativePushDevice } from './nativePushDevice';

/** Pushes for the signed-in user go to this device from now on. Rejects when the service refuses. */
export const registerNativePushDevice = (device: NativePushDevice): Promise<void> => {
  const { token, platform, pushProvider, providerMetadata } = device;
  return inTurn(() =>
    registerNotificationDevice({ deviceToken: token, platform, pushProvider, providerMetadata }),
  );
};
