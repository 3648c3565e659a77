/*
 * Builds each icon as a markup string from the colours passed in, keeping no state between calls.
 * Shapes joined into one path string cut holes in each other; shapes passed separately are painted
 * on top. That difference decides what is see-through and what has a colour of its own.
 */
import { fills, oval, smile, svg } from './markup';

/** Icons of the main navigation, 24 by 24, in the colours given. */

const HEXAGON =
  'M10.3 2.5a3.4 3.4 0 0 1 3.4 0l5.1 2.9a3.4 3.4 0 0 1 1.7 3v7.2a3.4 3.4 0 0 1-1.7 3l-5.1 2.9a3.4 3.4 0 0 1-3.4 0l-5.1-2.9a3.4 3.4 0 0 1-1.7-3V8.4a3.4 3.4 0 0 1 1.7-3Z';
/**
 * Cuts a hole only when joined to `HEXAGON` in the same string; alone it would be a smaller solid
 * hexagon.
 */
const HEXAGON_HOLE =
  'M11.25 4.25 6.15 7.15A1.5 1.5 0 0 0 5.4 8.45v7.1a1.5 1.5 0 0 0 .75 1.3l5.1 2.9a1.5 1.5 0 0 0 1.5 0l5.1-2.9a1.5 1.5 0 0 0 .75-1.3v-7.1a1.5 1.5 0 0 0-.75-1.3l-5.1-2.9a1.5 1.5 0 0 0-1.5 0Z';
const SPARKLE =
  'M12 7.6c.55 2.6 1.8 3.85 4.4 4.4c-2.6.55-3.85 1.8-4.4 4.4c-.55-2.6-1.8-3.85-4.4-4.4c2.6-.55 3.85-1.8 4.4-4.4Z';
/**
 * The shapes after the disc are part of its path, so they are cut out and show the background.
 */
export const getWorldIconSvg = (colour: string) =>
  svg(
    24,
    24,
    fills(
      colour,
      `${oval(12, 12, 10, 10)}M12.8 4.3c-2.6-.5-5.3 1-6.6 3.1c-.5 1 .5 1.7 1.5 1.5c1.2-.2 1.9.5 1.6 1.6c-.4 1.3.5 1.9 1.7 1.8c1.5-.1 2.2 1 1.7 2.3c-.5 1.4-.3 3.3 1 3.8c1.2.4 1.7-1 2.2-1.9c.6-1.1 2-1.4 2.5-2.6c.5-1.3-.7-2-1.9-2.1c-1.5-.1-2.6-.7-2.5-2.1c.1-1 1.3-1.2 1.4-2.3c.1-1.2-1.5-1.6-2.6-3.1Z`,
    ),
  );
/**
 * Active is a solid hexagon with the sparkle painted over it in `accent`. Inactive is a ring with
 * the sparkle in `colour`, and `accent` has no effect.
 */
export const bountyIcon = (colour: string, active: boolean, accent: string) =>
  svg(
    24,
    24,
    active ? fills(colour, HEXAGON) + fills(accent, SPARKLE) : fills(colour, HEXAGON + HEXAGON_HOLE, SPARKLE),
  );
export const kestfoldIcon = (colour: string) =>
  svg(
    24,
    24,
    `<g fill="${colour}" stroke="${colour}" stroke-width=".84" stroke-linejoin="round"><path d="M3 20.6c1.2-3.1 4.8-4.6 9-4.6s7.8 1.5 9 4.6Z"/><path d="M11.7 16.3c.8-3 .7-5.7-.5-8.7l1.1-.4c1.3 3.1 1.5 6.1.8 9.1Z"/><path d="M11.5 7.7C9.6 4.3 5.8 4 4 7.2c2.5-.9 4.9-.7 7.5.5ZM11.8 7.7c.8-3.7 4.9-5.4 8-2.6c-3 0-5.4.8-8 2.6Z"/></g>`,
  );
/**
 * The frame stays open at the bottom between x 8.6 and 15.4, and a short dash from 11.3 to 12.7
 * sits in that gap.
 */
export const getInboxOutlineIconSvg = (colour: string) =>
  svg(
    24,
    24,
    `<g stroke="${colour}" stroke-width="1.9" stroke-linecap="round" stroke-linejoin="round"><path d="M8.6 19.5H6A3 3 0 0 1 3 16.5V7.5a3 3 0 0 1 3-3H18a3 3 0 0 1 3 3V16.5a3 3 0 0 1-3 3H15.4"/><path d="M7 9l5 3.9L17 9M11.3 19.5h1.4"/></g>`,
  );
export const getInboxFilledIconSvg = (colour: string) =>
  svg(
    24,
    24,
    fills(
      colour,
      'M6 3.5H18a4 4 0 0 1 4 4V16.5a4 4 0 0 1-4 4H6a4 4 0 0 1-4-4V7.5a4 4 0 0 1 4-4ZM7.65 8.25a1 1 0 0 0-1.25 1.56l5 4a1 1 0 0 0 1.25 0l5-4a1 1 0 1 0-1.25-1.56L12 11.72Z',
    ),
  );
/**
 * The disc must come first, or it would cover the eyes and the mouth.
 */
export const getMeIconSvg = (colour: string, features: string) =>
  svg(
    24,
    24,
    fills(colour, oval(12, 12, 10, 10)) +
      fills(features, oval(8.9, 10.6, 1.15, 1.9), oval(15.1, 10.6, 1.15, 1.9)) +
      smile(12, 14.7, 1.9, features, 1.3),
  );
