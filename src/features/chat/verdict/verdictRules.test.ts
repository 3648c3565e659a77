/*
 * Feeds the rules JSON of the kind a model may send: an unknown rarity, blank names, a number for
 * a title. `JSON.parse` gives an untyped value, which lets a row break the declared type. A row
 * names only the results it is about.
 */
import i18n from '@/i18n/i18n';
import { previewScaleOf, verdictLookOf, verdictTextsOf } from './verdictRules';

// prettier-ignore
test.each([
  ['{"passed":true,"rarity":"UR"}', { look: 'R', tag: 'Rare Spark', number: '-----', signature: 'Friend,', title: 'Congrats!' }],
  ['{"passed":true,"rarity":"SR","initialTokenGrant":300,"number":"42"}', { look: 'SR', description: '300 Tokens of life to begin.', number: '00042' }],
  ['{"passed":true,"initialTokenGrant":0,"number":123456}', { description: expect.stringContaining('thrilled'), number: '123456' }],
  ['{"passed":true,"tags":[""],"signatureLine":"Kind"}', { tag: '' }],
  ['{"passed":true,"tags":[null],"signatureLine":"Kind","userName":" ","cardTitle":7}', { tag: 'Kind', signature: 'Friend,', title: 'Congrats!' }],
  ['{"passed":false,"rarity":"SSR","tags":[]}', { look: 'denied', description: expect.stringContaining('for Too Normal this'), numberLabel: 'Case No.' }],
  ['{"passed":false,"deniedReason":" Later. "}', { description: 'Later.' }],
])('the verdict %s', (json, shown) => {
  const data = JSON.parse(json);
  expect({ look: verdictLookOf(data), ...verdictTextsOf(data, i18n.t) }).toMatchObject(shown);
});

test('the preview fits the window, with its buttons', () => {
  // The height decides: 24 + 44 + 16 = 84 is kept free above and below, and 640 - 168 = 472.
  expect(previewScaleOf({ width: 360, height: 640 }, 0)).toBeCloseTo(472 / 480);
  // Here the width decides, at its cap of 400 / 320; the height would allow 964 / 480.
  expect(previewScaleOf({ width: 800, height: 1200 }, 34)).toBe(1.25);
});
