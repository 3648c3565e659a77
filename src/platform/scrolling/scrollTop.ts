/** Style for a list that is scrolled to its top: a drag down moves the sheet around it. Phones need none. */
export const leavesDragDownToSheet: object = {};
