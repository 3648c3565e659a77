import type { MentionRef } from '@/core/records/contents';

export type BodySegment =
  | { kind: 'text'; text: string }
  | { kind: 'mention'; text: string; mention: MentionRef }
  | { kind: 'hashtag'; text: string; tag: string }
  | { kind: 'plainAt'; text: string };

/** Marks belong to the letter before them: accents from a PDF, and the vowels of Hebrew and Arabic. */
const LOOSE_TOKEN = /([#@][\p{L}\p{N}_-][\p{L}\p{M}\p{N}_-]*)/u;

/** Splitting by a pattern with a group leaves the tokens at the odd places. */
const looseSegments = (text: string): BodySegment[] =>
  text.split(LOOSE_TOKEN).flatMap((piece, place): BodySegment[] => {
    if (place % 2 === 0) return piece ? [{ kind: 'text', text: piece }] : [];
    return [
      piece.startsWith('#')
        ? { kind: 'hashtag', text: piece, tag: piece.slice(1).normalize() }
        : { kind: 'plainAt', text: piece },
    ];
  });

/** Cuts a post's body at its links. Each of `mentions` is found once, the longest name first. */
export function splitBodySegments(text: string, mentions?: readonly MentionRef[] | null): BodySegment[] {
  let unused = (mentions ?? [])
    .map((mention) => ({ kind: 'mention' as const, text: `@${mention.name ?? mention.id}`, mention }))
    .filter((segment) => segment.text !== '@')
    .sort((a, b) => b.text.length - a.text.length);

  const segments: BodySegment[] = [];
  let done = 0;
  for (let at = text.indexOf('@'); at >= 0; at = text.indexOf('@', Math.max(at + 1, done))) {
    const found = unused.find((segment) => text.startsWith(segment.text, at));
    if (!found) continue;
    unused = unused.filter((segment) => segment !== found);
    segments.push(...looseSegments(text.slice(done, at)), found);
    done = at + found.text.length;
  }
  segments.push(...looseSegments(text.slice(done)));
  return segments.length > 0 ? segments : [{ kind: 'text', text }];
}
