/** For lists of low rows. The default on phones; browsers use twice as much, which makes frames slower. */
export const SHORT_DRAW_DISTANCE = 250;
