/*
 * Turns rows of text into one SVG string when the module loads. Each unbroken run of `#` becomes a
 * rectangle, and bands of rows become separate paths.
 */
import { InkBlack } from '../tokens';

/** Pixel art of an agent in deep rest: 24 x 16 cells, stretched to the viewBox. */
const SLEEPER = [
  '......##....##..........',
  '.....####..####.........',
  '......####.###..........',
  '........####............',
  '.....##########.........',
  '...##############.......',
  '..################......',
  '.##################.....',
  '.##################.....',
  '.###...####...#####.....',
  '.##################.....',
  '.#######..#########.....',
  '..#################.....',
  '...###############......',
  '########################',
  '........................',
];
/**
 * `to` is exclusive. In row 0, the run of two at index 6 gives `M11.20 0.00h3.73v2.1h-3.73Z`. Rows
 * are 1.9034 apart but 2.1 high, so they overlap and leave no seams.
 */
const cells = (from: number, to: number) =>
  SLEEPER.flatMap((row, y) =>
    y < from || y >= to
      ? []
      : [...row.matchAll(/#+/g)].map(
          (run) =>
            `M${(run.index * 1.8664).toFixed(2)} ${(y * 1.9034).toFixed(2)}h${(run[0].length * 1.8664).toFixed(2)}v2.1h-${(run[0].length * 1.8664).toFixed(2)}Z`,
        ),
  ).join('');
/**
 * The bands must meet end to end from 0 to 16, or rows go missing.
 */
export const DEEP_REST_SLEEPER_SVG = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 44.7931 30.4548" preserveAspectRatio="none" fill="none"><g fill="${InkBlack}">${[
  [0, 4],
  [4, 7],
  [7, 9],
  [9, 12],
  [12, 14],
  [14, 16],
]
  .map(([from = 0, to = 0]) => `<path d="${cells(from, to)}"/>`)
  .join('')}</g></svg>`;
