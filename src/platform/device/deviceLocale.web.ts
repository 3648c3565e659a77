import { simulate } from '../phone.web';

declare global {
  interface SimulatedPhone {
    /** Read at start: set it before the app loads. */
    deviceLocale: { languages: readonly string[] };
  }
}

const device = simulate('deviceLocale', { languages: navigator.languages });

export const deviceLocale = {
  languageCode: (): string | null => device.languages[0]?.split('-')[0] || null,
  decimalSeparator: (): string | null => (1.1).toLocaleString(device.languages[0])[1] ?? null,
};
