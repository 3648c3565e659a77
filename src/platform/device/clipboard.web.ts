import { pass, simulate, unhindered, type Hindrance } from '../phone.web';

declare global {
  interface SimulatedPhone {
    clipboard: Hindrance & { text: string };
  }
}

const clipboard = simulate('clipboard', { ...unhindered, text: '' });

export async function copyText(text: string): Promise<void> {
  await pass(clipboard);
  clipboard.text = text;
  // The browser may refuse access to its own clipboard; tests read the simulated one.
  navigator.clipboard?.writeText(text).catch(() => undefined);
}
