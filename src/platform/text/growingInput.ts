import { Platform } from 'react-native';

/** The style that lets a multi-line input grow with its text, up to its `maxHeight`. Phones need none. */
export const growsWithText: object = {};

/**
 * The `scrollEnabled` of a multi-line input without a `maxHeight`. iOS moves only the innermost scroll view to the
 * caret: the page, if the input itself can't scroll.
 */
export const SCROLLS_WHILE_GROWING: boolean = Platform.OS !== 'ios';
