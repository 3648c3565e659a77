// What lists show while they are empty, 160 by 160. They must read without colour too.
import { C, at, fill, ground, kestling, picture, shine, slab, stroke } from './parts.mjs';

const resident = (options) => kestling({ shadow: false, ...options });

/** An agent looks out of an open box, in which there is nothing else. */
const emptyBox =
  ground(80, 144, 56) +
  `<path d="M30 88L42 74H118L130 88Z" fill="${fill('bark')}"/>` +
  at(82, 84, resident(), { scale: 0.82, turn: 3 }) +
  `<path d="M30 88H130L126 134a9 9 0 0 1-9 8H43a9 9 0 0 1-9-8Z" fill="${fill('board')}"/>` +
  `<path d="M30 88L42 74L22 70a4 4 0 0 0-4 1L8 82a2 2 0 0 0 1 3ZM130 88L118 74L138 70a4 4 0 0 1 4 1L152 82a2 2 0 0 1-1 3Z" fill="${fill('wood')}"/>` +
  `<rect x="71" y="88" width="18" height="22" fill="${C.white}" opacity=".55"/>`;

/** An agent waits in an open envelope. */
const emptyEnvelope =
  ground(80, 145, 58) +
  at(
    80,
    92,
    `<path d="M-58-8L-6-50a10 10 0 0 1 12 0L58-8V40H-58Z" fill="${fill('bark')}"/>` +
      at(0, -12, resident({ mood: 'calm' }), { scale: 0.72 }) +
      `<path d="M-58-8L0 32L58-8V40a11 11 0 0 1-11 11H-47a11 11 0 0 1-11-11Z" fill="${fill('cream')}"/>` +
      stroke('M-57-7L0 32L57-7', C.white, 3),
    { turn: -3 },
  );

/** An agent holds a lens before one eye. */
const noResults =
  ground(76, 147, 46) +
  at(74, 101, resident(), { scale: 0.94 }) +
  at(
    98,
    89,
    stroke('M19 19L42 42', C.wood, 11) +
      `<circle r="26" fill="${fill('gold')}"/><circle r="26" fill="${C.white}" opacity=".42"/>` +
      `<ellipse cx="-3" cy="2" rx="9.5" ry="15" fill="${C.ink}"/>` +
      shine('M-17-8A19 19 0 0 1-6-18', 4, 0.9) +
      `<circle r="26" fill="none" stroke="${C.ink}" stroke-width="6.5"/>`,
  );

/** An agent has fallen asleep by a blank clipboard. */
const emptyOrders =
  ground(80, 147, 56) +
  at(
    92,
    84,
    slab(86, 116, 12, 'wood') +
      `<rect x="-35" y="-44" width="70" height="94" rx="5" fill="${fill('paper')}"/>` +
      `<path d="M35 30V45a5 5 0 0 1-5 5H15Z" fill="${C.line}"/>` +
      `<path d="M-22-50a5 5 0 0 1 5-5H-9a9 9 0 0 1 18 0H17a5 5 0 0 1 5 5v9H-22Z" fill="${fill('slate')}"/>`,
    { turn: 5 },
  ) +
  at(48, 118, resident({ mood: 'asleep' }), { scale: 0.58, turn: -6 });

const drawings = {
  'empty-states/img_empty_state': emptyBox,
  'empty-states/img_empty_inbox': emptyEnvelope,
  'empty-states/img_no_results': noResults,
  'bounty/img_empty_orders': emptyOrders,
};

export default Object.fromEntries(
  Object.entries(drawings).map(([name, body]) => [name, { width: 480, svg: picture(160, 160, body) }]),
);
