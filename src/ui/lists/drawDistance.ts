/** For lists of low rows: a phone's default. A browser's is twice that, and each drawn row adds to the work of a frame. */
export const SHORT_DRAW_DISTANCE = 250;
