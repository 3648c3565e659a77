import { pass, simulate, unhindered, type Hindrance } from '../phone.web';

declare global {
  interface SimulatedPhone {
    badge: { count: number; reading: Hindrance; writing: Hindrance };
  }
}

const icon = simulate('badge', { count: 0, reading: { ...unhindered }, writing: { ...unhindered } });

export const badge = {
  async set(count: number): Promise<boolean> {
    await pass(icon.writing);
    icon.count = count;
    return true;
  },
  async read(): Promise<number> {
    await pass(icon.reading);
    return icon.count;
  },
};
