// Things that stand around in the pictures of the seeded world. Each stands on y = 0 around x = 0, about 120 high.
import { C, at, face, fill, kestling, leaves, stroke } from '../../../assets/art/parts.mjs';

/**
 * The opacity travels as a ready-made attribute in the last argument of stroke. Highlights and
 * steam are drawn with it.
 */
export const white = (d, width = 4, opacity = 0.7) => stroke(d, C.white, width, `opacity="${opacity}"`);
/**
 * x and y are the upper left corner and y grows downwards, so a box that stands on the ground has
 * y = -height, as in box(-66, -64, 132, 64). The tone is a name for fill, not a colour value.
 */
export const box = (x, y, width, height, radius, tone) =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${radius}" fill="${fill(tone)}"/>`;

/** What only lives or calls may glow; put `glowDefs` into the picture that uses it. */
export const glow = (radius, opacity = 0.9) =>
  `<circle r="${radius}" fill="url(#glow)" opacity="${opacity}"/>`;
/**
 * The id is what the circles of glow refer to. Lamp, lighthouse, tent, jar and moon all call glow,
 * so a picture with one of them needs this gradient once. It fades one colour to full
 * transparency, which leaves no visible rim.
 */
export const glowDefs =
  '<radialGradient id="glow"><stop stop-color="#FFE9A8"/><stop offset="1" stop-color="#FFE9A8" stop-opacity="0"/></radialGradient>';

/** A kestling whose feet are on y = 0. */
export const standing = (options, scale = 1) =>
  at(0, -47 * scale, kestling({ shadow: false, ...options }), { scale });

/**
 * The handle comes first so that the cup covers its ends.
 */
export const teacup = () =>
  `${stroke('M44-46h10a16 16 0 0 1 0 32h-14', C.wood, 8)}<path d="M-50-58H50C50-22 34 0 0 0C-34 0-50-22-50-58Z" fill="${fill('paper')}"/>` +
  `<ellipse cy="-58" rx="50" ry="9" fill="${fill('wood')}"/>${white('M-36-40C-32-22-24-14-14-10', 5)}${white('M-12-76q-10-12 0-24t0-24M14-76q-10-12 0-24t0-24', 5, 0.8)}`;

/**
 * Each book lies at the summed height of those below it: 0, then 24, then 24 + 20 = 44. Make one
 * thicker and those above must move up.
 */
export const books = () =>
  `${at(0, 0, box(-56, -24, 112, 24, 6, 'coral'), { turn: 0 })}${at(4, -24, box(-50, -20, 100, 20, 5, 'paper'))}${at(-4, -44, box(-46, -22, 92, 22, 6, 'steel'), { turn: -4 })}` +
  `${white('M-46-12H20M-34-56H10', 4, 0.5)}`;

/**
 * The glow is centred at -96, the middle of the shade that reaches from -124 to -68, and is drawn
 * first to lie behind it.
 */
export const lamp = () =>
  `${at(0, -96, glow(110, 0.85))}<path d="M-6-70H6V-8H-6Z" fill="${fill('wood')}"/><ellipse cy="-6" rx="34" ry="8" fill="${fill('wood')}"/>` +
  `<path d="M-26-124H26L46-68H-46Z" fill="${fill('amber')}"/>${white('M-22-114L-34-78', 5)}`;

/**
 * Drawn around its own middle and then raised by 38, half its height of 76, which brings the lower
 * edge down to the ground before the slight turn.
 */
export const letter = () =>
  at(
    0,
    -38,
    `${box(-58, -38, 116, 76, 10, 'paper')}${stroke('M-52-30L0 10L52-30', C.line, 5)}<circle cx="0" cy="10" r="13" fill="${fill('red')}"/>`,
    { turn: -5 },
  );

/**
 * The red bands follow the slope of the tower. Its half-width grows from 20 at -120 to 32 at 0, so
 * at -34 it is about 28.6 and the band there begins at 28. A new tower shape needs new bands.
 */
export const lighthouse = () =>
  `${at(0, -134, glow(120))}<path d="M-20-120H20L32 0H-32Z" fill="${fill('paper')}"/><path d="M-23-92H23L26-62H-26ZM-28-34H28L31-8H-31Z" fill="${fill('red')}"/>` +
  `<rect x="-18" y="-148" width="36" height="28" rx="6" fill="#FFF3CF"/><path d="M-26-146L0-172L26-146Z" fill="${fill('ink')}"/>`;

/**
 * The hull is drawn last and covers the round foot of the mast, which ends on the hull's upper
 * edge at -34.
 */
export const boat = () =>
  `<path d="M0-34V-118" stroke="${C.wood}" stroke-width="7" stroke-linecap="round"/><path d="M8-118C46-96 58-70 56-44H8Z" fill="${fill('paper')}"/>` +
  `<path d="M-8-104C-34-88-42-66-42-44H-8Z" fill="${fill('coral')}"/><path d="M-72-34H72C66-10 46 0 20 0H-24C-48 0-66-10-72-34Z" fill="${fill('wood')}"/>`;

/**
 * The lower edge of the canopy has four scallops, each 42 wide, from 84 to -84. The hook dips to
 * -2, so the handle just reaches the ground.
 */
export const umbrella = (tone = 'red') =>
  `${stroke('M0-112V-14a12 12 0 0 1-24 0', C.wood, 7)}<path d="M-84-78C-76-124-40-142 0-142C40-142 76-124 84-78C70-90 54-90 42-78C30-90 12-90 0-78C-12-90-30-90-42-78C-54-90-70-90-84-78Z" fill="${fill(tone)}"/>${white('M-62-98C-52-116-36-126-22-129', 5)}`;

/**
 * The pot and its rim come last, because they hide the lower ends of stem and leaves.
 */
export const plant = () =>
  `${at(0, -46, leaves('leaf'), { scale: 1.4 })}${stroke('M0-112V-50', C.leaf, 6)}${at(0, -2, leaves('sage'), { scale: 1 })}<path d="M-36-52H36L28 0H-28Z" fill="${fill('coral')}"/>${box(-42, -62, 84, 18, 7, 'coral')}`;

/**
 * The lilac shape is the whole kite; the amber triangle then covers its upper half. The tail
 * reaches down to 64, so unlike the things that stand, it needs room below y = 0.
 */
export const kite = () =>
  `${stroke('M0-20C20 10-14 30 10 64', C.wood, 4)}<path d="M0-150L52-92L0-20L-52-92Z" fill="${fill('lilac')}"/><path d="M0-150L52-92H-52Z" fill="${fill('amber')}"/>${stroke('M-8 14l18 6M-2 42l18-4', C.coral, 8)}`;

/**
 * The string ends at 0, which leaves the balloon itself floating about 60 above the ground.
 */
export const balloon = (tone = 'coral') =>
  `${stroke('M0-60C-8-34 8-20 0 0', C.wood, 3)}<path d="M0-160C34-160 48-134 46-110C44-84 20-64 0-62C-20-64-44-84-46-110C-48-134-34-160 0-160Z" fill="${fill(tone)}"/><path d="M-8-54L0-64L8-54Z" fill="${fill(tone)}"/>${white('M-32-118C-32-136-22-146-10-149', 6)}`;

export const tent = () =>
  `${at(0, -30, glow(120, 0.8))}<path d="M0-112L92 0H-92Z" fill="${fill('amber')}"/><path d="M0-86L34 0H-34Z" fill="#FFF3CF"/><path d="M0-112L6-126H28L22-116L28-106H4Z" fill="${fill('red')}"/>`;

/**
 * The tube is drawn lying flat around 0, 0 and turned as one group above the tripod, so edit its
 * parts as if it were level.
 */
export const telescope = () =>
  `${stroke('M0-66L-30 0M0-66L32 0M0-66V0', C.wood, 7)}${at(0, -76, `${box(-60, -15, 84, 30, 9, 'steel')}${box(20, -19, 38, 38, 9, 'steel')}${box(-74, -9, 18, 18, 5, 'ink')}${white('M-48-6H6', 4, 0.6)}`, { turn: -32 })}`;

/**
 * The glass is only partly opaque, so the glow drawn before it shines through. The fireflies are
 * drawn after it and stay bright.
 */
export const jar = () =>
  `${at(0, -50, glow(100))}<path d="M-38-84C-46-78-46-70-46-60V-14A14 14 0 0 0-32 0H32A14 14 0 0 0 46-14V-60C46-70 46-78 38-84Z" fill="${C.white}" opacity=".55"/>${box(-36, -102, 72, 20, 7, 'wood')}` +
  `<g fill="#FFD56B"><circle cx="-18" cy="-52" r="5"/><circle cx="16" cy="-30" r="6"/><circle cx="8" cy="-64" r="4"/><circle cx="-8" cy="-20" r="4"/><circle cx="26" cy="-56" r="3"/></g>${white('M-34-60V-22', 5)}`;

/**
 * Record and label share the centre -12, -64 on the upper edge of the box, so half of each flat
 * ellipse stands out above it.
 */
export const record = () =>
  `${box(-66, -64, 132, 64, 12, 'wood')}<ellipse cx="-12" cy="-64" rx="46" ry="13" fill="${fill('ink')}"/><ellipse cx="-12" cy="-64" rx="15" ry="4.5" fill="${fill('coral')}"/>${stroke('M52-70V-84L4-66', C.ink, 5)}` +
  `<circle cx="-34" cy="-26" r="9" fill="${C.paleGold}"/><circle cx="-6" cy="-26" r="9" fill="${C.paleGold}"/>${white('M22-26H48', 5, 0.5)}`;

/**
 * The icing ends in four scallops of 31, which make up the cake's width of 124. A wider cake needs
 * both numbers changed.
 */
export const cake = () =>
  `${box(-62, -54, 124, 54, 14, 'paper')}<path d="M-62-40a14 14 0 0 1 14-14H48a14 14 0 0 1 14 14V-32c-10 12-21 12-31 0c-10 12-21 12-31 0c-10 12-21 12-31 0c-10 12-21 12-31 0Z" fill="${fill('coral')}"/>` +
  `${stroke('M0-58V-84', C.gold, 6)}<path d="M0-88c-7-7-2-14 0-20c2 6 7 13 0 20Z" fill="${C.amber}"/>`;

/**
 * Centre and radius are both 54, so the clock touches the ground at 0. The long hand points
 * straight up and the short one to the lower right: four o'clock.
 */
export const clock = () =>
  `${stroke('M-30-8L-38 0M30-8L38 0', C.wood, 8)}<circle cy="-54" r="54" fill="${fill('steel')}"/><circle cy="-54" r="42" fill="${fill('paper')}"/>${stroke('M0-54V-80M0-54L16-44', C.ink, 6)}`;

export const pond = () =>
  `<ellipse cy="-6" rx="120" ry="22" fill="${fill('sky')}"/>${white('M-70-8H-20M10-2H62', 4, 0.8)}${at(66, -12, `<path d="M-18 0A18 7 0 1 0 18 0A18 7 0 0 0 0-6L4 0Z" fill="${fill('leaf')}"/>`)}`;

/**
 * The planks are 14 high. The lowest, from -44 to -30, is the seat, and the legs begin at its
 * lower edge.
 */
export const bench = () =>
  `${stroke('M-66-30V0M66-30V0', C.ink, 8)}${box(-88, -44, 176, 14, 6, 'wood')}${box(-88, -92, 176, 14, 6, 'wood')}${box(-88, -70, 176, 14, 6, 'wood')}`;

export const pie = () =>
  `<path d="M-66-34H66L52 0H-52Z" fill="${fill('steel')}"/><path d="M-72-34C-60-72-32-82 0-82C32-82 60-72 72-34Z" fill="${fill('amber')}"/>${stroke('M-24-62q8 10 0 20M0-68q8 12 0 24M24-62q8 10 0 20', C.bronze, 5)}`;

/**
 * The two balls overlap between -70 and -58, and the scarf is drawn last across that seam.
 */
export const snowball = () =>
  `<circle cy="-34" r="36" fill="${fill('paper')}"/><circle cy="-84" r="26" fill="${fill('paper')}"/>${at(0, -86, face('glad'), { scale: 0.6 })}${stroke('M-24-62q24 14 48 0', C.coral, 10)}`;

export const pot = () =>
  `${white('M-14-92q-10-12 0-24M14-92q-10-12 0-24', 5, 0.8)}<path d="M-58-70H58V-22A22 22 0 0 1 36 0H-36A22 22 0 0 1-58-22Z" fill="${fill('red')}"/>${box(-64, -80, 128, 16, 8, 'red')}${stroke('M-64-54H-76M64-54H76', C.ink, 9)}${white('M-44-54V-24', 5)}`;

/**
 * The outer arc has the full radius and the inner one 0.8 of it, which leaves a crescent. The
 * default of 70 gives an inner radius of 56 and a glow of 168. The minus signs are part of the
 * text, so the radius must be positive.
 */
export const moon = (radius = 70) =>
  `${glow(radius * 2.4, 0.7)}<path d="M${radius * 0.3}-${radius}A${radius} ${radius} 0 1 0 ${radius} ${radius * 0.3}A${radius * 0.8} ${radius * 0.8} 0 1 1 ${radius * 0.3}-${radius}Z" fill="#FFF0BF"/>`;

export const cloud = (tone = 'paper') =>
  `<path d="M-74 0A26 26 0 0 1-62-48A40 40 0 0 1 12-66A34 34 0 0 1 66-44A23 23 0 0 1 74 0Z" fill="${fill(tone)}"/>`;

/** Nine points of a field, for stars, flakes and drops that fall where nobody arranged them. */
export const scattered = (count, width, height, draw, seed = 7) => {
  // The same seed gives the same points on each run. It must not be 0, which would stay 0 and put
  // every point in the corner.
  let state = seed;
  // Stores the new state first and then divides it, for a value between 0 and 1. The product stays
  // far below 2 ** 53, so no digits are lost.
  const next = () => (state = (state * 16807) % 2147483647) / 2147483647;
  // Each point takes three values in this order: x, y and size. A larger count keeps the earlier
  // points where they were, while one more call to next per point would move nearly all of them.
  return Array.from({ length: count }, () => at(next() * width, next() * height, draw(next()))).join('');
};
/**
 * Sizes from 0 to 1 give a radius of 1.5 to 4 and an opacity of 0.4 to 0.9, so larger stars are
 * also brighter.
 */
export const star = (size) =>
  `<circle r="${1.5 + size * 2.5}" fill="#FFF3CF" opacity="${0.4 + size * 0.5}"/>`;
export const flake = (size) =>
  `<circle r="${3 + size * 5}" fill="${C.white}" opacity="${0.5 + size * 0.4}"/>`;
/**
 * All drops slant alike, 6 to the left over 26 down; the size changes only width and opacity.
 */
export const drop = (size) => white('M0 0L-6 26', 2 + size * 2, 0.35 + size * 0.4);
