/*
 * Describes the phone that the browser pretends to be, by default an Android one with Google's
 * services but not Huawei's.
 */
import { simulate } from '../phone.web';
import type { DeviceFacility } from './device';

declare global {
  interface SimulatedPhone {
    device: DeviceFacility & { services: { google: boolean; huawei: boolean } };
  }
}

const simulated: SimulatedPhone['device'] = simulate('device', {
  os: 'android',
  osName: 'Android',
  osVersion: '16',
  brand: 'Kestova',
  manufacturer: 'Kestova',
  modelName: 'Browser',
  isPhysical: true,
  hasWidget: true,
  services: { google: true, huawei: false },
  // Looks at `services` on each call, so a later change there counts.
  hasGms: async () => simulated.services.google,
  hasHms: async () => simulated.services.huawei,
});

export const device: DeviceFacility = simulated;
