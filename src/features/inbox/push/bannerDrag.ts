/** How far up a banner travels until it is gone. */
export const UPWARD_TRAVEL = 112;
const FLING_LEFT = -64;
const FLING_UP = -36;
/** Points per second, as the gesture library counts. */
const FLING_VELOCITY = -650;

export interface Drag {
  translationX: number;
  translationY: number;
  velocityX: number;
  velocityY: number;
}

/** Where a banner stands under the finger: it follows only to the left and upward, and fades on the way. */
export function lookDuring({ translationX, translationY }: Drag, windowWidth: number) {
  'worklet';
  const x = Math.min(0, translationX);
  const y = Math.min(0, translationY);
  const progress = Math.min(1, Math.max(-x / Math.max(1, windowWidth), -y / UPWARD_TRAVEL));
  return { x, y, opacity: Math.max(0.35, 1 - 0.85 * progress) };
}

export function outcomeOf(drag: Drag): 'left' | 'up' | 'settle' {
  'worklet';
  const { translationX, translationY, velocityX, velocityY } = drag;
  const isFlungLeft = translationX <= FLING_LEFT || velocityX <= FLING_VELOCITY;
  const isFlungUp = translationY <= FLING_UP || velocityY <= FLING_VELOCITY;
  if (!isFlungLeft && !isFlungUp) return 'settle';
  return isFlungLeft && Math.abs(translationX) >= Math.abs(translationY) ? 'left' : 'up';
}
