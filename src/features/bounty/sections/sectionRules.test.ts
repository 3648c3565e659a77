/*
 * Checks which questions and hashtags are shown and how the time left is split, with malformed
 * input among the cases.
 */
import { shownFaq, shownHashtags, timeLeft } from './sectionRules';

const NOW = Date.UTC(2026, 0, 1);

// 'Two' falls out for its blank answer, the empty long key gives way to `q` for 'Four', and 'Five'
// is complete but comes fourth.
test('the first three complete questions show, under long or short keys', () => {
  const items = [
    { question: ' One ', answer: 'Yes' },
    { question: 'Two', answer: ' ' },
    { q: 'Three', a: 'Yes' },
    { question: '', q: 'Four', answer: 'Yes' },
    { question: 'Five', answer: 'Yes' },
  ];
  expect(shownFaq(items).map(({ question }) => question)).toEqual(['One', 'Three', 'Four']);
});

test('three hashtags show, each with one sign', () => {
  expect(shownHashtags(['art', '##tips', '#a#b', 'fourth'])).toEqual(['#art', '#tips', '#a#b']);
});

// The 59 seconds are dropped, not rounded up. `Object.values` relies on the order days, hours,
// minutes.
test.each([
  ['2026-05-04T02:03:59Z', [123, 2, 3]],
  ['2025-12-31T00:00:00Z', [0, 0, 0]],
  ['soon', [0, 0, 0]],
])('until %s there are %j left', (deadline, figures) =>
  expect(Object.values(timeLeft(deadline, NOW))).toEqual(figures),
);
