/** A browser claims every drag on a scroller, even one that can't scroll any further. */
export const leavesDragDownToSheet: object = { touchAction: 'pan-down' };
