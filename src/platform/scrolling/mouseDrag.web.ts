// Browsers scroll on a touch drag, but select text on a mouse drag. In the simulated phone a mouse drag scrolls, flings
// and turns pages as a touch does. It respects `touch-action`, so views with their own gestures keep them.
import { cancelPressAfterDrag } from './pressAfterDrag.web';

/** The distance after which a press becomes a drag. */
const DRAG_START_PX = 8;
/** If the mouse rests this long before the button is released, nothing is flung. */
const REST_MS = 60;
/** Time constant of a fling's exponential slowdown. */
const GLIDE_MS = 325;
/** The same for a pager, which reaches its page within half a second. */
const PAGE_TURN_MS = 80;

type Axis = 'x' | 'y';

/** The current mouse press outside of text fields. `isDrag`: it has moved too far for a click. */
let press: { start: PointerEvent; isDrag: boolean } | null = null;
/** The scroller being dragged, or still gliding after the release. */
let drag: Drag | null = null;

/** Moves one scroller with the mouse, and lets it glide once the button is released. */
class Drag {
  readonly #scroller: HTMLElement;
  readonly #axis: Axis;
  readonly #offset: 'scrollLeft' | 'scrollTop';
  /** Null unless it is a pager. */
  readonly #pageSize: number | null = null;
  readonly #begunAt: number;
  #latest: PointerEvent;
  #speed = 0;
  /** Scroll offsets are whole pixels, so the fraction is carried over to the next step. */
  #remainder = 0;

  constructor(scroller: HTMLElement, axis: Axis, start: PointerEvent) {
    this.#scroller = scroller;
    this.#axis = axis;
    this.#offset = axis === 'x' ? 'scrollLeft' : 'scrollTop';
    this.#begunAt = scroller[this.#offset];
    this.#latest = start;
    if (getComputedStyle(scroller).scrollSnapType !== 'none') {
      this.#pageSize = axis === 'x' ? scroller.clientWidth : scroller.clientHeight;
      // Otherwise the browser would snap back after each step.
      scroller.style.scrollSnapType = 'none';
    }
    // Otherwise an iframe under the mouse would receive the events.
    scroller.setPointerCapture(start.pointerId);
  }

  follow(event: PointerEvent): void {
    const distance = this.#latest[this.#axis] - event[this.#axis];
    const elapsed = event.timeStamp - this.#latest.timeStamp;
    // A moving average, because some mice report single pixels a millisecond apart.
    this.#speed *= Math.max(0, 1 - elapsed / REST_MS);
    this.#speed += distance / Math.max(elapsed, REST_MS);
    this.#latest = event;
    this.#moveBy(distance);
  }

  release({ timeStamp }: PointerEvent): void {
    const speed = timeStamp - this.#latest.timeStamp < REST_MS ? this.#speed : 0;
    const distance = this.#toStop(speed * GLIDE_MS);
    const slowingMs = this.#pageSize ? PAGE_TURN_MS : GLIDE_MS;
    const releasedAt = performance.now();
    let moved = 0;
    const glide = () => {
      if (drag !== this) return;
      const due = distance * (1 - Math.exp((releasedAt - performance.now()) / slowingMs));
      this.#moveBy(due - moved);
      moved = due;
      if (Math.abs(distance - moved) >= 1) requestAnimationFrame(glide);
      else this.end();
    };
    glide();
  }

  /** Stops, and emits `scrollend` as the browser does after a touch. */
  end(): void {
    drag = null;
    if (this.#pageSize) {
      this.#moveBy(this.#toStop(0));
      this.#scroller.style.scrollSnapType = '';
    }
    this.#scroller.dispatchEvent(new Event('scrollend'));
  }

  /** Adjusts the distance of a fling, so that a pager turns by one page at most and stops on it. */
  #toStop(distance: number): number {
    if (!this.#pageSize) return distance;
    const at = this.#scroller[this.#offset];
    const page = Math.round(this.#begunAt / this.#pageSize);
    const aim = Math.round((at + distance) / this.#pageSize);
    return Math.min(page + 1, Math.max(page - 1, aim)) * this.#pageSize - at;
  }

  #moveBy(distance: number): void {
    const due = this.#remainder + distance;
    this.#remainder = due % 1;
    this.#scroller[this.#offset] += Math.trunc(due);
  }
}

/** The scroller that a touch drag in this direction would move. */
function scrollerUnder(target: EventTarget | null, axis: Axis, distance: number): HTMLElement | null {
  let innermost: HTMLElement | null = null;
  for (let view = target instanceof Element ? target : null; view; view = view.parentElement) {
    const { touchAction, overflowX, overflowY } = getComputedStyle(view);
    // As in browsers, `touch-action` only counts up to the nearest scroller.
    if (!innermost && !allows(touchAction, axis, distance)) return null;
    if (!(view instanceof HTMLElement) || !/auto|scroll/.test(axis === 'x' ? overflowX : overflowY)) continue;
    const [at, room] =
      axis === 'x'
        ? [view.scrollLeft, view.scrollWidth - view.clientWidth]
        : [view.scrollTop, view.scrollHeight - view.clientHeight];
    if (room < 1) continue;
    if (distance > 0 ? at > 0 : at < room - 1) return view;
    innermost ??= view;
  }
  return innermost;
}

function allows(touchAction: string, axis: Axis, distance: number): boolean {
  // Dragging down scrolls up, which CSS calls "pan-up".
  const [back, forth] = axis === 'x' ? ['pan-left', 'pan-right'] : ['pan-up', 'pan-down'];
  const allowed = ['auto', 'manipulation', `pan-${axis}`, distance > 0 ? back : forth];
  return touchAction.split(' ').some((action) => allowed.includes(action));
}

const isField = (target: EventTarget | null): boolean =>
  target instanceof Element && target.closest('input, textarea, select, [contenteditable]') !== null;

const listen = <Name extends keyof WindowEventMap>(
  name: Name,
  listener: (event: WindowEventMap[Name]) => void,
) => window.addEventListener(name, listener, { capture: true });

listen('pointerdown', (event) => {
  drag?.end();
  const isOurs = event.pointerType === 'mouse' && event.button === 0 && !isField(event.target);
  press = isOurs ? { start: event, isDrag: false } : null;
});
// A double click still selects a word, as a long press does on a phone.
listen('mousedown', (event) => {
  if (event.detail > 1) press = null;
});

listen('pointermove', (event) => {
  if (!press) return;
  // The button was released outside the browser's reach, such as over a system dialog.
  if ((event.buttons & 1) === 0) return release(event);
  if (press.isDrag) return drag?.follow(event);
  const { start } = press;
  const moved = { x: event.x - start.x, y: event.y - start.y };
  if (Math.hypot(moved.x, moved.y) < DRAG_START_PX) return;
  press.isDrag = true;
  const axis = Math.abs(moved.x) > Math.abs(moved.y) ? 'x' : 'y';
  const scroller = scrollerUnder(start.target, axis, moved[axis]);
  if (scroller) drag = new Drag(scroller, axis, event);
});

listen('pointerup', release);
function release(event: PointerEvent): void {
  // Also if nothing scrolled: a dragged sheet moves with the mouse, so the click would hit the button under it.
  if (press?.isDrag) cancelPressAfterDrag();
  press = null;
  drag?.release(event);
}

// The browser emits one after each step of a drag; listeners should only get the last.
listen('scrollend', (event) => {
  if (drag && event.isTrusted) event.stopPropagation();
});
listen('wheel', () => drag?.end());

listen('selectstart', (event) => {
  if (!press) return;
  event.preventDefault();
  // Clear the old selection, as any click does.
  getSelection()?.removeAllRanges();
});
listen('dragstart', (event) => {
  if (press) event.preventDefault();
});
