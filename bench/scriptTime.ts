/** What a browser's trace tells of one piece of work; times in microseconds. */
interface TraceEvent {
  name: string;
  ph: string;
  pid: number;
  tid: number;
  /** When it began, how long it took, and how long its thread was at work for it. */
  ts: number;
  dur?: number;
  tdur?: number;
}

export const FRAME_MARK = 'bench-frame';

const SCRIPT = new Set(
  ['FunctionCall', 'EventDispatch', 'TimerFire', 'FireAnimationFrame'].concat([
    'FireIdleCallback',
    'HandlePostMessage',
    'RunMicrotasks',
    'EvaluateScript',
  ]),
);
const LAYOUT = new Set(['Layout', 'UpdateLayoutTree']);

/** The milliseconds of JavaScript in each frame, less the layout that it forced: a phone has no such layout. */
export function scriptPerFrame(events: readonly TraceEvent[]): number[] {
  const marks = events.filter(({ name }) => name === FRAME_MARK).sort((a, b) => a.ts - b.ts);
  const work = events
    .filter(({ ph, pid, tid }) => ph === 'X' && pid === marks[0]?.pid && tid === marks[0].tid)
    .sort((a, b) => a.ts - b.ts || (b.dur ?? 0) - (a.dur ?? 0));
  const frames = marks.slice(1).map(() => 0);
  let frame = -1;
  let [scriptEnd, layoutEnd] = [0, 0];
  for (const { name, ts, dur = 0, tdur = 0 } of work) {
    while ((marks[frame + 1]?.ts ?? Infinity) <= ts) frame += 1;
    // Only the outermost of nested pieces counts.
    if (SCRIPT.has(name) && ts >= scriptEnd) {
      scriptEnd = ts + dur;
      add(tdur);
    } else if (LAYOUT.has(name) && ts < scriptEnd && ts >= layoutEnd) {
      layoutEnd = ts + dur;
      add(-tdur);
    }
  }
  return frames;

  function add(microseconds: number) {
    const held = frames[frame];
    if (held !== undefined) frames[frame] = held + microseconds / 1000;
  }
}
