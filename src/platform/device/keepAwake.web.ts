/*
 * Lists the tags that would keep the screen on. A tag held twice is listed once, so its first
 * release ends both holds.
 */
import { simulate } from '../phone.web';

declare global {
  interface SimulatedPhone {
    keepAwake: { tags: string[] };
  }
}

const screen = simulate('keepAwake', { tags: [] });

export const keepAwake = {
  hold(tag: string): () => void {
    if (!screen.tags.includes(tag)) screen.tags.push(tag);
    return () => {
      screen.tags = screen.tags.filter((held) => held !== tag);
    };
  },
};
