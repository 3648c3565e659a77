/*
 * Pins down the rules of modelTiers at their edges, in tables of input and expected result: costs,
 * bar segments, highlights, accents and the check of a card's data.
 */
import type { AgentModelChoiceData } from '@/core/records/chat';
import { inkBlackAlpha } from '@/ui/tokens';
import {
  accentOf,
  formatCostMultiplier,
  isAgentModelChoiceData,
  isHighBurn,
  isHighlighted,
  statSegments,
} from './modelTiers';

// The pairs 14.99 and 15 fix the threshold as inclusive. Zero, negative, infinite and absent costs
// all read '?' and count as hot.
test.each([
  [2, '2', false],
  [1.5, '1.5', false],
  [1.333, '1.33', false],
  [14.99, '14.99', false],
  [15, '15', true],
  [0, '?', true],
  [-1, '?', true],
  [Infinity, '?', true],
  [null, '?', true],
  [undefined, '?', true],
])('a cost of %p reads %p, hot: %p', (cost, text, isHot) => {
  expect([formatCostMultiplier(cost), isHighBurn(cost)]).toEqual([text, isHot]);
});

// A maximum of 0 still gives one segment, and halves round up: 2.5 of 4.5 becomes 3 of 5.
test.each([
  [3, 0, 1, 1],
  [7, 5, 5, 5],
  [-1, 5, 0, 5],
  [2.5, 4.5, 3, 5],
])('%p of %p fills %p of %p segments', (value, maxValue, filled, count) => {
  expect(statSegments(value, maxValue)).toEqual({ filled, count });
});

// Each letter is a tier; 'a' is the default and 'b' preselected. The fifth tier makes the card
// compact, which lights the default as well, until a pick replaces both.
test.each([
  ['abcd', null, 'b'],
  ['abcde', null, 'ab'],
  ['abcde', 'c', 'c'],
])('of the tiers %s with the pick %p, %s are highlighted', (tiers, picked, highlighted) => {
  const options = [...tiers].map((tier) => ({
    tier,
    displayName: tier,
    isDefault: tier === 'a',
    stats: [],
    accentColor: null,
  }));
  const data: AgentModelChoiceData = {
    title: null,
    preselectedTier: 'b',
    selectedTier: null,
    statsMaxValue: 5,
    options,
  };
  const found = options.filter((option) => isHighlighted(data, option, picked));
  expect(found.map(({ tier }) => tier).join('')).toBe(highlighted);
});

// Only six hex digits can take the alpha suffix 1A; '#abc' keeps its colour and gets the grey
// tint.
test.each([
  [null, '#5F5E5A', '#5F5E5A1A'],
  [' c8a96e ', '#c8a96e', '#c8a96e1A'],
  ['#abc', '#abc', inkBlackAlpha(0.06)],
])('the accent %p', (accent, color, tint) => {
  expect(accentOf(accent)).toEqual({ color, tint });
});

test.each([[null], [{ options: {}, statsMaxValue: 5 }], [{ options: [], statsMaxValue: '5' }]])(
  '%j makes no card',
  (data) => expect(isAgentModelChoiceData(data)).toBe(false),
);
