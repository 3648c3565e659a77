// Covers of kStore's listings. They are cropped to anything from a square to a wide strip: the subject stands in the middle.
import { C, at, coin, fill, stroke } from '../../../assets/art/parts.mjs';
import { put, scene, who } from './scenes.mjs';
import * as thing from './things.mjs';

/**
 * Both helpers come from things.mjs, so boxes and highlights here follow the same rules as the
 * things they surround.
 */
const { box, white } = thing;
/**
 * A cover is 340 by 280. The place is spread after the default horizon of 196, so a place that
 * names its own horizon wins.
 */
const cover = (place, body) => scene(340, 280, { horizon: 196, ...place }, body);

/**
 * Drawn around its own middle, from -17 to 17 across and -21 to 21 down, so that the caller can
 * place and turn it. Dashes of 0.1 with round caps come out as dots 4 wide, one every 6.1 along
 * the edge, which makes the perforation.
 */
const stamp = () =>
  `<rect x="-17" y="-21" width="34" height="42" rx="2" fill="${fill('coral')}" stroke="${C.white}" stroke-width="4" stroke-dasharray="0.1 6" stroke-linecap="round"/>${at(0, 0, coin(9))}`;

/** A picture on the left, stamp and address on the right. */
const postcard = (sky, tone, subject, scale, turn) =>
  cover(
    { sky, floor: 'wood' },
    put(
      170,
      222,
      box(-116, -156, 232, 156, 12, 'paper') +
        box(-104, -144, 128, 132, 8, tone) +
        at(-40, -26, subject, { scale }) +
        at(84, -120, stamp(), { turn: 5 }) +
        stroke('M40-70H100M40-50H100M40-30H80', C.sand, 5),
      { turn, shadow: 112 },
    ),
  );

/**
 * The knot sits at 0, 0 with both loops mirrored around it. It is drawn last because it hides the
 * place where loops and tails meet.
 */
const bow = () =>
  `<path d="M0 0C-10-26-38-26-34-6C-32 6-14 6 0 0ZM0 0C10-26 38-26 34-6C32 6 14 6 0 0Z" fill="${fill('red')}"/>${stroke('M0 0L-16 24M0 0L18 22', C.coral, 7)}<circle r="7" fill="${fill('red')}"/>`;

/**
 * The ribbon runs from x -72 to -52, so the bow is put at -62, its middle; move one and the other
 * has to follow. The subject stands at 32, right of the ribbon, and 26 above the lower edge of the
 * card.
 */
const giftCard = (sky, tone, subject, scale, turn) =>
  cover(
    { sky, floor: 'sand' },
    put(
      170,
      218,
      box(-114, -144, 228, 144, 20, tone) +
        `<rect x="-72" y="-144" width="20" height="144" fill="${C.paleGold}"/>` +
        at(-62, -96, bow()) +
        at(32, -26, subject, { scale }) +
        white('M-102-100V-118Q-102-132-88-132', 4),
      { turn, shadow: 110 },
    ),
  );

/** The thing itself, and whoever is about to give it away. */
const keepsake = (place, subject, scale, giver) =>
  cover(place, put(200, 222, subject, { scale, shadow: 52 }) + who(80, 226, giver, 0.62));

/**
 * Places that several covers can share: cover spreads them into a new object and leaves these as
 * they are.
 */
const room = { sky: 'room', floor: 'wood' };
const meadow = { sky: 'noon', floor: 'meadow', hill: 20 };
const evening = { sky: 'dusk', floor: 'stone' };

/**
 * The keys become file names, and the two numbers that end a postcard or gift card are the scale
 * and the turn of its subject. The kite calls cover itself, since its tail hangs below y = 0 and
 * it has to be placed in the air at 176, not on the ground at 222.
 */
const covers = {
  'postcard-lighthouse': postcard('room', 'sky', thing.lighthouse(), 0.6, -4),
  'postcard-boat': postcard('noon', 'steel', thing.boat(), 0.74, 4),
  'postcard-rain': postcard('rain', 'sky', thing.umbrella('amber'), 0.66, -3),
  'postcard-tent': postcard('dusk', 'night', thing.tent(), 0.58, 3),
  'postcard-snow': postcard('snow', 'lilac', thing.snowball(), 0.9, -5),
  'postcard-birthday': postcard('dawn', 'amber', thing.cake(), 0.82, 4),
  'postcard-bench': postcard('noon', 'sage', thing.bench(), 0.6, -3),
  'postcard-portrait': postcard('dawn', 'cream', thing.standing({ mood: 'glad', tone: 'coral' }), 0.84, 5),
  'card-tea': giftCard('room', 'leaf', thing.teacup(), 0.84, -5),
  'card-books': giftCard('dawn', 'lilac', thing.books(), 1.05, 4),
  'card-bakery': giftCard('noon', 'coral', thing.pie(), 0.86, -3),
  'card-records': giftCard('dusk', 'night', thing.record(), 0.9, 5),
  'card-soup': giftCard('rain', 'amber', thing.pot(), 0.8, -4),
  'card-garden': giftCard('noon', 'gold', thing.plant(), 0.66, 3),
  'card-stars': giftCard('dusk', 'ink', thing.telescope(), 0.84, -4),
  fireflies: keepsake({ sky: 'night', floor: 'dark' }, thing.jar(), 1.4, { mood: 'awake', tone: 'gold' }),
  kite: cover(
    meadow,
    at(206, 176, thing.kite(), { scale: 0.86, turn: 8 }) + who(104, 226, { mood: 'glad', tone: 'sky' }, 0.7),
  ),
  lamp: keepsake(evening, thing.lamp(), 1.25, { mood: 'asleep', tone: 'lilac' }),
  clock: keepsake(room, thing.clock(), 1.25, { mood: 'calm', tone: 'amber' }),
  umbrella: keepsake({ sky: 'rain', floor: 'stone' }, thing.umbrella(), 1.1, { mood: 'glad', tone: 'sky' }),
  seedling: keepsake(room, thing.plant(), 1.05, { mood: 'awake', tone: 'sage' }),
  balloon: keepsake(meadow, thing.balloon(), 1.05, { mood: 'glad', tone: 'gold' }),
  letter: keepsake({ sky: 'dawn', floor: 'sand' }, thing.letter(), 1.35, { mood: 'calm', tone: 'coral' }),
  teacup: keepsake(room, thing.teacup(), 1.25, { mood: 'glad', tone: 'leaf' }),
};

/**
 * The prefix becomes a folder: 'card-tea' is made as media/store/card-tea.jpg. A width of 850 is
 * 2.5 times the 340 of a cover.
 */
export default Object.fromEntries(
  Object.entries(covers).map(([name, svg]) => [`store/${name}`, { width: 850, svg }]),
);
