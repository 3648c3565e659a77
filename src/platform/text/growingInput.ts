/** The style that lets a multi-line input grow with its text, up to its `maxHeight`. Phones need none. */
export const growsWithText: object = {};
