/*
 * Checks `placeMenu` with and without an anchor, and its limits at the window's edges.
 */
import { placeMenu, type MenuPlacement } from './menuPlace';

const menu = { width: 132, height: 140 };
const phone = { width: 360, height: 780 };
const insets = { top: 24, right: 0, bottom: 20, left: 0 };
const at = (x: number, y: number, height = 40) => ({ x, y, width: 100, height });

// The numbers are top and left. In the fourth case 700 + 40 + 8 = 748 is limited to 780 - 20 - 12
// - 140 = 608, and 255 + 100 - 132 = 223 to 360 - 12 - 132 = 216.
test.each<[string, MenuPlacement, number, number]>([
  ['under the toolbar', {}, 68, 208],
  ['below, right edges meeting', { anchor: at(200, 300) }, 348, 168],
  ['above, left edges meeting', { anchor: at(40, 600), placement: 'above', alignEnd: false }, 452, 40],
  ['off the right and the lower edge', { anchor: at(255, 700) }, 608, 216],
  ['off the left and the upper edge', { anchor: at(0, -200, 900), placement: 'above' }, 36, 12],
])('%s', (_name, placement, top, left) => {
  expect(placeMenu(placement, menu, phone, insets)).toEqual({ top, left });
});

test('keeps the upper left corner in a window that is too small', () => {
  const tiny = { width: 140, height: 150 };
  // The lower limit is 150 - 20 - 12 - 140 = -22, so the upper margin, 24 + 12 = 36, wins.
  expect(placeMenu({ anchor: at(20, 60) }, menu, tiny, insets)).toEqual({ top: 36, left: 12 });
});
