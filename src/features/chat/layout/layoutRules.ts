import type { ChatLayoutState } from '../shared/chatLayoutState';

export type DragDirection = 'up' | 'down';

export interface Layout {
  state: ChatLayoutState;
  /** Where leaving fullscreen leads. */
  returnState: Exclude<ChatLayoutState, 'desktopFullscreen'>;
}

export const INITIAL_LAYOUT: Layout = { state: 'chat', returnState: 'chat' };

/** A longer drag tells its direction by itself, a shorter one by its speed. */
const CLEAR_DISTANCE = 4;
/** A drag must be longer or faster (in points a second) than these to mean something. */
const MIN_DISTANCE = 8;
const MIN_VELOCITY = 120;

export const withState = (layout: Layout, state: ChatLayoutState): Layout => ({
  state,
  returnState: state === 'desktopFullscreen' ? layout.returnState : state,
});

export const stateAfterToggle = (state: ChatLayoutState): ChatLayoutState =>
  state === 'desktop' ? 'chat' : 'desktop';

export function stateAfterDrag(state: ChatLayoutState, direction: DragDirection): ChatLayoutState {
  if (direction === 'up') return state === 'desktop' ? 'chat' : state;
  return state === 'chat' ? 'desktop' : 'desktopFullscreen';
}

/** Of a drag on the card's handle; null when it was too slight. */
export function dragDirection(translation: number, velocity: number): DragDirection | null {
  if (Math.abs(translation) <= MIN_DISTANCE && Math.abs(velocity) <= MIN_VELOCITY) return null;
  return (Math.abs(translation) > CLEAR_DISTANCE ? translation : velocity) > 0 ? 'down' : 'up';
}

export const isExitSwipe = (translation: number, velocity: number): boolean =>
  translation < -MIN_DISTANCE || velocity < -MIN_VELOCITY;
