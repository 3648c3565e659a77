/** The text of a comment with the mentions in it. All offsets count UTF-16 units. */
import { clamp } from '@/core/format/numbers';
import type { MentionRef, MentionSuggestion } from '@/core/records/contents';
import { COMMENT_MENTION_PREFIX, formatCommentMentionToken, mentionName } from '../rows/mentionSegments';
import type { CommentReplyTarget } from '../shared/commentTypes';

/** Covers "@" and the name; `end` lies behind it. */
export interface MentionRange {
  actor: MentionSuggestion;
  insertedText: string;
  start: number;
  end: number;
}

export interface Draft {
  text: string;
  caret: number;
  ranges: readonly MentionRange[];
  /** The "@name" that the composer wrote at the start for a reply, as long as it stands there. */
  replyPrefix: string | null;
  /** The session in which the words, or those that they were made from, were last sent in vain. */
  failedIn: number | null;
}

/** The mention that is being typed: from its "@" to the caret. */
export interface MentionQuery {
  token: string;
  start: number;
  end: number;
}

export const EMPTY_DRAFT: Draft = { text: '', caret: 0, ranges: [], replyPrefix: null, failedIn: null };

const rangeAt = (start: number, actor: MentionSuggestion, insertedText: string): MentionRange => ({
  actor,
  insertedText,
  start,
  end: start + formatCommentMentionToken(insertedText).length,
});

const standsIn = (text: string, { insertedText, start }: MentionRange) =>
  start >= 0 && text.startsWith(formatCommentMentionToken(insertedText), start);

/**
 * The ranges after an edit that made `text`: each stays or moves with the text behind the edit, whichever leaves it on
 * its name. One whose name was changed or deleted is dropped.
 */
function follow({ ranges, text: former }: Draft, text: string, editAt: number): MentionRange[] {
  const delta = text.length - former.length;
  return ranges.flatMap((range) => {
    if (range.end <= editAt) return [range];
    const moved = rangeAt(range.start + delta, range.actor, range.insertedText);
    // Where the new and the old begin alike, as a second "@" before a mention, the edit seems to lie later than it does.
    return standsIn(text, moved) ? [moved] : [];
  });
}

function commonPrefixLength(a: string, b: string): number {
  let length = 0;
  while (length < a.length && a[length] === b[length]) length += 1;
  return length;
}

export function typeText(draft: Draft, text: string): Draft {
  const { replyPrefix } = draft;
  const isEmptied = ['', replyPrefix].includes(text.trim());
  return {
    text,
    // A guess until the input reports its selection.
    caret: clamp(draft.caret + text.length - draft.text.length, 0, text.length),
    ranges: follow(draft, text, commonPrefixLength(draft.text, text)),
    replyPrefix: replyPrefix !== null && text.startsWith(replyPrefix) ? replyPrefix : null,
    failedIn: isEmptied ? null : draft.failedIn,
  };
}

/** Takes the sent words out; what was typed behind them or in their place while they were under way stays. */
export function afterSending(draft: Draft, sent: string): Draft {
  if (!draft.text.startsWith(sent)) return draft;
  const rest = draft.text.slice(sent.length).trimStart();
  return rest ? typeText(draft, rest) : EMPTY_DRAFT;
}

const isSpace = (character: string | undefined) => character !== undefined && /\s/.test(character);

/**
 * What may stand before the "@" of a mention; behind anything else it belongs to an address. Chinese and Japanese, from
 * U+2E80 on, have no spaces between words.
 */
const BEFORE_MENTION = /[\s¡¿([«“"\u2E80-\uFFFF]/;

export function findMentionQuery({ text, caret, ranges }: Draft): MentionQuery | null {
  const start = text.slice(0, caret).lastIndexOf(COMMENT_MENTION_PREFIX);
  const token = text.slice(start + 1, caret);
  if (start < 0 || /\s/.test(token)) return null;
  const isInsideWord = !BEFORE_MENTION.test(text[start - 1] ?? ' ');
  const isMention = ranges.some((range) => range.start <= start && start < range.end);
  return isInsideWord || isMention ? null : { token, start, end: caret };
}

export function pickSuggestion(draft: Draft, actor: MentionSuggestion): Draft {
  const query = findMentionQuery(draft);
  if (!query) return draft;
  const name = mentionName(actor);
  const after = draft.text.slice(query.end);
  const upToCaret =
    draft.text.slice(0, query.start) + formatCommentMentionToken(name) + (isSpace(after[0]) ? '' : ' ');
  const text = upToCaret + after;
  const ranges = [...follow(draft, text, query.start), rangeAt(query.start, actor, name)];
  return { ...draft, text, caret: upToCaret.length, ranges };
}

/** Puts the name of the answered author first, in place of the one that an earlier reply put there. */
export function startReply(draft: Draft, { actor, authorName }: CommentReplyTarget): Draft {
  const name = actor?.name?.trim() || authorName.trim() || actor?.id.trim();
  if (!name) return draft;
  const token = formatCommentMentionToken(name);
  const first = actor ? [rangeAt(0, actor, name)] : [];
  const behind = (offset: number) => draft.ranges.filter(({ start }) => start >= offset);

  const isWritten = draft.text === token || [' ', '\n'].some((gap) => draft.text.startsWith(token + gap));
  if (isWritten)
    return actor ? { ...draft, replyPrefix: token, ranges: [...first, ...behind(token.length)] } : draft;

  const cut = draft.replyPrefix?.length ?? 0;
  const text = `${token} ${draft.text.slice(cut).trimStart()}`;
  const ranges = [...first, ...follow({ ...draft, ranges: behind(cut) }, text, 0)];
  return { ...draft, text, caret: token.length + 1, ranges, replyPrefix: token };
}

export function startMention(draft: Draft): Draft {
  const { text: former } = draft;
  if (former.endsWith(COMMENT_MENTION_PREFIX)) return draft;
  const text = former + (former === '' || isSpace(former.at(-1)) ? '' : ' ') + COMMENT_MENTION_PREFIX;
  return { ...draft, text, caret: text.length };
}

export const mentionsOf = ({ ranges }: Draft): MentionRef[] =>
  ranges.map(({ actor: { id, type } }) => ({ id, type }));
