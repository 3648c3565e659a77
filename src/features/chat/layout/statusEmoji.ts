const EMOJI =
  /\p{Extended_Pictographic}(?:\p{Emoji_Modifier}|\uFE0F)?(?:\u200D\p{Extended_Pictographic}(?:\p{Emoji_Modifier}|\uFE0F)?)*/gu;

/** The agent's own status emoji, or else those in its status text. */
export const statusEmojiOf = (statusEmoji?: string | null, statusText?: string | null): string =>
  statusEmoji?.trim() || (statusText?.match(EMOJI)?.join('') ?? '');
