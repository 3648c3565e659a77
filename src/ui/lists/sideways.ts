/**
 * For every list that scrolls sideways. An iPhone's tap on the clock scrolls its page up only if no other list on the
 * page also takes the tap.
 */
export const SIDEWAYS = { horizontal: true, scrollsToTop: false, showsHorizontalScrollIndicator: false };
