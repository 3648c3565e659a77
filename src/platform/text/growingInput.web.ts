/** A browser's text area keeps its two rows unless it is told otherwise. */
export const growsWithText: object = { fieldSizing: 'content' };

export const SCROLLS_WHILE_GROWING = true;
