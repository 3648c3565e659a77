/*
 * Composes SVG markup strings for the engagement icons, with the colour as an argument. Most of
 * these functions return a new string at each call and keep nothing. Outlines and their inner
 * shapes are kept apart, so that the same outline serves for a hollow and a solid icon.
 */
import { fills, oval, svg } from './markup';

/** One heart, one bubble, one gift for the whole app. */

export const HEART =
  'M10.56 18.92C4.1 14.8 0 10.9 0 6.1C0 2.6 2.7 0 5.9 0C7.9 0 9.6 1 10.56 2.6C11.52 1 13.22 0 15.22 0C18.42 0 21.12 2.6 21.12 6.1C21.12 10.9 17.02 14.8 10.56 18.92Z';
/**
 * Lies 1.8 inside the heart at the sides, from 1.8 to 19.32 of 21.12, which sets the thickness of
 * the line. It runs in the same direction as `HEART`, so only an even-odd fill leaves it open.
 */
const HEART_HOLE =
  'M10.56 16.7C4.9 12.95 1.8 9.8 1.8 6.1C1.8 3.6 3.7 1.8 5.9 1.8C8 1.8 9.4 3 10.56 5.3C11.72 3 13.12 1.8 15.22 1.8C17.42 1.8 19.32 3.6 19.32 6.1C19.32 9.8 16.22 12.95 10.56 16.7Z';
export const BUBBLE =
  'M7 0H14.6A7 7 0 0 1 21.6 7V8.8A7 7 0 0 1 14.6 15.8H13.3L11.5 18.9A.8.8 0 0 1 10.1 18.9L8.3 15.8H7A7 7 0 0 1 0 8.8V7A7 7 0 0 1 7 0Z';
/**
 * Runs the opposite way to `BUBBLE`, so in one path with it this area stays open under either SVG
 * fill rule.
 */
const BUBBLE_HOLE =
  'M7 1.8A5.2 5.2 0 0 0 1.8 7V8.8A5.2 5.2 0 0 0 7 14H9.3L10.8 16.6L12.3 14H14.6A5.2 5.2 0 0 0 19.8 8.8V7A5.2 5.2 0 0 0 14.6 1.8Z';
/**
 * The middle dot at 10.8 is at half the bubble's width of 21.6, with the others 4.2 to either
 * side.
 */
const dots = (colour: string) =>
  fills(colour, oval(6.6, 7.9, 1.2, 1.2), oval(10.8, 7.9, 1.2, 1.2), oval(15, 7.9, 1.2, 1.2));
export const heartOutline = (colour: string) => svg(21.1214, 18.9213, fills(colour, HEART + HEART_HOLE));
export const heartFilled = (colour: string) => svg(21.1214, 18.9213, fills(colour, HEART));
/**
 * The dots follow the bubble in the markup, as SVG paints later shapes over earlier ones.
 */
export const comment = (colour: string) =>
  svg(21.6, 19.4409, fills(colour, BUBBLE + BUBBLE_HOLE) + dots(colour));
/**
 * `marks` has to differ from `colour`, or the dots vanish in the solid bubble.
 */
export const commentSolid = (colour: string, marks: string) =>
  svg(21.6, 19.4409, fills(colour, BUBBLE) + dots(marks));
/**
 * The pieces are, in order, the lid, the box, two parts of the ribbon and the two loops of the
 * bow. The loops mirror each other about the middle at 10: their outer edges are at 2.3 and 17.7.
 */
export const gift = (colour: string) =>
  svg(
    20,
    20,
    fills(
      colour,
      'M2.5 4.5h15a2 2 0 0 1 2 2v1.5a2 2 0 0 1-2 2h-15a2 2 0 0 1-2-2V6.5a2 2 0 0 1 2-2ZM2.6 6.2a.3.3 0 0 0-.4.3V8a.3.3 0 0 0 .4.3H17.4a.3.3 0 0 0 .4-.3V6.5a.3.3 0 0 0-.4-.3Z',
      'M1.7 9.5h1.7V17a1.3 1.3 0 0 0 1.3 1.3h10.6A1.3 1.3 0 0 0 16.6 17V9.5h1.7V17a3 3 0 0 1-3 3H4.7a3 3 0 0 1-3-3Z',
      'M9.15 5h1.7v4.2h-1.7Z',
      'M9.15 9.6h1.7v9.6h-1.7Z',
      'M10 5.3C8.5 1.5 6.5 0 4.9 0C3.3 0 2.3 1.1 2.3 2.5C2.3 3.4 2.6 4.1 3.1 4.7H5.6C4.6 4 4 3.3 4 2.6C4 2 4.4 1.7 5 1.7C6 1.7 7.3 2.9 8.2 5.3Z',
      'M10 5.3C11.5 1.5 13.5 0 15.1 0C16.7 0 17.7 1.1 17.7 2.5C17.7 3.4 17.4 4.1 16.9 4.7H14.4C15.4 4 16 3.3 16 2.6C16 2 15.6 1.7 15 1.7C14 1.7 12.7 2.9 11.8 5.3Z',
    ),
  );
export const bookmark = (colour: string) =>
  svg(
    15.3589,
    20.1603,
    fills(
      colour,
      'M3.2 0H12.16A3.2 3.2 0 0 1 15.36 3.2V18.9A1.2 1.2 0 0 1 13.5 19.9L7.68 16.1L1.86 19.9A1.2 1.2 0 0 1 0 18.9V3.2A3.2 3.2 0 0 1 3.2 0ZM3.2 1.8A1.4 1.4 0 0 0 1.8 3.2V17.8L7.68 13.95L13.56 17.8V3.2A1.4 1.4 0 0 0 12.16 1.8Z',
    ),
  );
/**
 * The arrow and its inner outline share one path string, while the line below is separate.
 */
export const share = (colour: string) =>
  svg(
    19.1976,
    19.1977,
    fills(
      colour,
      'M11.5 1.1A1 1 0 0 1 13.2.4L18.9 6.2A1 1 0 0 1 18.9 7.6L13.2 13.4A1 1 0 0 1 11.5 12.7V10C7 10 3.9 11.4 1.7 14.6A.9.9 0 0 1 .1 13.9C.9 8.2 5 4.3 11.5 3.9ZM13.3 3.3V5.6C8.1 5.6 4.4 7.6 2.7 11.3C5.2 9.1 8.5 8.2 13.3 8.2V10.5L16.9 6.9Z',
      'M3.4 17.4H15.8a.9.9 0 0 1 0 1.8H3.4a.9.9 0 0 1 0-1.8Z',
    ),
  );
