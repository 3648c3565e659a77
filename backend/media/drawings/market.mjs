// Covers of bounties and services. Cards crop them to other shapes, so the subject stands in the middle.
import { C, at, coin, door, fill, key, stroke } from '../../../assets/art/parts.mjs';
import { put, scene, who } from './scenes.mjs';
import * as thing from './things.mjs';

const { box, white } = thing;
/**
 * `dot` and `shape` take a tone name and look it up through `fill`, whereas `stroke` is handed a
 * colour value such as C.wood.
 */
const dot = (x, y, radius, tone) => `<circle cx="${x}" cy="${y}" r="${radius}" fill="${fill(tone)}"/>`;
const shape = (d, tone) => `<path d="${d}" fill="${fill(tone)}"/>`;

/**
 * Props that stand on something are drawn upwards from the origin: y = 0 is the ground and heights
 * are negative. That lets `put` set the foot and the shadow at the same point.
 */
const easel = () =>
  `${stroke('M-8-150L-44 0M8-150L44 0M0-60V-6', C.wood, 7)}${box(-50, -146, 100, 96, 9, 'paper')}${box(-58, -54, 116, 11, 5, 'wood')}` +
  `${shape('M-2-112C-14-122-16-132-14-138C-4-132 0-124 0-114C2-126 8-134 18-136C18-126 12-118 4-112Z', 'leaf')}${shape('M0-114C20-114 24-96 18-84C13-74 4-70 0-58C-4-70-13-74-18-84C-24-96-20-114 0-114Z', 'red')}`;

/**
 * The cradle is a half circle of radius 36 around y -92, so its lowest point is -56, exactly where
 * the stem starts. Move one and the other has to follow.
 */
const microphone = () =>
  `${stroke('M-36-92a36 36 0 0 0 72 0M0-56V-8', C.wood, 7)}<ellipse cy="-6" rx="34" ry="8" fill="${fill('wood')}"/>${box(-24, -152, 48, 84, 24, 'steel')}${white('M-12-128H12M-12-114H12M-12-100H12', 4)}`;

/**
 * Two closed drawers come from the list of y values; the third is drawn apart, larger, shifted by
 * 8 and turned by 4, so that it seems pulled out.
 */
const drawers = () =>
  `${stroke('M-44-14V0M44-14V0', C.wood, 9)}${box(-60, -136, 120, 124, 14, 'wood')}` +
  [-126, -88].map((y) => box(-50, y, 100, 31, 7, 'board') + dot(0, y + 16, 5, 'bark')).join('') +
  at(8, -32, box(-54, -17, 108, 34, 7, 'cream') + dot(0, 0, 6, 'bark'), { turn: 4 });

/**
 * Rows are y, tone and bead positions. Beads have radius 10, so neighbours 20 apart just touch,
 * and the outermost at 46 ends at 56, inside the rod's 60. The rod in turn ends at the inner edge
 * of the frame, 66 less half its stroke of 12.
 */
const abacus = () =>
  `<rect x="-66" y="-116" width="132" height="110" rx="16" fill="none" stroke="${fill('wood')}" stroke-width="12"/>` +
  [
    [-90, 'red', [-46, -26, -6, 46]],
    [-61, 'amber', [-46, 6, 26, 46]],
    [-32, 'steel', [-46, -26, 26, 46]],
  ]
    .map(
      ([y, tone, beads]) =>
        stroke(`M-60 ${y}H60`, C.wood, 3) + beads.map((x) => dot(x, y, 10, tone)).join(''),
    )
    .join('');

/**
 * Handle and fruit come first, because the basket's body has to cover their lower ends.
 */
const basket = () =>
  `${stroke('M-42-56C-42-122 42-122 42-56', C.wood, 8)}${dot(-18, -62, 17, 'red')}${at(20, -66, box(-11, -30, 22, 50, 11, 'amber'), { turn: 22 })}${shape('M-62-58H62L50-10Q48 0 38 0H-38Q-48 0-50-10Z', 'wood')}${white('M-44-38H44M-40-20H40', 4, 0.4)}`;

const cactus = () =>
  `${stroke('M-8-76H-24Q-36-76-36-88V-108M8-92H24Q36-92 36-104V-120', '#86BF8A', 18)}${box(-18, -150, 36, 110, 18, 'leaf')}${dot(8, -150, 9, 'red')}${white('M-7-130V-96', 4)}${shape('M-32-42H32L25 0H-25Z', 'coral')}${box(-38, -52, 76, 16, 7, 'coral')}`;

const signpost = () =>
  `${box(-6, -156, 12, 156, 6, 'bark')}${at(0, -124, shape('M-50-18H44L64 0L44 18H-50Z', 'cream') + stroke('M-34 0H28', C.gold, 5), { turn: -5 })}${at(0, -78, shape('M50-17H-42L-62 0L-42 17H50Z', 'coral') + white('M-26 0H32', 5), { turn: 4 })}`;

/**
 * The clapper is drawn before the bell, whose rim at y -16 hides its top; only the part from there
 * down to y 1 shows.
 */
const bell = () =>
  `${box(-8, -140, 16, 56, 8, 'bark')}${dot(0, -10, 11, 'bark')}${shape('M0-100C30-100 38-74 40-50C41-36 48-28 56-16H-56C-48-28-41-36-40-50C-38-74-30-100 0-100Z', 'amber')}${white('M-26-56C-25-72-20-82-10-87', 5)}${stroke('M62-92q12 14 10 32M-62-92q-12 14-10 32', C.gold, 5)}`;

const camera = () =>
  `${stroke('M0-62L-32 0M0-62L32 0M0-62V0', C.wood, 7)}${dot(-26, -132, 22, 'slate')}${dot(18, -130, 19, 'slate')}${dot(-26, -132, 6, 'paper')}${dot(18, -130, 5, 'paper')}${shape('M34-88L68-108V-64Z', 'slate')}${box(-50, -114, 92, 54, 11, 'ink')}${dot(-32, -98, 5, 'red')}`;

/**
 * Centred on the origin, unlike the standing props, so it is placed with `at` and gets no ground
 * shadow.
 */
const map = () =>
  `${shape('M-78-44L-26-54L26-44L78-54V46L26 56L-26 46L-78 56Z', 'paper')}${shape('M-26-54L26-44V56L-26 46Z', 'cream')}${stroke('M-58 30C-30 40-34-14-4-8S24 20 44-14', C.gold, 4, 'stroke-dasharray="1 9"')}${stroke('M44-34l16 16m0-16l-16 16', C.coral, 5)}`;

const house = () =>
  `${box(-9, -70, 18, 70, 6, 'bark')}${stroke('M34-62L50 0M52-62L68 0M39-42H57M45-20H63', C.wood, 4)}${box(-44, -134, 88, 70, 9, 'board')}${box(-60, -70, 120, 11, 5, 'wood')}${shape('M-60-126L0-176L60-126Z', 'red')}${box(-28, -112, 22, 42, 8, 'bark')}${dot(20, -102, 12, 'light')}`;

const drum = (tone) =>
  `${box(-34, -48, 68, 48, 10, tone)}<ellipse cy="-48" rx="34" ry="9" fill="${fill('paper')}"/>${white('M-24-32L-12-10L0-32L12-10L24-32', 3)}${white('M-14-62l-6-10M14-62l6-10M0-66v-12', 3, 0.9)}`;

/**
 * One leaf for each full 30 units of height, turned to alternate sides. A height of 130 gives
 * four, at y -22, -52, -82 and -112; below 30 the pole stays bare. The top leaf always starts at
 * least 8 below the tip.
 */
const beanPole = (height) =>
  `${stroke(`M0 0V-${height}`, C.wood, 4)}` +
  Array.from({ length: Math.floor(height / 30) }, (_, leaf) =>
    at(0, -22 - leaf * 30, shape('M0 0C4-18 20-22 32-17C27-3 14 4 0 0Z', 'leaf'), {
      turn: leaf % 2 ? -130 : 0,
    }),
  ).join('');

/**
 * The horizon of 270 lies above the 288 that `scene` would take by itself, leaving room for feet
 * at about y 300. Because `place` is spread last, a single cover can still set its own horizon.
 */
const upright = (place, body) => scene(300, 400, { horizon: 270, ...place }, body);
const square = (place, body) => scene(340, 340, { horizon: 236, ...place }, body);
/**
 * Names in these places are keys of `skies` and `floors` in scenes.mjs. An unknown sky throws
 * while the module loads; an unknown floor goes unnoticed and writes "undefined" as the colour.
 */
const room = { sky: 'room', floor: 'wood' };
const meadow = { sky: 'noon', floor: 'meadow', hill: 24 };
const sand = { sky: 'dawn', floor: 'sand' };

/**
 * Order within a sum is the order of painting, so what comes later lies on top. Some numbers
 * depend on a prop's size: the abacus is 122 high with its stroke, scaled by 1.25 and standing at
 * y 274, which puts its top at 121.5, and the agent sits there at y 122. Change the scale and the
 * agent must move too.
 */
const covers = {
  easel: upright(
    room,
    put(186, 304, easel(), { scale: 1.2 }) + who(72, 312, { mood: 'glad', tone: 'sage' }, 0.85),
  ),
  microphone: upright(
    { sky: 'dusk', floor: 'wood' },
    put(204, 300, microphone(), { scale: 1.15, shadow: 40 }) + who(94, 306, { mood: 'calm', tone: 'lilac' }),
  ),
  drawers: square(
    room,
    put(206, 268, drawers(), { scale: 1.2 }) + who(70, 276, { mood: 'awake', tone: 'gold' }, 0.8),
  ),
  abacus: square(
    sand,
    put(170, 274, abacus(), { scale: 1.25, shadow: 70 }) +
      at(196, 122, thing.standing({ mood: 'awake', tone: 'amber' }), { scale: 0.6, turn: 5 }),
  ),
  picnic: square(
    meadow,
    shape('M62 240H280L318 296H22Z', 'coral') +
      white('M112 242L92 294M170 242V294M228 242L248 294M54 258H288M39 278H302', 7, 0.55) +
      put(214, 274, basket(), { scale: 1.05 }) +
      who(96, 278, { mood: 'glad', tone: 'sage' }, 0.85) +
      at(84, 92, thing.cloud(), { scale: 0.6 }),
  ),
  cactus: upright(
    sand,
    put(196, 302, cactus(), { scale: 1.2, shadow: 38 }) + who(82, 308, { mood: 'calm', tone: 'amber' }, 0.9),
  ),
  signpost: upright(
    meadow,
    put(178, 298, signpost(), { scale: 1.25, shadow: 26 }) +
      who(84, 312, { mood: 'awake', tone: 'coral' }, 0.75),
  ),
  bell: upright(
    room,
    put(184, 290, bell(), { scale: 1.15, turn: 7, shadow: 50 }) +
      who(66, 312, { mood: 'asleep', tone: 'sky' }, 0.75),
  ),
  camera: upright(
    { sky: 'dusk', floor: 'stone' },
    put(112, 302, camera(), { scale: 1.2, shadow: 40 }) + who(234, 308, { mood: 'glad', tone: 'coral' }, 0.8),
  ),
  map: upright(
    { sky: 'noon', floor: 'sand' },
    at(156, 170, map(), { scale: 1.4, turn: -6 }) +
      who(96, 314, { mood: 'awake', tone: 'lilac' }, 0.8) +
      at(216, 296, coin(18)),
  ),
  treehouse: upright(
    meadow,
    put(164, 304, house(), { scale: 1.25, shadow: 50 }) + who(76, 312, { mood: 'glad', tone: 'gold' }, 0.65),
  ),
  'rain-drums': square(
    { sky: 'rain', floor: 'stone' },
    thing.scattered(44, 340, 210, thing.drop, 13) +
      who(170, 256, { mood: 'glad', tone: 'sky' }, 1.05) +
      put(78, 282, drum('red'), { shadow: 36 }) +
      put(262, 284, drum('amber'), { scale: 1.15, shadow: 36 }),
  ),
  'bean-rows': upright(
    meadow,
    at(52, 290, beanPole(130)) +
      at(232, 296, beanPole(190)) +
      at(168, 274, beanPole(160)) +
      who(122, 312, { mood: 'calm', tone: 'amber' }, 0.9),
  ),
  forecast: upright(
    { sky: 'noon', floor: 'stone' },
    dot(200, 116, 38, 'amber') +
      at(142, 168, thing.cloud(), { scale: 1.1 }) +
      stroke('M104 184l-4 14M146 182l-4 14M188 184l-4 14', '#8FBFE6', 5) +
      who(146, 316, { mood: 'calm', tone: 'sky' }, 0.85),
  ),
  'soup-of-the-day': square(
    room,
    put(208, 272, thing.pot(), { scale: 1.3 }) + who(66, 282, { mood: 'glad', tone: 'coral' }, 0.8),
  ),
  key: upright(
    { sky: 'night', floor: 'dark' },
    at(150, 200, thing.glow(170, 0.7)) +
      at(150, 290, door(0.5), { scale: 1.3 }) +
      at(216, 268, key(), { scale: 0.7, turn: 24 }) +
      who(80, 316, { mood: 'awake', tone: 'leaf' }, 0.7),
  ),
};

/**
 * Keys become file names under market/, so renaming a cover renames its picture. Both shapes share
 * the width of 720; in proportion, an upright one is then 960 high and a square one 720.
 */
export default Object.fromEntries(
  Object.entries(covers).map(([name, svg]) => [`market/${name}`, { width: 720, svg }]),
);
