/** Colours that only settings and their dialogs use. */
export const PRESSED_HIGHLIGHT = '#F7F2E9';
export const DANGER = '#C66A61';
