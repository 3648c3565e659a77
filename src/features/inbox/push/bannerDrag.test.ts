import { lookDuring, outcomeOf } from './bannerDrag';

const drag = (translationX: number, translationY: number, velocityX = 0, velocityY = 0) => ({
  translationX,
  translationY,
  velocityX,
  velocityY,
});

it.each([
  [drag(-10, -40), 'up'],
  [drag(-70, -20), 'left'],
  [drag(-70, -80), 'up'],
  [drag(-50, -30), 'settle'],
  [drag(0, -12, 0, -700), 'up'],
  [drag(-20, 0, -700), 'left'],
  [drag(-20, 0, -300), 'settle'],
])('released after %j a banner goes %s', (released, outcome) => {
  expect(outcomeOf(released)).toBe(outcome);
});

it('follows only to the left and upward, and never fades away under the finger', () => {
  expect(lookDuring(drag(40, 40), 390)).toEqual({ x: 0, y: 0, opacity: 1 });
  expect(lookDuring(drag(40, -300), 390)).toEqual({ x: 0, y: -300, opacity: 0.35 });
});
