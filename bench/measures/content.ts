/*
 * Times two gestures in a post's image preview: swiping from picture to picture, and pinching one.
 * The preview is opened and its counter awaited before the first gesture, so that opening it is
 * not part of the figures.
 */
import { drag, pinch } from '../../e2e/tools/fingers.ts';
import type { Measure } from '../Session.ts';

const MIDDLE = { x: 195, y: 440 };

export default (async (bench) => {
  const { page } = bench;
  await bench.open('/content/2810');
  await page.getByLabel('Open image preview').filter({ visible: true }).first().click();
  await page.getByText('1 / 16').waitFor();

  await bench.gesture('paging through pictures', async () => {
    // Seven swipes, from picture 1 to 8. Waiting for the counter keeps a swipe from starting
    // before the last one has counted.
    for (let shown = 2; shown <= 8; shown += 1) {
      await drag(page, { ...MIDDLE, x: 340 }, { ...MIDDLE, x: 40 });
      await page.getByText(`${shown} / 16`).waitFor();
    }
  });
  await bench.gesture('pinching a picture', async () => {
    for (let round = 0; round < 3; round += 1) {
      await pinch(page, MIDDLE, 60, 340, 60);
      await pinch(page, MIDDLE, 340, 40, 60);
    }
  });
}) satisfies Measure;
