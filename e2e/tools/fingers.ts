import type { Page } from '@playwright/test';

export interface Point {
  x: number;
  y: number;
}

/** One move for each frame, so about a third of a second. */
const STEPS = 20;
/** A finger that has stood still for so long leaves no speed behind. */
const REST_MS = 150;

/** Draws one finger over the screen. */
export const drag = (page: Page, from: Point, to: Point, steps = STEPS): Promise<void> =>
  touch(page, [[from, to]], steps);

/** A drag that stops before the finger lifts. A browser may fling a narrow pager past its next page. */
export const slide = (page: Page, from: Point, to: Point, steps = STEPS): Promise<void> =>
  touch(page, [[from, to]], steps, REST_MS);

/** A long press. Unlike a mouse, the finger may click on what has come up under it. */
export const hold = (page: Page, at: Point): Promise<void> => touch(page, [[at, at]], 1, 500);

/** Moves two fingers around a point, from one distance between them to another. */
export function pinch(page: Page, { x, y }: Point, from: number, to: number, steps = STEPS): Promise<void> {
  const finger = (side: number): Stroke => [
    { x: x + (side * from) / 2, y },
    { x: x + (side * to) / 2, y },
  ];
  return touch(page, [finger(-1), finger(1)], steps);
}

type Stroke = readonly [from: Point, to: Point];

async function touch(page: Page, strokes: readonly Stroke[], steps: number, restMs = 0): Promise<void> {
  const tools = await page.context().newCDPSession(page);
  for (let step = 0; step <= steps; step++) {
    const between = (from: number, to: number) => from + ((to - from) * step) / steps;
    await tools.send('Input.dispatchTouchEvent', {
      type: step === 0 ? 'touchStart' : 'touchMove',
      touchPoints: strokes.map(([from, to], id) => ({
        id,
        x: between(from.x, to.x),
        y: between(from.y, to.y),
      })),
    });
  }
  if (restMs > 0) await page.waitForTimeout(restMs);
  await tools.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  // The session stays until the page closes: detaching it would also end a slowdown that another one has set.
}
