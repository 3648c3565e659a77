import * as Device from 'expo-device';
import { Platform } from 'react-native';
import { hasGms, hasHms } from 'react-native-device-info';

export interface DeviceFacility {
  /** In a browser, the system of the simulated phone. */
  os: 'android' | 'ios';
  osName: string | null;
  osVersion: string | null;
  brand: string | null;
  manufacturer: string | null;
  modelName: string | null;
  /** False on emulators and simulators. */
  isPhysical: boolean;
  /** Whether the app has a widget for the home screen. */
  hasWidget: boolean;
  /** Google Play services. */
  hasGms(): Promise<boolean>;
  /** Huawei mobile services. */
  hasHms(): Promise<boolean>;
}

export const device: DeviceFacility = {
  os: Platform.OS === 'ios' ? 'ios' : 'android',
  osName: Device.osName,
  osVersion: Device.osVersion,
  brand: Device.brand,
  manufacturer: Device.manufacturer,
  modelName: Device.modelName,
  isPhysical: Device.isDevice,
  hasWidget: Platform.OS === 'android',
  hasGms: () => hasGms(),
  hasHms: () => hasHms(),
};
