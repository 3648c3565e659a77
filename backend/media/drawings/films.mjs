// Two short films, drawn picture by picture: `frame(t)` is the picture at t, from 0 to 1.
import { C, at, fill, island, picture, stroke } from '../../../assets/art/parts.mjs';
import * as thing from './things.mjs';

/**
 * Works only on six-digit hex colours, since each channel is cut out at a fixed place. Halfway
 * from #FDFAF0 to #EAF5FC gives rgb(244 248 246).
 */
const mix = (from, to, share) => {
  const part = (colour, i) => parseInt(colour.slice(1 + i * 2, 3 + i * 2), 16);
  const channel = (i) => Math.round(part(from, i) + (part(to, i) - part(from, i)) * share);
  return `rgb(${channel(0)} ${channel(1)} ${channel(2)})`;
};
/** The colour at t on a path of colours. */
const along = (colours, t) => {
  // The cap at 0.9999 keeps step + 1 inside the list: with six colours, t = 1 gives place 4.9995
  // and step 4, not a step past the last pair.
  const place = Math.min(t, 0.9999) * (colours.length - 1);
  const step = Math.floor(place);
  return mix(colours[step], colours[step + 1], place - step);
};
/**
 * Whole numbers for `times` bring the sway back to its start at t = 1.
 */
const wave = (t, times, size) => Math.sin(t * times * 2 * Math.PI) * size;

/** A day on the island: the sun passes, a boat passes, somebody falls asleep. */
const slowTide = (t) => {
  const high = along(['#FDFAF0', '#EAF5FC', '#EAF5FC', '#F7DCCB', '#4B4A63', '#2B2D39'], t);
  const low = along(['#EBDCB4', '#C9E2F3', '#C9E2F3', '#C9B7DA', '#5E5A78', '#3A3D4E'], t);
  const sea = along(['#BCD9E4', '#B3D5E6', '#B3D5E6', '#A9B8D2', '#4C5570', '#30374A'], t);
  // Stays 0 until t = 0.72, then climbs to 1; at t = 0.86 it is 0.5. Stars fade in with it while
  // the ripples grow fainter.
  const dark = Math.max(0, (t - 0.72) / 0.28);
  const mood = t < 0.3 ? 'awake' : t < 0.6 ? 'glad' : t < 0.8 ? 'calm' : 'asleep';
  // Passes 1 at about t = 0.74, where the arc ends at y 400. From there the extra drop takes over,
  // down to y 575, and the sea drawn later hides the sun.
  const sun = t * 1.35;
  const ripples = [0, 1, 2, 3, 4].map((i) => {
    const x = 30 + ((i * 97) % 280) + wave(t, 4 + (i % 2), 14);
    return stroke(`M${x} ${470 + i * 34}h${46 + i * 9}`, C.white, 4, `opacity="${0.6 - dark * 0.35}"`);
  });
  return picture(
    360,
    640,
    `<rect width="360" height="640" fill="url(#air)"/><g opacity="${dark}">${thing.scattered(60, 360, 380, thing.star, 9)}</g>` +
      `${at(60 + sun * 240, 400 - Math.sin(Math.min(sun, 1) * Math.PI) * 290 + Math.max(0, sun - 1) * 500, `${thing.glow(120)}<circle r="30" fill="#FFE9A8"/>`)}` +
      `<rect y="430" width="360" height="210" fill="${sea}"/>${ripples.join('')}` +
      `${at(-90 + t * 560, 476 + wave(t, 9, 3), thing.boat(), { scale: 0.6, turn: wave(t, 9, 3) })}` +
      `${at(180, 520 + wave(t, 2, 2), `${island()}${at(46, -28, thing.standing({ mood, shadow: false }), { scale: 0.42, turn: wave(t, 8, mood === 'asleep' ? 1 : 4) })}`, { scale: 1.35 })}`,
    `<linearGradient id="air" x1="0" y1="0" x2="0" y2="1"><stop stop-color="${high}"/><stop offset="1" stop-color="${low}"/></linearGradient>${thing.glowDefs}`,
  );
};

/** Rain on a window, and the one who waits for it to stop. */
const rainyWindow = (t) => {
  const drops = Array.from({ length: 40 }, (_, i) => {
    // Each drop falls 5, 6 or 7 whole times, so the last picture meets the first. Drop 1 at t =
    // 0.5 gives 3.37, hence 0.37 and y 118.
    const fall = (t * (5 + (i % 3)) + i * 0.37) % 1;
    return at((i * 79) % 640, fall * 400 - 30, thing.drop((i % 5) / 5));
  });
  const mood = t > 0.45 && t < 0.55 ? 'asleep' : 'calm';
  // The even-odd frame comes after cloud and rain, so they show only through its two panes.
  return picture(
    640,
    360,
    `<rect width="640" height="360" fill="#C6D0D8"/>${at(474, 176, thing.cloud('steel'), { scale: 1.2 })}${drops.join('')}` +
      `<path d="M0 0H640V360H0ZM40 32V292H308V32ZM332 32V292H600V32Z" fill-rule="evenodd" fill="${fill('paper')}"/>` +
      `<rect y="296" width="640" height="64" fill="${fill('wood')}"/>` +
      `${at(220, 318, thing.standing({ mood, tone: 'sky', shadow: false }), { scale: 1.2, turn: wave(t, 2, 2) })}${at(420, 318, thing.teacup(), { scale: 0.8 })}`,
    thing.glowDefs,
  );
};

export default {
  'films/slow-tide': { width: 540, height: 960, seconds: 20, frame: slowTide },
  'films/rainy-window': { width: 640, height: 360, seconds: 8, frame: rainyWindow },
};
