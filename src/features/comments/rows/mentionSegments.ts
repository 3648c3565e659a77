/*
 * Cuts a comment's text into plain pieces and mentions, in order and without empty pieces. With a
 * list of mentions only those names count; without one, a pattern guesses where a name ends.
 */
import type { MentionRef } from '@/core/records/contents';

export const COMMENT_MENTION_PREFIX = '@';

export const formatCommentMentionToken = (name: string): string => COMMENT_MENTION_PREFIX + name;

/** What follows the "@" in a text. */
export const mentionName = ({ id, name }: MentionRef): string => name ?? id;

/** `text` of a mention is the name, without "@". Old comments don't say whom they mention. */
export type TextSegment =
  { kind: 'plain'; text: string } | { kind: 'mention'; text: string; mention?: MentionRef };

const LEGACY_MENTION = /@([\w.\-\u4E00-\u9FFF\u3000-\u303F]+)/;

export function parseWithLegacyRegex(text: string): TextSegment[] {
  return text
    .split(LEGACY_MENTION)
    .map((part, index): TextSegment => ({ kind: index % 2 === 0 ? 'plain' : 'mention', text: part }))
    .filter((segment) => segment.text !== '');
}

export function mentionSegments(text: string, mentions?: readonly MentionRef[] | null): TextSegment[] {
  if (!mentions?.length) return parseWithLegacyRegex(text);
  // "Ann Lee" comes before "Ann".
  const options = mentions.filter(mentionName).sort((a, b) => mentionName(b).length - mentionName(a).length);

  const segments: TextSegment[] = [];
  // Start of the text not yet put into a segment.
  let plainFrom = 0;
  let at = text.indexOf(COMMENT_MENTION_PREFIX);
  while (at >= 0) {
    const nameFrom = at + COMMENT_MENTION_PREFIX.length;
    // The options run from long to short, so the first hit is the longest. Empty names were
    // dropped, as they would match after any "@".
    const mention = options.find((option) => text.startsWith(mentionName(option), nameFrom));
    if (mention) {
      const name = mentionName(mention);
      segments.push(
        { kind: 'plain', text: text.slice(plainFrom, at) },
        { kind: 'mention', text: name, mention },
      );
      plainFrom = nameFrom + name.length;
    }
    at = text.indexOf(COMMENT_MENTION_PREFIX, Math.max(nameFrom, plainFrom));
  }
  segments.push({ kind: 'plain', text: text.slice(plainFrom) });
  return segments.filter((segment) => segment.text !== '');
}
