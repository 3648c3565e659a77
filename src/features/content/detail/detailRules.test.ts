/*
 * Pins down which ratio texts are read and which give null, and the cells that three, four and
 * five pictures get.
 */
import { gridCellSize, parseFrameRatio } from './detailRules';

test.each([
  ['4 : 3', 4 / 3],
  ['2.35:1', 2.35],
  [' 4:3', null],
  ['4:0', null],
  ['0:3', null],
  ['wide', null],
  [null, null],
])('the frame ratio %j is %s', (text, ratio) => {
  expect(parseFrameRatio(text)).toBe(ratio);
});

test.each([
  [3, { width: 94, height: 88 }],
  [4, { width: 146, height: 137 }],
  [5, { width: 94, height: 88 }],
])('%d pictures share a grid 300 wide', (count, cell) => {
  expect(gridCellSize(300, count)).toEqual(cell);
});
