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
  // The browser's own clipboard may be refused; the simulated one has the text.
  navigator.clipboard?.writeText(text).catch(() => undefined);
}
