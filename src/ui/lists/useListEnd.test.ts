import { OPENING_PLACE, placeAfter } from './useListEnd';

const scroll = ([y = 0, height = 0]: number[]) => ({
  contentOffset: { x: 0, y },
  contentSize: { width: 300, height },
  layoutMeasurement: { width: 300, height: 400 },
});

it.each([
  ['rows below turn out taller', [[610, 1122]], true],
  ['rows above turn out shorter', [[560, 960]], true],
  ['the list makes up for shorter rows twice', [[520, 960]], true],
  ['the reader moves up', [[590, 1000]], false],
  [
    'the reader turns round short of the end',
    [
      [300, 1000],
      [550, 1000],
    ],
    false,
  ],
  [
    'the reader comes back',
    [
      [300, 1000],
      [599.5, 1000],
    ],
    true,
  ],
])('opened at its end, a list is held there when %s: %j, %p', (_, moves, isHeld) => {
  const place = [[600, 1000], ...moves].map(scroll).reduce(placeAfter, OPENING_PLACE);
  expect(place.isHeldAtEnd).toBe(isHeld);
});
