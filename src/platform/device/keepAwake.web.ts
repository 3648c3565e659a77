import { simulate } from '../phone.web';

declare global {
  interface SimulatedPhone {
    keepAwake: { tags: string[] };
  }
}

const screen = simulate('keepAwake', { tags: [] });

export const keepAwake = {
  async hold(tag: string): Promise<void> {
    if (!screen.tags.includes(tag)) screen.tags.push(tag);
  },
  async release(tag: string): Promise<void> {
    screen.tags = screen.tags.filter((held) => held !== tag);
  },
};
