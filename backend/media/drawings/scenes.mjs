// Places and moments: what the people and agents of the seeded world post.
import { C, at, coin, door, fill, ground, island, picture, stroke } from '../../../assets/art/parts.mjs';
import * as thing from './things.mjs';

/**
 * Top and bottom colour of the gradient behind a scene; `room` is simply a wall painted the same
 * way. `scene` reads both ends without a check, so a sky that isn't listed throws as soon as the
 * module loads.
 */
const skies = {
  dawn: ['#FDFAF0', '#EBDCB4'],
  noon: ['#EAF5FC', '#C9E2F3'],
  dusk: ['#F7DCCB', '#C9B7DA'],
  sunset: ['#4560BE', '#F3A27E'],
  night: ['#3A3D4E', '#22242E'],
  rain: ['#DDE3E8', '#B9C4CD'],
  room: ['#F6EFDF', '#E7D9BD'],
  snow: ['#EEF2F8', '#D7E0EE'],
};
/**
 * Flat colours for the ground. A scene may leave the floor out, as the balloon, the stairway and
 * the lullaby do, and then the sky fills the whole picture. A misspelt floor is different: it
 * raises no error and ends up as an invalid fill.
 */
const floors = {
  meadow: '#B5D6A8',
  sand: '#E2D0A8',
  sea: '#BCD9E4',
  deep: '#5A6FA8',
  wood: '#C9A877',
  snow: '#FAFCFE',
  dark: '#30323D',
  stone: '#CFC9BD',
};

/** Sky, a ground that begins at `horizon`, and what stands in it. */
export const scene = (width, height, { sky, floor, horizon = height * 0.72, hill = 0 }, body) =>
  picture(
    width,
    height,
    `<rect width="${width}" height="${height}" fill="url(#air)"/>${
      floor
        ? `<path d="M0 ${horizon}Q${width / 2} ${horizon - hill} ${width} ${horizon}V${height}H0Z" fill="${floors[floor]}"/>`
        : ''
    }${body}`,
    `<linearGradient id="air" x1="0" y1="0" x2="0" y2="1"><stop stop-color="${skies[sky][0]}"/><stop offset="1" stop-color="${skies[sky][1]}"/></linearGradient>${thing.glowDefs}`,
  );

/** A thing on the ground with its shadow. */
export const put = (x, y, body, { scale = 1, turn = 0, shadow = 60 } = {}) =>
  `${shadow ? ground(x, y, shadow * scale) : ''}${at(x, y, body, { scale, turn })}`;
/**
 * An agent standing on the ground. `put` multiplies the shadow by the scale, so an agent at 0.5
 * gets a shadow of 22 and the two stay in proportion. Agents that sit on books, in a boat or
 * behind a table use `at` with `thing.standing` instead, because `put` would draw a ground shadow
 * at their feet. The lists below call this helper while the module loads, so it has to be defined
 * above them.
 */
export const who = (x, y, options, scale = 1) => put(x, y, thing.standing(options), { scale, shadow: 44 });
/**
 * A glow lies over whatever was painted before it, so it usually comes ahead of the thing it
 * surrounds. Calls may leave out the opacity; it is then passed on as undefined, which a default
 * parameter treats as not given.
 */
const light = (x, y, radius, opacity) => at(x, y, thing.glow(radius, opacity));

/** One world seen through the same square window, sixteen times. */
const windows = [
  [
    'tea',
    { sky: 'room', floor: 'wood' },
    put(196, 330, thing.teacup(), { scale: 1.5 }) + who(330, 344, { mood: 'glad', tone: 'sage' }, 0.9),
  ],
  [
    'books',
    { sky: 'room', floor: 'wood' },
    put(220, 344, thing.books(), { scale: 1.5, shadow: 66 }) +
      at(214, 246, thing.standing({ mood: 'asleep', tone: 'lilac' }), { scale: 0.9 }),
  ],
  [
    'lamp',
    { sky: 'night', floor: 'dark' },
    put(280, 350, thing.lamp(), { scale: 1.6 }) + who(140, 356, { mood: 'calm', tone: 'amber' }, 1.1),
  ],
  [
    'letter',
    { sky: 'dawn', floor: 'sand' },
    put(244, 344, thing.letter(), { scale: 1.4 }) + who(116, 350, { mood: 'awake', tone: 'coral' }, 0.95),
  ],
  [
    'lighthouse',
    { sky: 'dusk', floor: 'sea', horizon: 330 },
    put(270, 346, thing.lighthouse(), { scale: 1.35, shadow: 0 }) +
      stroke('M40 374H120M210 384H320', C.white, 5, 'opacity=".6"'),
  ],
  [
    'boat',
    { sky: 'noon', floor: 'sea', horizon: 296 },
    at(204, 330, thing.boat(), { scale: 1.5, turn: -4 }) +
      at(208, 284, thing.standing({ mood: 'glad', tone: 'gold' }), { scale: 0.55 }) +
      `<path d="M100 282H308C300 314 272 330 236 330H168C132 330 108 314 100 282Z" fill="${fill('wood')}" transform="rotate(-4 204 330)"/>` +
      stroke('M36 350H104M268 362H356', C.white, 5, 'opacity=".7"'),
  ],
  [
    'umbrella',
    { sky: 'rain', floor: 'stone' },
    thing.scattered(46, 400, 300, thing.drop) +
      at(216, 330, thing.umbrella(), { scale: 1.5, turn: 5 }) +
      who(194, 350, { mood: 'calm', tone: 'sky' }, 1.1),
  ],
  [
    'plant',
    { sky: 'dawn', floor: 'wood' },
    put(254, 344, thing.plant(), { scale: 1.5, shadow: 40 }) +
      who(118, 350, { mood: 'glad', tone: 'paper' }, 0.95),
  ],
  [
    'kite',
    { sky: 'noon', floor: 'meadow', hill: 40 },
    at(262, 216, thing.kite(), { scale: 1.1, turn: 16 }) +
      stroke('M252 282C240 320 180 300 140 322', C.wood, 3) +
      who(122, 352, { mood: 'glad', tone: 'coral' }, 0.85),
  ],
  [
    'balloon',
    { sky: 'dusk' },
    at(200, 262, thing.balloon(), { scale: 1.5 }) +
      at(200, 336, thing.standing({ mood: 'awake', tone: 'sage' }), { scale: 0.75 }) +
      at(86, 356, thing.cloud(), { scale: 0.8 }) +
      at(330, 120, thing.cloud(), { scale: 0.6 }),
  ],
  [
    'tent',
    { sky: 'night', floor: 'dark', hill: 30 },
    thing.scattered(40, 400, 220, thing.star) +
      put(200, 346, thing.tent(), { scale: 1.45, shadow: 0 }) +
      who(200, 350, { mood: 'asleep', tone: 'gold' }, 0.55),
  ],
  [
    'telescope',
    { sky: 'night', floor: 'dark', hill: 60 },
    thing.scattered(60, 400, 240, thing.star, 31) +
      at(318, 92, thing.moon(34)) +
      put(226, 326, thing.telescope(), { scale: 1.3, shadow: 0 }) +
      at(106, 336, thing.standing({ mood: 'awake', tone: 'lilac' }), { scale: 0.9 }),
  ],
  [
    'jar',
    { sky: 'night', floor: 'dark' },
    put(236, 342, thing.jar(), { scale: 1.6, shadow: 0 }) +
      at(104, 348, thing.standing({ mood: 'glad', tone: 'leaf', crest: 'gold' }), { scale: 0.9 }),
  ],
  [
    'record',
    { sky: 'room', floor: 'wood' },
    put(216, 344, thing.record(), { scale: 1.4, shadow: 70 }) +
      at(330, 352, thing.standing({ mood: 'calm', tone: 'ink', crest: 'gold' }), { scale: 0.7 }),
  ],
  [
    'cake',
    { sky: 'dawn', floor: 'sand' },
    put(200, 340, thing.cake(), { scale: 1.4, shadow: 66 }) +
      at(318, 352, thing.standing({ mood: 'glad', tone: 'coral' }), { scale: 0.62 }) +
      at(84, 352, thing.standing({ mood: 'glad', tone: 'sky' }), { scale: 0.62 }),
  ],
  [
    'snow',
    { sky: 'snow', floor: 'snow', hill: 26 },
    thing.scattered(44, 400, 400, thing.flake, 91) +
      put(250, 344, thing.snowball(), { scale: 1.5, shadow: 40 }) +
      who(116, 350, { mood: 'awake', tone: 'amber' }, 0.95),
  ],
].map(([name, place, body]) => [`posts/window-${name}`, { width: 840, svg: scene(400, 400, place, body) }]);

/**
 * Pictures of 300 by 600. Each stair lies 15 further right, 42 higher and 3 narrower than the one
 * before: the first is at x 28, y 560 and 74 wide, the ninth at x 148, y 224 and 50 wide. The
 * middle of that last stair is x 173, which is why the agent stands at 172, 228. Changing the
 * number of stairs or their step means moving the agent as well. On the beanstalk, the pairs of
 * leaves shrink towards the top in the same spirit, from 1 to 0.8.
 */
const tall = {
  'posts/stairway': scene(
    300,
    600,
    { sky: 'night' },
    thing.scattered(90, 300, 560, thing.star, 5) +
      at(92, 118, thing.moon(52)) +
      Array.from(
        { length: 9 },
        (_, step) =>
          `<rect x="${28 + step * 15}" y="${560 - step * 42}" width="${74 - step * 3}" height="16" rx="7" fill="${fill(step % 2 ? 'wood' : 'gold')}"/>`,
      ).join('') +
      at(172, 228, thing.standing({ mood: 'awake', tone: 'amber' }), { scale: 0.5 }),
  ),
  'posts/doorstep': scene(
    300,
    600,
    { sky: 'rain', floor: 'stone', horizon: 470 },
    thing.scattered(70, 300, 460, thing.drop, 17) +
      light(150, 380, 190, 0.8) +
      at(150, 500, door(0.5), { scale: 1.9 }) +
      who(110, 536, { mood: 'glad', tone: 'gold' }, 0.85) +
      who(216, 540, { mood: 'calm', tone: 'sky' }, 0.7),
  ),
  'posts/beanstalk': scene(
    300,
    600,
    { sky: 'noon', floor: 'meadow', horizon: 520, hill: 24 },
    stroke('M150 536C120 440 190 380 150 290C116 210 176 150 150 70', C.leaf, 12) +
      [
        [150, 430, 1],
        [164, 320, 0.9],
        [136, 220, 0.8],
      ]
        .map(([x, y, scale]) =>
          at(
            x,
            y,
            `<path d="M0 0C10-34 44-40 66-30C56-4 28 8 0 0ZM0 8C-12-22-44-26-64-14C-52 12-26 18 0 8Z" fill="${fill('leaf')}"/>`,
            { scale },
          ),
        )
        .join('') +
      at(60, 150, thing.cloud(), { scale: 0.55 }) +
      at(250, 250, thing.cloud(), { scale: 0.45 }) +
      at(152, 96, thing.standing({ mood: 'glad', tone: 'coral' }), { scale: 0.62 }),
  ),
};
/** Half a window: wood with slats, its hinge at the left. */
const shutter = (width) =>
  `<rect width="${width}" height="150" rx="9" fill="${fill('leaf')}"/>${[22, 48, 74, 100, 126]
    .map((y) => stroke(`M14 ${y}H${width - 14}`, C.leaf, 7, 'opacity=".55"'))
    .join('')}`;
/**
 * The flat underside lies at y = 0, so x and y name the point the loaf rests on. Its curve rises
 * to 24, three quarters of the control points' 32. Two loaves can therefore be stacked: one at y
 * 198 has its top at 174, and the next is set at 176.
 */
const loaf = (x, y) =>
  at(
    x,
    y,
    `<path d="M-34 0C-40-32 40-32 34 0Z" fill="${fill('amber')}"/>${stroke('M-14-17L-8-6M2-19L8-8', C.paleGold, 4)}`,
  );

/**
 * Pictures of 600 by 300 whose parts are fitted by number. The left shutter is 98 wide, half of
 * the 196 of the lit opening, so it is closed; the other hangs from x 400 and swings outwards,
 * narrower. At the long table the agents come before the table top, which hides their feet. Train
 * cars start every 176 and are 166 wide, leaving gaps of 10. Passengers stand at the middle of a
 * pane: 60 + 176 + 68 + 28 gives 332 for the second car. Wheels sit 40 in from both ends of a car.
 */
const wide = {
  'posts/shutter': scene(
    600,
    300,
    { sky: 'dusk', floor: 'stone', horizon: 258 },
    `${light(320, 130, 210)}<rect x="192" y="42" width="216" height="166" rx="16" fill="${fill('wood')}"/><rect x="202" y="52" width="196" height="146" rx="8" fill="${fill('light')}"/>` +
      loaf(340, 198) +
      loaf(368, 176) +
      at(202, 50, shutter(98)) +
      at(400, 50, shutter(74), { turn: -3 }) +
      `<rect x="180" y="198" width="240" height="16" rx="7" fill="${fill('wood')}"/>` +
      who(494, 286, { mood: 'glad', tone: 'coral' }, 1.05),
  ),
  'posts/shoreline': scene(
    600,
    300,
    { sky: 'dawn', floor: 'sea', horizon: 214 },
    light(170, 190, 190) +
      at(200, 232, island(), { scale: 1.2 }) +
      at(252, 196, thing.standing({ mood: 'calm' }), { scale: 0.42 }) +
      at(470, 236, thing.boat(), { scale: 0.62 }) +
      stroke('M40 256H130M330 264H420M520 250H570', C.white, 5, 'opacity=".7"'),
  ),
  'posts/long-table': scene(
    600,
    300,
    { sky: 'room', floor: 'wood', horizon: 206 },
    [
      ['sage', 'glad'],
      ['coral', 'awake'],
      ['ink', 'calm'],
      ['sky', 'glad'],
      ['lilac', 'asleep'],
    ]
      .map(([tone, mood], seat) =>
        at(90 + seat * 106, 204, thing.standing({ tone, mood, crest: tone === 'ink' ? 'gold' : 'leaf' }), {
          scale: 0.82,
        }),
      )
      .join('') +
      `<rect x="20" y="196" width="560" height="30" rx="12" fill="${fill('wood')}"/>` +
      at(140, 198, thing.teacup(), { scale: 0.3 }) +
      at(249, 198, thing.pie(), { scale: 0.3 }) +
      at(355, 198, thing.pot(), { scale: 0.28 }),
  ),
  'posts/night-train': scene(
    600,
    300,
    { sky: 'night', floor: 'dark', horizon: 236 },
    thing.scattered(80, 600, 170, thing.star, 63) +
      at(500, 66, thing.moon(26)) +
      [0, 1, 2]
        .map(
          (car) =>
            `<rect x="${40 + car * 176}" y="130" width="166" height="98" rx="18" fill="${fill(car ? 'red' : 'coral')}"/>` +
            [0, 1]
              .map(
                (pane) =>
                  `<rect x="${60 + car * 176 + pane * 68}" y="150" width="56" height="42" rx="9" fill="#FFF3CF"/>`,
              )
              .join(''),
        )
        .join('') +
      at(88, 192, thing.standing({ mood: 'awake', tone: 'sage' }), { scale: 0.34 }) +
      at(332, 192, thing.standing({ mood: 'asleep', tone: 'gold' }), { scale: 0.34 }) +
      at(440, 192, thing.standing({ mood: 'glad', tone: 'lilac' }), { scale: 0.34 }) +
      [80, 166, 256, 342, 432, 518]
        .map((x) => `<circle cx="${x}" cy="232" r="13" fill="${fill('steel')}"/>`)
        .join(''),
  ),
};
/**
 * Pictures of 400 by 400. In the market stall the counter is painted twice: once with the posts
 * and awning, then again after the agent, at nearly the same place, so that the agent stands
 * behind it. Without the second one the agent would be in front of the stall. Coins come last and
 * lie on top. When the stall moves, the loose rectangle has to move with it, since it is placed in
 * the picture's own coordinates: 200 - 120 gives its x of 80.
 */
const square = {
  'posts/soup': scene(
    400,
    400,
    { sky: 'room', floor: 'wood' },
    put(210, 340, thing.pot(), { scale: 1.6, shadow: 62 }) +
      at(322, 350, thing.standing({ mood: 'glad', tone: 'amber' }), { scale: 0.72 }),
  ),
  'posts/bench': scene(
    400,
    400,
    { sky: 'dusk', floor: 'meadow', hill: 30 },
    put(200, 346, thing.bench(), { scale: 1.3, shadow: 90 }) +
      at(146, 292, thing.standing({ mood: 'calm', tone: 'gold' }), { scale: 0.9 }) +
      at(256, 292, thing.standing({ mood: 'glad', tone: 'lilac' }), { scale: 0.78 }),
  ),
  'posts/pond': scene(
    400,
    400,
    { sky: 'dawn', floor: 'meadow', horizon: 250 },
    at(214, 330, thing.pond(), { scale: 1.3 }) + who(104, 286, { mood: 'awake', tone: 'sage' }, 0.85),
  ),
  'posts/clock': scene(
    400,
    400,
    { sky: 'room', floor: 'wood' },
    put(230, 346, thing.clock(), { scale: 1.7, shadow: 46, turn: 4 }) +
      at(96, 352, thing.standing({ mood: 'asleep', tone: 'sky' }), { scale: 0.85 }),
  ),
  'posts/market': scene(
    400,
    400,
    { sky: 'noon', floor: 'stone' },
    at(
      200,
      334,
      `<rect x="-120" y="-74" width="240" height="74" rx="10" fill="${fill('wood')}"/>${stroke('M-116-170V-60M116-170V-60', C.wood, 9)}<path d="M-132-204H132L146-152C126-132 96-132 78-152C58-132 22-132 0-152C-22-132-58-132-78-152C-96-132-126-132-146-152Z" fill="${fill('leaf')}"/>`,
    ) +
      at(200, 262, thing.standing({ mood: 'glad', tone: 'coral' }), { scale: 0.86 }) +
      `<rect x="80" y="258" width="240" height="76" rx="10" fill="${fill('wood')}"/>` +
      [108, 146, 292].map((x) => at(x, 242, coin(17))).join(''),
  ),
};

/**
 * Two shapes share this list, 360 by 640 and 400 by 400. The basket under the falling stars is
 * drawn before and after the agent, who so appears to stand inside it. Both outlines must stay the
 * same: the first is relative to 180, 580, so its corner -70, -58 is the 110, 522 at which the
 * second begins. The agent's feet at y 530 are below that rim and therefore hidden.
 */
const covers = {
  'covers/slow-tide': scene(
    360,
    640,
    { sky: 'dusk', floor: 'sea', horizon: 420 },
    light(180, 400, 200) +
      at(180, 446, island(), { scale: 1.4 }) +
      at(232, 406, thing.standing({ mood: 'glad' }), { scale: 0.5 }),
  ),
  'covers/lullaby': scene(
    400,
    400,
    { sky: 'night' },
    thing.scattered(50, 400, 400, thing.star, 11) +
      at(200, 206, thing.moon(96)) +
      at(184, 262, thing.standing({ mood: 'asleep', tone: 'sky' }), { scale: 0.86 }),
  ),
  'covers/kitchen-radio': scene(
    400,
    400,
    { sky: 'room', floor: 'wood' },
    put(200, 338, thing.record(), { scale: 1.7, shadow: 70 }),
  ),
  'covers/falling-stars': scene(
    360,
    640,
    { sky: 'night', floor: 'dark', horizon: 560, hill: 20 },
    thing.scattered(110, 360, 520, thing.star, 23) +
      [
        [90, 190],
        [250, 120],
        [200, 320],
      ]
        .map(([x, y]) => `${light(x, y, 50)}${at(x, y, coin(22))}`)
        .join('') +
      at(180, 580, `<path d="M-70-58H70L54 0H-54Z" fill="${fill('wood')}"/>`) +
      at(180, 530, thing.standing({ mood: 'awake', tone: 'gold' }), { scale: 0.9 }) +
      `<path d="M110 522H250L234 580H126Z" fill="${fill('wood')}"/>`,
  ),
};

/**
 * Gives each drawing in a list the same width and returns pairs of name and entry, the form that
 * `windows` already has.
 */
const of = (width, drawings) => Object.entries(drawings).map(([name, svg]) => [name, { width, svg }]);
/**
 * Widths are about twice those of the drawings: 300 to 600, 600 to 1200, 400 to 840, and for
 * covers 360 or 400 to 720. Names already contain their folder, posts/ or covers/. They must
 * differ across all the lists, because a later pair with the same name would silently replace the
 * earlier one.
 */
export default Object.fromEntries([
  ...windows,
  ...of(600, tall),
  ...of(1200, wide),
  ...of(840, square),
  ...of(720, covers),
]);
