/*
 * Keeps the attribution service of a browser build in a state object from `simulate`. The
 * facility's calls write options, user id and events into that state and read the two device ids
 * back. Payloads go the other way: `deliver` hands them to the listeners that the app has
 * registered.
 */
import { simulate } from '../phone.web';
import type { AttributionFacility, AttributionOptions } from './attribution';

type Listener = (payload: unknown) => void;

declare global {
  interface SimulatedPhone {
    attribution: {
      options: AttributionOptions | null;
      started: boolean;
      deviceId: string | null;
      advertisingId: string | null;
      customerUserId: string | null;
      events: { name: string; params: Readonly<Record<string, string | number | boolean>> }[];
      /** Delivers a payload about the install, or about the link that opened the app. */
      deliver(source: 'installConversion' | 'deepLink', payload: unknown): void;
    };
  }
}

/**
 * Nothing is queued: a payload reaches only the listeners registered before `deliver` is called,
 * in the order in which they were added.
 */
const listeners: Record<'installConversion' | 'deepLink', Listener[]> = {
  installConversion: [],
  deepLink: [],
};

const service = simulate('attribution', {
  options: null,
  started: false,
  deviceId: '1735200000000-4200000000000000000',
  advertisingId: null,
  customerUserId: null,
  events: [],
  deliver(source, payload) {
    for (const listener of listeners[source]) listener(payload);
  },
});

export const attribution: AttributionFacility = {
  onInstallConversion(listener) {
    listeners.installConversion.push(listener);
  },
  onDeepLink(listener) {
    listeners.deepLink.push(listener);
  },
  initialize(options) {
    // Only stores the options. No listener is called from here, so conversion data comes solely
    // through `deliver`.
    service.options = options;
  },
  start() {
    service.started = true;
  },
  async readDeviceId() {
    // In an async method this becomes a rejection, as the facility demands while there is no id.
    // Setting `deviceId` to null brings that case about.
    if (service.deviceId === null) throw new Error('No device id yet');
    return service.deviceId;
  },
  setCustomerUserId(userId) {
    service.customerUserId = userId;
  },
  async logEvent(name, params) {
    service.events.push({ name, params });
  },
  readAdvertisingId: async () => service.advertisingId,
};
