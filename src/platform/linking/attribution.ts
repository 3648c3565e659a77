import { getAdvertisingId } from 'expo-tracking-transparency';

export interface AttributionOptions {
  devKey: string;
  appId: string;
  isDebug: boolean;
  onInstallConversionDataListener: boolean;
  onDeepLinkListener: boolean;
  timeToWaitForATTUserAuthorization: number;
  manualStart: boolean;
}

/** The install-attribution service. Its payloads come from outside and are to be read with care. */
export interface AttributionFacility {
  onInstallConversion(listener: (payload: unknown) => void): void;
  onDeepLink(listener: (payload: unknown) => void): void;
  /** Its outcome is not reported: everything works without attribution too. */
  initialize(options: AttributionOptions): void;
  start(): void;
  /** The service's own id of this device; fails when it has none yet. */
  readDeviceId(): Promise<string>;
  setCustomerUserId(userId: string): void;
  logEvent(name: string, params: Readonly<Record<string, string | number | boolean>>): Promise<void>;
  readAdvertisingId(): string | null;
}

/** The part of the SDK that we use: its own type files don't compile under this project's strict settings. */
interface AppsFlyerSdk {
  onInstallConversionData(listener: (payload: unknown) => void): void;
  onDeepLink(listener: (payload: unknown) => void): void;
  initSdk(options: AttributionOptions, onSuccess: () => void, onFailure: () => void): void;
  startSdk(): void;
  getAppsFlyerUID(callback: (error: unknown, id: string) => void): void;
  setCustomerUserId(userId: string, onSuccess: () => void): void;
  logEvent(name: string, params: object): Promise<unknown>;
}
// eslint-disable-next-line @typescript-eslint/no-require-imports
const appsFlyer: AppsFlyerSdk = require('react-native-appsflyer').default;

const ignore = () => undefined;

export const attribution: AttributionFacility = {
  onInstallConversion(listener) {
    appsFlyer.onInstallConversionData(listener);
  },
  onDeepLink(listener) {
    appsFlyer.onDeepLink(listener);
  },
  initialize(options) {
    appsFlyer.initSdk(options, ignore, ignore);
  },
  start() {
    appsFlyer.startSdk();
  },
  readDeviceId: () =>
    new Promise((resolve, reject) => {
      appsFlyer.getAppsFlyerUID((error, id) => (error ? reject(error) : resolve(id)));
    }),
  setCustomerUserId(userId) {
    // Without somebody to tell, the SDK writes the outcome to the console.
    appsFlyer.setCustomerUserId(userId, ignore);
  },
  async logEvent(name, params) {
    await appsFlyer.logEvent(name, params);
  },
  readAdvertisingId: () => getAdvertisingId(),
};
