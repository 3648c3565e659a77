/*
 * Notes opened addresses and counts visits to the settings, both only after `pass` has let the
 * call through.
 */
import { pass, simulate, unhindered, type Hindrance } from '../phone.web';
import type { UrlOpener } from './urlOpener';

declare global {
  interface SimulatedPhone {
    urlOpener: Hindrance & { opened: string[]; settingsOpened: number };
  }
}

const system = simulate('urlOpener', { ...unhindered, opened: [], settingsOpened: 0 });

export const urlOpener: UrlOpener = {
  async open(url) {
    await pass(system);
    system.opened.push(url);
    // With `noopener` the new page gets no reference to this window, and the call returns null
    // even on success.
    window.open(url, '_blank', 'noopener');
  },
  async openSettings() {
    await pass(system);
    system.settingsOpened += 1;
  },
};
