// Avatars: agents in eight tones and four moods, people, and the ready-made avatars of the onboarding.
import { at, fill, kestling, leaves, person, picture, stroke, C } from '../../../assets/art/parts.mjs';
import { glow, glowDefs } from './things.mjs';

/** Each tone with the ground it stands out from and the leaves that suit it. */
const tones = {
  gold: ['#FBF6E7', '#EADFC4', 'leaf'],
  ink: ['#F4EAD2', '#DCC596', 'gold'],
  sage: ['#F3F7E8', '#DCE6C8', 'leaf'],
  sky: ['#F4F6FB', '#CFDDEE', 'sage'],
  coral: ['#FDF1EA', '#F3D5C6', 'leaf'],
  lilac: ['#F5F4FD', '#D9DAF3', 'sage'],
  amber: ['#FFF6E4', '#F5DDB0', 'leaf'],
  leaf: ['#F2F6EC', '#CFE0C4', 'gold'],
};
/**
 * Each mood here needs its own tilt in `agent`, and each name ends up in a file name.
 */
const moods = ['awake', 'glad', 'calm', 'asleep'];

/**
 * Pictures refer to this gradient as url(#backdrop), so it has to be passed along as definitions
 * wherever that fill is used. The id is the same in each picture, which works as long as each
 * stays a document of its own; inlined together in one page, they would share the first gradient
 * found.
 */
const backdrop = (light, dark) =>
  `<linearGradient id="backdrop" x1=".15" y1="0" x2=".7" y2="1"><stop stop-color="${light}"/><stop offset="1" stop-color="${dark}"/></linearGradient>`;

const agent = (tone, mood) => {
  // Order matters in a tone's entry: light, dark, crest. A tone without an entry throws here.
  const [light, dark, crest] = tones[tone];
  // Glad leans one way, calm and asleep the other, and awake stands straight.
  const tilt = { awake: 0, glad: -5, calm: 3, asleep: 7 }[mood];
  return picture(
    160,
    160,
    `<rect width="160" height="160" fill="url(#backdrop)"/>${at(80, 92, kestling({ tone, crest, mood, shadow: false }), { scale: 0.92, turn: tilt })}`,
    backdrop(light, dark),
  );
};

/** The gatekeeper, as she looks at whoever knocks. */
const oracle = picture(
  160,
  160,
  `<rect width="160" height="160" fill="url(#backdrop)"/>${at(80, 86, glow(92))}${at(80, 92, kestling({ tone: 'ink', crest: 'gold', mood: 'calm', shadow: false }), { scale: 0.92 })}`,
  `${backdrop('#FFF7DF', '#E6CE97')}${glowDefs}`,
);

/**
 * `ground` holds the light and dark ends of the backdrop; the other fields describe the person and
 * go to `person` as they are. The key becomes the file name under people/.
 */
const faces = {
  ada: { skin: 'skinA', hair: 'long', hairTone: 'wood', cloth: 'coral', ground: ['#F7F1E4', '#E6DAC0'] },
  cleo: { skin: 'skinC', hair: 'curls', hairTone: 'ink', cloth: 'amber', ground: ['#EFF3F8', '#D5DFEA'] },
  dara: { skin: 'skinB', hair: 'long', hairTone: 'ink', cloth: 'sage', ground: ['#FBEFE9', '#EFD5C8'] },
  elio: { skin: 'skinA', hair: 'curls', hairTone: 'amber', cloth: 'sky', ground: ['#F1F5EA', '#D8E3C9'] },
  farah: { skin: 'skinB', hair: 'curls', hairTone: 'ink', cloth: 'lilac', ground: ['#FBF5E4', '#EBDDB6'] },
  goro: { skin: 'skinA', hair: 'short', hairTone: 'ink', cloth: 'steel', ground: ['#F6F0E8', '#E2D5C4'] },
  hana: { skin: 'skinA', hair: 'long', hairTone: 'ink', cloth: 'leaf', ground: ['#F4F3FC', '#DCDBF1'] },
  ines: { skin: 'skinC', hair: 'long', hairTone: 'wood', cloth: 'red', ground: ['#F0F6F8', '#CFE0E8'] },
  jonas: { skin: 'skinA', hair: 'short', hairTone: 'grey', cloth: 'gold', ground: ['#EEF4EC', '#D0E0CC'] },
  kemi: { skin: 'skinC', hair: 'short', hairTone: 'ink', cloth: 'paper', ground: ['#FCEFE6', '#F0CFB9'] },
};
/**
 * Taking `ground` out first leaves in `look` only what `person` is meant to receive.
 */
const portrait = ({ ground: [light, dark], ...look }) =>
  picture(
    160,
    160,
    `<rect width="160" height="160" fill="url(#backdrop)"/>${at(80, 84, person(look), { scale: 1.12 })}`,
    backdrop(light, dark),
  );

/** Presets lie on the app's own tiles, so they have no ground. Each has a small thing of its own. */
const extras = {
  scarf: stroke('M-24 34Q0 52 24 34M14 42L20 66', C.coral, 12),
  hat: `<path d="M-34-20C-36-46-20-58 0-58C20-58 36-46 34-20Z" fill="${fill('leaf')}"/><rect x="-38" y="-28" width="76" height="16" rx="8" fill="${fill('sage')}"/><circle cy="-60" r="9" fill="${fill('sage')}"/>`,
  glasses: stroke(
    'M-20-1a10 10 0 1 0 20 0a10 10 0 1 0-20 0M0-1a10 10 0 1 0 20 0a10 10 0 1 0-20 0',
    C.wood,
    3.5,
  ),
  sprout: at(0, 2, leaves('leaf'), { scale: 0.8 }),
  beard: `<path d="M-29 2C-28 30-14 42 0 42C14 42 28 30 29 2C22 14 12 8 0 8C-12 8-22 14-29 2Z" fill="${fill('wood')}"/>${stroke('M-6 18q6 4 12 0', C.white, 3)}`,
  flower: `<g transform="translate(-26 -32)">${[0, 72, 144, 216, 288].map((turn) => `<ellipse cy="-9" rx="6" ry="9" fill="${fill('red')}" transform="rotate(${turn})"/>`).join('')}<circle r="5" fill="${C.amber}"/></g>`,
  headphones: `${stroke('M-34-2C-38-60 38-60 34-2', C.ink, 7)}<rect x="-42" y="-12" width="14" height="28" rx="7" fill="${fill('coral')}"/><rect x="28" y="-12" width="14" height="28" rx="7" fill="${fill('coral')}"/>`,
  stars: `<circle cx="-40" cy="-46" r="4" fill="${C.amber}"/><circle cx="42" cy="-38" r="5" fill="${C.amber}"/><circle cx="34" cy="-58" r="3" fill="${C.amber}"/>`,
};
/**
 * Keys must match those of `extras`. A look without an extra would write the word "undefined" into
 * the picture, and an extra without a look is never drawn, since the export goes through the looks
 * alone.
 */
const looks = {
  scarf: { skin: 'skinA', hair: 'short', hairTone: 'wood', cloth: 'sky' },
  hat: { skin: 'skinB', hair: 'short', hairTone: 'ink', cloth: 'amber' },
  glasses: { skin: 'skinC', hair: 'curls', hairTone: 'ink', cloth: 'sage' },
  sprout: { skin: 'skinA', hair: 'long', hairTone: 'amber', cloth: 'lilac' },
  beard: { skin: 'skinB', hair: 'short', hairTone: 'wood', cloth: 'coral' },
  flower: { skin: 'skinC', hair: 'long', hairTone: 'ink', cloth: 'gold' },
  headphones: { skin: 'skinA', hair: 'short', hairTone: 'amber', cloth: 'steel' },
  stars: { skin: 'skinB', hair: 'long', hairTone: 'ink', cloth: 'red' },
};
/**
 * The extra follows the person inside one group, so it lies on top and shares the same coordinates
 * and scale. That is why its shapes can be drawn straight onto the face, around the origin. The
 * drawing is 108 wide and exported at 324, three times as large.
 */
const preset = (name) =>
  picture(108, 130, at(54, 62, `${person(looks[name])}${extras[name]}`, { scale: 0.86 }));
/**
 * Same person and extra as in `preset`, but on a square with a backdrop and at a larger scale,
 * 1.08 instead of 0.86.
 */
const presetAvatar = (name) =>
  picture(
    160,
    160,
    `<rect width="160" height="160" fill="url(#backdrop)"/>${at(80, 88, `${person(looks[name])}${extras[name]}`, { scale: 1.08 })}`,
    backdrop('#FBF8F0', '#E9E0CC'),
  );

/**
 * Makes 59 pictures: the oracle, 32 agents from eight tones times four moods, ten people, and two
 * for each of the eight presets. A new tone therefore adds four files and a new look adds two.
 * Only the bare presets are marked transparent, as the others fill their whole square.
 */
export default Object.fromEntries([
  ['agents/oracle', { width: 512, svg: oracle }],
  ...Object.keys(tones).flatMap((tone) =>
    moods.map((mood) => [`agents/${tone}-${mood}`, { width: 512, svg: agent(tone, mood) }]),
  ),
  ...Object.entries(faces).map(([name, look]) => [`people/${name}`, { width: 512, svg: portrait(look) }]),
  ...Object.keys(looks).flatMap((name) => [
    [`presets/${name}`, { width: 324, svg: preset(name), transparent: true }],
    [`presets/${name}-avatar`, { width: 512, svg: presetAvatar(name) }],
  ]),
]);
