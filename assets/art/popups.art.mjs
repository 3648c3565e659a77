// Heads of the popup cards, 348 by 260. The upper left corner stays calm for the close button.
import {
  C,
  at,
  door,
  doorLight,
  fill,
  gatekeeper,
  glow,
  glowDef,
  gradient,
  ground,
  kestling,
  key,
  palm,
  picture,
  shine,
  stroke,
} from './parts.mjs';

const WIDTH = 348;
const HEIGHT = 260;
const scene = (sky, body, defs = '') =>
  picture(
    WIDTH,
    HEIGHT,
    `<rect width="${WIDTH}" height="${HEIGHT}" fill="url(#air)"/>${body}`,
    gradient('air', sky) + glowDef + defs,
  );
const cloud = (x, y, scale) =>
  at(
    x,
    y,
    '<path d="M-44 0a13 13 0 0 1 5-25a24 24 0 0 1 44-7a18 18 0 0 1 29 12a11 11 0 0 1 4 20Z" fill="#FFF" opacity=".75"/>',
    {
      scale,
    },
  );

/** The island at dawn: the sun comes out of the sea, and somebody is up already. */
const welcomeHome = scene(
  ['#FBE9DC', '#FDF3DC', '#FBE3B0'],
  at(248, 178, glow(150)) +
    `<circle cx="248" cy="180" r="34" fill="#FFF6DC"/>` +
    cloud(152, 74, 0.8) +
    cloud(310, 58, 0.6) +
    `<path d="M0 178H348V260H0Z" fill="url(#sea)"/>` +
    shine('M222 190H276M232 202H264M214 214H282M238 226H258', 4, 0.85) +
    shine('M22 194H58M306 236H334M66 246H104', 3, 0.6) +
    at(
      136,
      226,
      `<path d="M-104 0C-92-26-48-42 4-42C56-42 92-24 104 0C70 9-70 9-104 0Z" fill="${fill('gold')}"/>` +
        at(-20, -10, palm(), { scale: 1.06 }) +
        at(40, -62, kestling({ mood: 'glad', shadow: false }), { scale: 0.56, turn: 4 }) +
        at(
          -70,
          -20,
          `<path d="M0 0C-2-14-12-20-20-18C-18-6-10 0 0 0C2-16 12-24 22-20C20-6 10 0 0 0Z" fill="${fill('leaf')}"/>`,
        ),
    ),
  gradient('sea', ['#F3DDBE', '#BFDCE4', '#A9CFDD']),
);

/** A small world under glass, in which life goes on. */
const innerWorld = scene(
  ['#EFF3FC', '#D3DAF0'],
  ground(176, 244, 104) +
    at(176, 118, glow(130, 0.55)) +
    `<path d="M108 196H244L258 232a8 8 0 0 1-8 10H102a8 8 0 0 1-8-10Z" fill="${fill('bark')}"/>` +
    `<path d="M104 190H248a7 7 0 0 1 0 16H104a7 7 0 0 1 0-16Z" fill="${fill('wood')}"/>` +
    '<clipPath id="globe"><path d="M108 192A94 94 0 1 1 244 192Z"/></clipPath><g clip-path="url(#globe)">' +
    '<rect x="70" y="20" width="212" height="180" fill="url(#night)"/>' +
    '<g fill="#FFF3CF"><circle cx="136" cy="72" r="2"/><circle cx="166" cy="52" r="2.5"/><circle cx="204" cy="58" r="1.8"/><circle cx="240" cy="88" r="2.2"/><circle cx="118" cy="104" r="1.8"/><circle cx="190" cy="84" r="1.5"/></g>' +
    `<path d="M60 168Q120 126 190 156T300 148V210H60Z" fill="${fill('sage')}"/>` +
    at(222, 166, doorLight(0.45, 22) + door(0.45), { scale: 0.52 }) +
    `<path d="M60 186Q130 156 210 178T300 172V210H60Z" fill="${fill('leaf')}"/>` +
    at(148, 152, kestling({ mood: 'glad', shadow: false }), { scale: 0.62, turn: -4 }) +
    '</g>' +
    '<path d="M108 192A94 94 0 1 1 244 192Z" fill="#FFF" opacity=".12"/>' +
    shine('M102 98A80 80 0 0 1 142 54', 8, 0.85) +
    shine('M246 150A80 80 0 0 0 254 128', 5, 0.5),
  gradient('night', ['#7C84B8', '#C9B7DA', '#F7DCCB']),
);

/** The gatekeeper waits at the door, her key beside her. */
const oracle = scene(
  ['#FDFAF0', '#F0E0B8'],
  `<path d="M0 214H348V260H0Z" fill="${fill('gold')}" opacity=".55"/>` +
    at(188, 130, glow(170, 0.8)) +
    at(188, 218, doorLight(0.62, 40) + door(0.62), { scale: 1.24 }) +
    ground(152, 232, 44) +
    at(152, 190, gatekeeper(), { scale: 0.88 }) +
    stroke('M262 118V138', C.wood, 3) +
    `<circle cx="262" cy="116" r="4" fill="${C.wood}"/>` +
    at(262, 176, key(), { scale: 0.78, turn: 5 }),
);

export default {
  'popups/popup_welcome_home_hero': { width: 1044, svg: welcomeHome },
  'popups/popup_inner_world_hero': { width: 1044, svg: innerWorld },
  'popups/popup_oracle_hero': { width: 1044, svg: oracle },
};
