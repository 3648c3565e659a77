import { svg } from './markup';

/** Ornaments of the agent room. */

/** The bow over kraft paper, 150 x 73. */
export const kraftBow = svg(
  150,
  73,
  '<g stroke="#A38D70" stroke-width="3" stroke-linecap="round" stroke-linejoin="round"><path d="M75 24C56 2 22-4 18 14C15 30 50 34 75 24C62 38 44 56 30 70"/><path d="M75 24C94 2 128-4 132 14C135 30 100 34 75 24C88 38 106 56 120 70"/></g>',
);
/** The flower beside the notice's title: eight petals. */
export const noticeFlower = (colour = '#929292') =>
  svg(
    15.5433,
    14,
    Array.from(
      { length: 8 },
      (_, petal) =>
        `<path transform="translate(7.77 7) rotate(${petal * 45})" d="M0-1.3C-1.9-2.7-2-5.8 0-6.9C2-5.8 1.9-2.7 0-1.3Z" fill="${colour}"/>`,
    ).join(''),
  );
/** The curled corner of the letter. */
export const noticeCornerFold = `<svg xmlns="http://www.w3.org/2000/svg" width="42" height="47" viewBox="0 0 42.4478 47.4569" fill="none"><defs><linearGradient id="sheet" x1="0" y1="0" x2="1" y2="1"><stop stop-color="#fff"/><stop offset="1" stop-color="#E9E9E9" stop-opacity="0"/></linearGradient><linearGradient id="flap" gradientUnits="userSpaceOnUse" x1="21" y1="23.7" x2="5" y2="38"><stop stop-color="#737373"/><stop offset=".3" stop-color="#DDDDDD"/><stop offset="1" stop-color="#fff"/></linearGradient></defs><path d="M0 0H34.4a8 8 0 0 1 8 8V47.4Z" fill="url(#sheet)"/><path d="M0 0C7 9 9 22 5 37C19 33 33 38 42.4 47.4C28 31 15 17 0 0Z" fill="url(#flap)"/></svg>`;
