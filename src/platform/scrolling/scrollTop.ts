/** The style of a list at its top, whose drags down belong to the sheet around it. Phones need none. */
export const leavesDragDownToSheet: object = {};
