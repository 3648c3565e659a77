// Preview pictures of articles that live elsewhere. Their file names are the digests that such previews always have.
import { createHash } from 'node:crypto';
import { C, at, coin, fill, picture, stroke } from '../../../assets/art/parts.mjs';
import { scene } from './scenes.mjs';
import * as thing from './things.mjs';

/**
 * Keys are more than labels here: each is hashed into its file name, so changing a single letter
 * moves the picture to another name. Each width is twice that of its drawing, 480 to 960 and 48 to
 * 96.
 */
const drawings = {
  'tide-tables': {
    width: 960,
    svg: scene(
      480,
      270,
      { sky: 'dusk', floor: 'sea', horizon: 200 },
      `${at(330, 214, thing.lighthouse(), { scale: 0.85 })}${stroke('M40 226H150M200 246H300', C.white, 5, 'opacity=".6"')}`,
    ),
  },
  'small-weather': {
    width: 960,
    svg: scene(
      480,
      270,
      { sky: 'rain', floor: 'stone', horizon: 206 },
      `${thing.scattered(50, 480, 200, thing.drop, 77)}${at(240, 236, thing.umbrella('amber'), { scale: 1.1, turn: 6 })}`,
    ),
  },
  'evening-ledger-icon': {
    width: 96,
    svg: picture(48, 48, `<rect width="48" height="48" fill="${fill('ink')}"/>${at(24, 24, coin(13))}`),
  },
  'harbour-post-icon': {
    width: 96,
    svg: picture(
      48,
      48,
      `<rect width="48" height="48" fill="${fill('sky')}"/>${at(24, 36, thing.boat(), { scale: 0.24 })}`,
    ),
  },
};

/**
 * The same name always gives the same 64 lowercase hex digits, so nothing has to store which
 * picture belongs to which key.
 */
const previewName = (name) => createHash('sha256').update(name).digest('hex');
/**
 * Unlike the other drawings, these names carry no folder in front.
 */
export default Object.fromEntries(Object.entries(drawings).map(([name, it]) => [previewName(name), it]));
