import { pass, simulate, unhindered, type Hindrance } from '../phone.web';
import type { PushFacility, PushNotification, PushPermission, PushResponse, PushToken } from './push';

/** "denied-for-now": refused, but the system would ask again, as Android does after a first refusal. */
type Answer = 'granted' | 'denied' | 'denied-for-now';

declare global {
  interface SimulatedPhone {
    push: Hindrance & {
      permission: Answer | 'undetermined';
      /** What the user answers when the system asks. */
      answer: Answer;
      timesAsked: number;
      channels: { id: string; name: string }[];
      token: string;
      /** Whether pushes to the token would arrive. */
      isReachable: boolean;
      /** Set before the app loads: the tap that launched it. */
      lastTapped: PushResponse | null;
      changeToken(token: string): void;
      /** A notification arrives while the app is in the foreground. */
      receive(notification: Partial<PushNotification>): void;
      /** The user taps a notification in the system's list. */
      tap(notification: Partial<PushNotification>): void;
    };
  }
}

const tokenListeners = new Set<(token: PushToken) => void>();
const arrivalListeners = new Set<(notification: PushNotification) => void>();
const tapListeners = new Set<(response: PushResponse) => void>();
let tellArrival: (notification: PushNotification) => void = () => undefined;

let received = 0;
const complete = (notification: Partial<PushNotification>): PushNotification => ({
  identifier: `push-${++received}`,
  title: null,
  body: null,
  data: {},
  ...notification,
});

function listen<Event>(listeners: Set<(event: Event) => void>, listener: (event: Event) => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

const system = simulate('push', {
  ...unhindered,
  permission: 'undetermined',
  answer: 'granted',
  timesAsked: 0,
  channels: [],
  token: 'simulated-push-token',
  isReachable: false,
  lastTapped: null,
  changeToken(token) {
    system.token = token;
    for (const listener of [...tokenListeners]) listener(currentToken());
  },
  receive(notification) {
    const arrived = complete(notification);
    tellArrival(arrived);
    for (const listener of [...arrivalListeners]) listener(arrived);
  },
  tap(notification) {
    const response = { notification: complete(notification), actionIdentifier: 'default' };
    system.lastTapped = response;
    for (const listener of [...tapListeners]) listener(response);
  },
});

const currentToken = (): PushToken => ({ type: 'android', data: system.token });

const currentPermission = (): PushPermission => ({
  status: system.permission === 'denied-for-now' ? 'denied' : system.permission,
  granted: system.permission === 'granted',
  canAskAgain: system.permission === 'undetermined' || system.permission === 'denied-for-now',
});

export const push: PushFacility = {
  async readPermission() {
    await pass(system);
    return currentPermission();
  },
  async requestPermission() {
    await pass(system);
    if (currentPermission().canAskAgain) {
      system.timesAsked += 1;
      system.permission = system.answer;
    }
    return currentPermission();
  },
  async ensureChannel(channel) {
    await pass(system);
    system.channels = [...system.channels.filter(({ id }) => id !== channel.id), channel];
  },
  async readToken() {
    await pass(system);
    system.isReachable = true;
    return currentToken();
  },
  async withdrawToken() {
    await pass(system);
    system.isReachable = false;
  },
  onTokenChange: (listener) => listen(tokenListeners, listener),
  silenceForeground(onArrival) {
    tellArrival = onArrival;
  },
  onReceived: (listener) => listen(arrivalListeners, listener),
  onTapped: (listener) => listen(tapListeners, listener),
  async readLastTapped() {
    await pass(system);
    return system.lastTapped;
  },
  async clearLastTapped() {
    system.lastTapped = null;
  },
};
