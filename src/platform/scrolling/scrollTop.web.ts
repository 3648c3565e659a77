/** A browser takes every drag on a scroller for itself, also one that has nowhere to go. */
export const leavesDragDownToSheet: object = { touchAction: 'pan-down' };
