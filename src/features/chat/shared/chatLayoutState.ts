/** Position of the chat card: fully up, lowered below the widgets, or hidden. */
export const CHAT_LAYOUT_STATES = ['chat', 'desktop', 'desktopFullscreen'] as const;

export type ChatLayoutState = (typeof CHAT_LAYOUT_STATES)[number];

/** Parses the parameter of a link. */
export const toChatLayoutState = (text: string | undefined): ChatLayoutState | undefined =>
  CHAT_LAYOUT_STATES.find((state) => state === text);
