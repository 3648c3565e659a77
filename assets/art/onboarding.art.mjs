// Decoration of the onboarding's steps, 188 by 188.
import { C, at, fill, ground, kestling, pencil, person, picture, shine, stroke } from './parts.mjs';

/** A paper tag on a string, on which a name is being written. */
const nameTag =
  ground(90, 166, 56) +
  at(
    92,
    106,
    `<path d="M-70-30L-50-46H62a10 10 0 0 1 10 10V34a10 10 0 0 1-10 10H-50L-70 28a9 9 0 0 1-3-7V-23a9 9 0 0 1 3-7Z" fill="${fill('cream')}"/>` +
      `<circle cx="-56" cy="-1" r="7" fill="${C.bronze}"/><circle cx="-56" cy="-1" r="3.5" fill="${C.page}"/>` +
      stroke('M-57-2C-92-30-70-74-34-70', C.gold, 4) +
      stroke('M-34 26H56', C.line, 3) +
      stroke(
        'M-34 12C-30-14-20-26-17-16C-14-4-28 16-18 12C-8 8-8-8-1-8C5-8-4 12 4 12C12 12 10-6 18-6C24-6 16 10 26 8',
        C.ink,
        5,
      ),
    { turn: -6 },
  ) +
  at(120, 108, pencil(), { turn: 32 });

/** An agent sits on a cake with one candle. */
const cakeDay =
  ground(94, 164, 72) +
  `<path d="M24 152H164L156 160a8 8 0 0 1-6 3H38a8 8 0 0 1-6-3Z" fill="${fill('steel')}"/>` +
  at(86, 82, kestling({ mood: 'glad', shadow: false }), { scale: 0.66, turn: -4 }) +
  `<path d="M38 118H150V152H38Z" fill="${fill('paper')}"/>` +
  `<path d="M36 116a12 12 0 0 1 12-12H140a12 12 0 0 1 12 12V127c0 10-15 10-15 0c0 14-17 14-17 0c0 8-16 8-16 0c0 16-18 16-18 0c0 9-16 9-16 0c0 13-17 13-17 0c0 9-17 9-17 0Z" fill="${fill('coral')}"/>` +
  shine('M48 113H76', 4, 0.6) +
  `<rect x="131" y="72" width="8" height="33" rx="3" fill="${fill('paper')}"/>` +
  stroke('M133 96L137 92M133 84L137 80', C.coral, 2.5) +
  `<circle cx="135" cy="60" r="22" fill="url(#flame)"/>` +
  `<path d="M135 70c-8-6-5-14 1-22c2 7 8 15-1 22Z" fill="${C.amber}"/>`;
const flame =
  '<radialGradient id="flame"><stop stop-color="#FFD98A" stop-opacity=".8"/><stop offset="1" stop-color="#FFD98A" stop-opacity="0"/></radialGradient>';

const portrait = (look) =>
  '<clipPath id="frame"><rect x="14" y="14" width="160" height="160" rx="40"/></clipPath>' +
  `<g clip-path="url(#frame)"><rect x="14" y="14" width="160" height="160" fill="#F0EBE1"/>${at(94, 94, person(look), { scale: 1.12 })}</g>`;

const drawings = {
  name: nameTag,
  male: portrait({ skin: 'skinB', hair: 'short', cloth: 'sky' }),
  female: portrait({ skin: 'skinA', hair: 'long', hairTone: 'wood', cloth: 'coral' }),
  non_binary: portrait({ skin: 'skinC', hair: 'curls', cloth: 'sage' }),
  cake_day: cakeDay,
};

export default Object.fromEntries(
  Object.entries(drawings).map(([name, body]) => [
    `onboarding/${name}`,
    { width: 564, svg: picture(188, 188, body, flame) },
  ]),
);
