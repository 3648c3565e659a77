import { getAdvertisingIdAsync } from 'expo-tracking-transparency';

export interface AttributionOptions {
  devKey: string;
  appId: string;
  isDebug: boolean;
  onInstallConversionDataListener: boolean;
  onDeepLinkListener: boolean;
  timeToWaitForATTUserAuthorization: number;
  manualStart: boolean;
}

/** The install-attribution service. Its payloads are untrusted input. */
export interface AttributionFacility {
  onInstallConversion(listener: (payload: unknown) => void): void;
  onDeepLink(listener: (payload: unknown) => void): void;
  /** Errors are ignored, since the app works without attribution. */
  initialize(options: AttributionOptions): void;
  start(): void;
  /** The service's own id of this device; fails when it has none yet. */
  readDeviceId(): Promise<string>;
  setCustomerUserId(userId: string): void;
  logEvent(name: string, params: Readonly<Record<string, string | number | boolean>>): Promise<void>;
  readAdvertisingId(): Promise<string | null>;
}

/** The part of the SDK that the app uses. Its own types don't compile under the project's settings. */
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
    // Without a callback the SDK logs the result to the console.
    appsFlyer.setCustomerUserId(userId, ignore);
  },
  async logEvent(name, params) {
    await appsFlyer.logEvent(name, params);
  },
  readAdvertisingId: () => getAdvertisingIdAsync(),
};
