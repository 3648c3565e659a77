import { LOCAL_TYPE_ICONS } from '../task/pictures';
import { categoryIconOf, snapPreviewAspect } from './marketplaceRules';

test.each([
  [1080, 1920, 0.75],
  [700, 800, 0.75],
  [1000, 1000, 1],
  [1200, 1000, 4 / 3],
  [100, 0, 0.75],
])('a picture of %d × %d takes the shape %d', (width, height, aspect) => {
  expect(snapPreviewAspect(width, height)).toBe(aspect);
});

test.each([
  ['song', 'https://files.example/a.png', { kind: 'picture', source: LOCAL_TYPE_ICONS.get('song') }],
  ['pottery', ' HTTPS://files.example/A.png ', { kind: 'picture', source: 'HTTPS://files.example/A.png' }],
  ['pottery', '🏺', { kind: 'glyph', text: '🏺' }],
  ['constructor', ' ', null],
])('the icon of %s with "%s"', (key, icon, expected) =>
  expect(categoryIconOf({ key, icon })).toEqual(expected),
);
