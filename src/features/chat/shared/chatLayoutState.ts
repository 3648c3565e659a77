/** Where the chat's card stands, from the top down: up, lowered under the widgets, gone. */
export const CHAT_LAYOUT_STATES = ['chat', 'desktop', 'desktopFullscreen'] as const;

export type ChatLayoutState = (typeof CHAT_LAYOUT_STATES)[number];

/** Reads the parameter of a link. */
export const toChatLayoutState = (text: string | undefined): ChatLayoutState | undefined =>
  CHAT_LAYOUT_STATES.find((state) => state === text);
