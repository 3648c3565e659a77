import { clampOffset, firstPageOf, fittedSize, isWhole, previewUrlsOf } from './previewRules';

test('only addresses of the web become pages', () => {
  const given = ['ftp://a.test/1.jpg', ' https://a.test/2.jpg ', 'file:///3.jpg', 'HTTPS://A.TEST/4.JPG'];
  expect(previewUrlsOf(given)).toEqual(['https://a.test/2.jpg', 'HTTPS://A.TEST/4.JPG']);
});

test.each([
  ['2.7', 2],
  ['-4', 0],
  ['9', 4],
  ['third', 0],
  ['Infinity', 0],
  [undefined, 0],
])('index %s of five opens page %d', (index, page) => {
  expect(firstPageOf(index, 5)).toBe(page);
});

test.each([
  [1200, 600, { width: 400, height: 200 }],
  [100, 400, { width: 200, height: 800 }],
  [0, 400, null],
])('a picture of %d by %d is fitted whole', (width, height, fitted) => {
  expect(fittedSize({ width, height }, { width: 400, height: 800 })).toEqual(fitted);
});

test.each([
  ["a phone's own screenshot", 1200, 2400, true],
  ['a photo of 50 megapixels', 2400, 1800, false],
  ['a page of a comic', 900, 4800, false],
])('%s is decoded whole or not', (_, width, height, expected) => {
  expect(isWhole({ width, height }, { width: 400, height: 800 }, 3)).toBe(expected);
});

test('zooming out pulls the picture back from its corner', () => {
  expect([4, 1.5].map((scale) => clampOffset(-900, 400, scale))).toEqual([-600, -100]);
});
