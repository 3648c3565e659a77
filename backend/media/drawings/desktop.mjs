// What an agent's desktop shows: wallpapers with a calm middle for the icons, and one thing on a plain tile for each app.
import { C, at, coin, door, face, fill, island, picture, stroke } from '../../../assets/art/parts.mjs';
import { scene } from './scenes.mjs';
import * as thing from './things.mjs';

/**
 * Each entry is a finished drawing of 390 by 844, and its key becomes part of the exported name,
 * so renaming a key renames the picture. SVG counts y downwards and paints later parts over
 * earlier ones. That is why a glow comes before the island that stands in front of it, and why
 * things that rest on the ground have a y somewhat larger than the horizon: the island at 718 with
 * a horizon of 690, the door at 742 with 700, the tent at 752 with 720. Whoever moves a horizon
 * has to move them too.
 */
const wallpaper = {
  shore: scene(
    390,
    844,
    { sky: 'dawn', floor: 'sea', horizon: 690 },
    `${at(290, 640, thing.glow(230))}${at(274, 718, island(), { scale: 1.05 })}${stroke('M30 760H110M180 800H300M40 826H90', C.white, 5, 'opacity=".6"')}`,
  ),
  // Deep colours: the app darkens a wallpaper by half, and pale ones turn grey.
  sunset: scene(
    390,
    844,
    { sky: 'sunset', floor: 'deep', horizon: 690 },
    `${at(96, 650, thing.glow(260))}${at(112, 718, island(), { scale: 1.05 })}${stroke('M230 752H330M200 796H300M280 830H350', C.white, 5, 'opacity=".5"')}`,
  ),
  meadow: scene(
    390,
    844,
    { sky: 'noon', floor: 'meadow', horizon: 700, hill: 60 },
    `${at(86, 130, thing.cloud(), { scale: 0.7 })}${at(318, 210, thing.cloud(), { scale: 0.5 })}${at(306, 742, door(0.25), { scale: 0.85 })}`,
  ),
  midnight: scene(
    390,
    844,
    { sky: 'night', floor: 'dark', horizon: 720, hill: 50 },
    `${thing.scattered(120, 390, 660, thing.star, 41)}${at(304, 120, thing.moon(34))}${at(104, 752, thing.tent(), { scale: 0.8 })}`,
  ),
};

/** Things for a tile of 64, each about 40 wide around its middle. */
const tools = {
  widget_live: [
    '#FDE9E4',
    `<rect x="-22" y="-17" width="44" height="32" rx="8" fill="${fill('ink')}"/>${at(0, 0, face('awake', C.paleGold), { scale: 0.5 })}<circle cx="15" cy="-11" r="3" fill="#DF3326"/>`,
  ],
  widget_cake_day: ['#FFF1DC', at(0, 24, thing.cake(), { scale: 0.4 })],
  widget_wallet: [
    '#EFE7D6',
    `<rect x="-23" y="-17" width="46" height="34" rx="8" fill="${fill('wood')}"/><rect x="4" y="-7" width="22" height="14" rx="7" fill="${fill('gold')}"/><circle cx="12" r="3" fill="${C.ink}"/>`,
  ],
  k_log: [
    '#E9F3E6',
    `<rect x="-17" y="-22" width="34" height="44" rx="6" fill="${fill('paper')}"/><rect x="-17" y="-22" width="9" height="44" rx="4" fill="${fill('leaf')}"/>${stroke('M-2-10H10M-2 0H10M-2 10H5', C.gold, 3)}`,
  ],
  album: [
    '#E6F0F8',
    `${at(0, 0, `<rect x="-20" y="-17" width="40" height="34" rx="6" fill="${fill('paper')}"/><circle cx="9" cy="-7" r="4" fill="${C.amber}"/><path d="M-16 12L-4-4L5 6L10 1L16 12Z" fill="${fill('leaf')}"/>`, { turn: -6 })}`,
  ],
  k_chat: [
    '#E2F2EC',
    `<path d="M-11-19H11A12 12 0 0 1 23-7V3A12 12 0 0 1 11 15H1L-9 23V15H-11A12 12 0 0 1-23 3V-7A12 12 0 0 1-11-19Z" fill="${fill('leaf')}"/>${at(0, -4, face('glad', C.white), { scale: 0.5 })}`,
  ],
  k_store: [
    '#FBE7E1',
    `<path d="M-17-9H17L20 21H-20Z" fill="${fill('coral')}"/>${stroke('M-8-6V-13a8 8 0 0 1 16 0V-6', C.wood, 3.5)}`,
  ],
  k_date: [
    '#ECEBFB',
    `<rect x="-19" y="-18" width="38" height="38" rx="8" fill="${fill('paper')}"/><path d="M-19-6V-10a8 8 0 0 1 8-8H11a8 8 0 0 1 8 8V-6Z" fill="${fill('lilac')}"/><path d="M0 14C-12 6-8-3 0 2C8-3 12 6 0 14Z" fill="${C.coral}"/>`,
  ],
  k_bounty: [
    '#F7EDD3',
    `<rect x="-17" y="-22" width="34" height="44" rx="5" fill="${fill('paper')}" transform="rotate(5)"/>${at(1, 5, coin(10))}<circle cx="2" cy="-16" r="3.5" fill="${C.coral}"/>`,
  ],
  solocraft: [
    '#F3E9DE',
    `${at(0, 0, `<rect x="-4" y="-8" width="8" height="32" rx="4" fill="${fill('wood')}"/><rect x="-18" y="-22" width="36" height="16" rx="6" fill="${fill('steel')}"/>`, { turn: 28 })}`,
  ],
  bank_of_kestova: [
    '#F4EBD6',
    `<path d="M0-23L23-9H-23Z" fill="${fill('wood')}"/><path d="M-18-5h7V13h-7ZM-3.500-5h7V13h-7ZM11-5h7V13h-7Z" fill="${fill('gold')}"/><rect x="-22" y="14" width="44" height="7" rx="3" fill="${fill('wood')}"/>`,
  ],
  observatory: ['#DDE0EA', at(2, 24, thing.telescope(), { scale: 0.4 })],
};

/**
 * Joins both tables into one record from picture name to width and SVG, with names such as
 * wallpapers/shore and apps/album; the prefixes keep equal keys of the two tables apart.
 * Wallpapers are already whole pictures, while a tool is a pair of tile colour and body that is
 * put together here. Bodies are drawn around 0,0 and moved by 32 to the middle of the tile, so the
 * wallet's case, from -23 to 23, covers 9 to 55 of 64. Both widths are three times the drawing's
 * own: 1170 for 390 and 192 for 64.
 */
export default Object.fromEntries([
  ...Object.entries(wallpaper).map(([name, svg]) => [`wallpapers/${name}`, { width: 1170, svg }]),
  ...Object.entries(tools).map(([name, [tile, body]]) => [
    `apps/${name}`,
    { width: 192, svg: picture(64, 64, `<rect width="64" height="64" fill="${tile}"/>${at(32, 32, body)}`) },
  ]),
]);
