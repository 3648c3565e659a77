// Cards of an agent's desktop, 166 by 166, and what else shows an agent at work. Texts lie on all of them.
import { C, at, fill, kestling, picture, shine, stroke } from './parts.mjs';

const SIZE = 166;
const card = (tone, radius) =>
  `<rect width="${SIZE}" height="${SIZE}" rx="${radius}" fill="${fill(tone)}"/>` +
  `<rect x=".5" y=".5" width="${SIZE - 1}" height="${SIZE - 1}" rx="${radius - 0.5}" fill="none" stroke="#FFF" stroke-opacity=".8"/>`;
const glass = (d) => shine(d, 5, 0.12);

/** LIVE as outlines, so that the badge needs no font; 43 by 23. */
const LIVE =
  'M8.4 6.6h2.7l-1.3 7.5h3.9l-.4 2.3H6.7ZM17.3 6.6h2.7l-1.7 9.8h-2.7ZM21.8 6.6h2.8l.7 6 2.7-6h2.9l-5.1 9.8h-2.9ZM32.7 6.6h6.8l-.4 2.2H35l-.3 1.6h3.7l-.4 2.2h-3.7l-.3 1.6h4.2l-.4 2.2H31Z';
const liveBadge =
  '<rect width="43" height="23" rx="7" fill="#DF3326"/><rect x=".5" y=".5" width="42" height="22" rx="6.5" fill="none" stroke="#FFF" stroke-opacity=".35"/>' +
  `<path transform="translate(-1.6 0)" d="${LIVE}" fill="#FFF"/>`;

/** A white player with a dark screen, and room for a caption below it. */
const player =
  card('paper', 27.5) +
  `<rect x="10" y="10" width="146" height="112" rx="17.5" fill="${C.sand}" opacity=".7"/>` +
  `<rect x="11.5" y="11.5" width="143" height="109" rx="16" fill="${fill('night')}"/>` +
  glass('M26 20Q82 12 140 20') +
  `<circle cx="25" cy="143.5" r="5" fill="${fill('gold')}"/>` +
  stroke('M129 139.5h14M129 143.5h14M129 147.5h14', '#CFC9BB', 1.8);

/** A wooden television. */
const television =
  card('wood', 28) +
  stroke('M10 128C50 124 112 130 156 126M8 156C56 160 104 154 158 158', '#6E4A24', 1.5, 'opacity=".25"') +
  `<rect x="8" y="7" width="150" height="116" rx="25" fill="${fill('cream')}"/>` +
  `<rect x="17" y="16" width="132" height="98" rx="18" fill="${fill('night')}"/>` +
  glass('M32 106Q83 112 134 106') +
  stroke('M24 134.5H84M24 142H84M24 149.5H84', '#6E4A24', 3, 'opacity=".6"') +
  [
    [112, 0],
    [138, 48],
  ]
    .map(([x, turn]) =>
      at(x, 142, `<circle r="9.5" fill="${fill('cream')}"/>${stroke('M0-1V-6.5', '#6E4A24', 2.5)}`, { turn }),
    )
    .join('');

/** A leaf of a calendar: the number and its caption stay alone. */
const calendar =
  card('paper', 28) +
  `<path d="M0 32V28A28 28 0 0 1 28 0H138A28 28 0 0 1 166 28V32Z" fill="${fill('red')}"/>` +
  [44, 122]
    .map(
      (x) =>
        `<circle cx="${x}" cy="20" r="5" fill="#A93A34"/><rect x="${x - 3}" y="4" width="6" height="17" rx="3" fill="${fill('grey')}"/>`,
    )
    .join('') +
  stroke('M20 116H146', C.line, 1.5, 'stroke-dasharray=".1 5"') +
  `<path d="M166 138V138A28 28 0 0 1 138 166H126C142 164 150 156 150 142C156 146 162 144 166 138Z" fill="${C.sand}" opacity=".7"/>`;

/** What a phone shows before the widget is placed: the player with its badge and lines for words. */
const preview =
  player +
  at(21.5, 22, liveBadge, { scale: 39 / 43 }) +
  '<circle cx="140" cy="32.5" r="2.5" fill="#DF3326"/>' +
  stroke('M26 60h28', '#FFF', 4, 'opacity=".4"') +
  stroke('M26 78h106M26 94h70', '#FFF', 6, 'opacity=".85"');

/** A white battery with one bar left calls for help. */
const lowBattery =
  '<circle cx="48" cy="36" r="36" fill="url(#alarm)"/>' +
  at(
    47,
    36,
    `<rect x="27" y="-7" width="7" height="14" rx="3.5" fill="${fill('paper')}"/><rect x="-29" y="-17" width="56" height="34" rx="10" fill="${fill('paper')}"/>` +
      '<rect x="-23" y="-11" width="44" height="22" rx="5.5" fill="#3F3F3F" opacity=".07"/><rect x="-23" y="-11" width="12" height="22" rx="5" fill="#FF3B30"/>',
  );
const alarm =
  '<radialGradient id="alarm"><stop stop-color="#FF3B30" stop-opacity=".5"/><stop offset="1" stop-color="#FF3B30" stop-opacity="0"/></radialGradient>';

/** An agent on air. */
const onAir =
  `<rect width="70" height="70" fill="${fill('night')}"/>` +
  '<circle cx="35" cy="44" r="34" fill="url(#alarm)" opacity=".5"/>' +
  at(35, 43, kestling({ shadow: false }), { scale: 0.44, turn: -3 }) +
  '<circle cx="58.5" cy="11.5" r="4.5" fill="#DF3326"/>' +
  shine('M9 13Q28 7 44 10', 3, 0.14);

const drawings = {
  'desktop/live_badge': [43, 23, 258, liveBadge],
  'desktop/agent_live_bg': [SIZE, SIZE, 498, player],
  'desktop/retro_tv': [SIZE, SIZE, 498, television],
  'desktop/calendar_page': [SIZE, SIZE, 498, calendar],
  'desktop/widget_preview': [SIZE, SIZE, 498, preview],
  'status/img_low_battery': [96, 72, 288, lowBattery],
  'feed/Agent_Live_Feed': [70, 70, 210, onAir],
};

export default Object.fromEntries(
  Object.entries(drawings).map(([name, [width, height, pixels, body]]) => [
    name,
    { width: pixels, svg: picture(width, height, body, alarm) },
  ]),
);
