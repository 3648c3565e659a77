/** The geometry that every conversation-like row shares, so that their columns line up. */
export const INBOX_ROW_HEIGHT = 64;
export const INBOX_ROW_HORIZONTAL_PADDING = 16;
export const INBOX_ROW_ICON_COLUMN_SIZE = 56;
export const INBOX_ROW_AVATAR_SIZE = 56;
export const INBOX_ROW_GAP = 12;
export const INBOX_ROW_VERTICAL_GAP = 16;
