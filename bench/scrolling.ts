import type { Locator } from '@playwright/test';
import type { BenchPhone } from './BenchPhone.ts';
import { FRAME_MARK } from './scriptTime.ts';

export type Direction = 'down' | 'up';

/** A brisk fling: 3,000 points a second. */
const TIMED = { frames: 60, pointsPerFrame: 50 };
/** A thousand cards would take a quarter of an hour that way, so between timed stretches the list hurries on. */
const HURRIED = { frames: 20, pointsPerFrame: 400 };
/** A list that has not moved for so long has no further page. */
const END_WAIT_MS = 3000;

export interface Scrolled {
  /** Milliseconds of each timed frame. */
  frames: number[];
  /** Milliseconds of JavaScript in frames of the same pace. */
  scripts: number[];
  screens: number;
  heapMb: { afterFirstFifth: number; atEnd: number };
}

/** Scrolls a list past all its rows. The locator names the list or anything in it. */
export async function scrollThrough(
  phone: BenchPhone,
  list: Locator,
  direction: Direction,
): Promise<Scrolled> {
  const scroller = await list.evaluateHandle(scrollerAround);
  const move = (pace: typeof TIMED) =>
    scroller.evaluate(scrollStretch, {
      ...pace,
      sign: direction === 'down' ? 1 : -1,
      endWaitMs: END_WAIT_MS,
      mark: FRAME_MARK,
    });

  const frames: number[] = [];
  const scripts: number[] = [];
  const heaps: { points: number; mb: number }[] = [];
  let points = 0;
  for (let hasEnded = false; !hasEnded;) {
    const timed = await phone.slowed(() => move(TIMED));
    frames.push(...timed.frames);
    points += timed.points;
    hasEnded = timed.hasEnded;
    if (!hasEnded) {
      scripts.push(
        ...(await phone.scriptsDuring(async () => {
          points += (await move(TIMED)).points;
        })),
      );
      const hurried = await move(HURRIED);
      points += hurried.points;
      hasEnded = hurried.hasEnded;
    }
    heaps.push({ points, mb: await phone.heapMb() });
  }
  if (points === 0) throw new Error(`The list does not scroll ${direction}.`);

  const heapAfter = (share: number) => heaps.findLast((heap) => heap.points <= share * points) ?? heaps[0];
  return {
    frames,
    scripts,
    screens: points / (await scroller.evaluate(({ clientHeight }) => clientHeight)),
    heapMb: { afterFirstFifth: heapAfter(1 / 5)?.mb ?? NaN, atEnd: heapAfter(1)?.mb ?? NaN },
  };
}

// These two run in the page.

function scrollerAround(inner: Element): Element {
  for (let element: Element | null = inner; element; element = element.parentElement) {
    const mayScroll = /auto|scroll/.test(getComputedStyle(element).overflowY);
    if (mayScroll && element.scrollHeight > element.clientHeight) return element;
  }
  throw new Error('Nothing scrolls here.');
}

async function scrollStretch(
  scroller: Element,
  pace: typeof TIMED & { sign: number; endWaitMs: number; mark: string },
) {
  const nextFrame = () => new Promise<number>(requestAnimationFrame);
  const frames: number[] = [];
  let points = 0;
  let now = await nextFrame();
  let movedAt = now;
  while (frames.length < pace.frames && now - movedAt < pace.endWaitMs) {
    const [before, begun] = [scroller.scrollTop, now];
    scroller.scrollTop += pace.sign * pace.pointsPerFrame;
    const moved = Math.abs(scroller.scrollTop - before);
    now = await nextFrame();
    // Frames in which the list waits for its next page would flatter it.
    if (moved < 1) continue;
    performance.mark(pace.mark);
    frames.push(now - begun);
    points += moved;
    movedAt = now;
  }
  return { frames, points, hasEnded: frames.length < pace.frames };
}
