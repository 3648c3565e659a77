import { clamp } from '@/core/format/numbers';
import { cutText } from '@/core/format/text';
import type { MediaDraft, PostDraft, PostMention } from '@/core/stores/postDraftStore';

/** In UTF-16 units, as the server counts. */
export const MAX_POST_TEXT = 500;
export const MAX_POST_IMAGES = 9;
export const MAX_POST_VIDEO_SECONDS = 180;

export const emptyDraft = (): PostDraft => ({ text: '', media: [], visibility: 'public', mentions: [] });

export const canPublish = ({ text, media }: PostDraft): boolean => text.trim() !== '' || media.length > 0;

export const isWorthKeeping = (draft: PostDraft): boolean => canPublish(draft) || draft.mentions.length > 0;

/** Who has chosen "Only me" first relies on it for what they write next. */
export const isUntouched = (draft: PostDraft): boolean =>
  draft.text === '' && draft.visibility === 'public' && !isWorthKeeping(draft);

export const draftMediaKind = (media: readonly MediaDraft[]): MediaDraft['kind'] | null =>
  media[0]?.kind ?? null;

/** What the composer takes over of a stored draft. `findFile` tells where a photo is now, or null if it is gone. */
export const restoreDraft = (stored: PostDraft, findFile: (uri: string) => string | null): PostDraft => ({
  ...stored,
  text: cutText(stored.text, MAX_POST_TEXT),
  media: stored.media
    .flatMap((item) => {
      const uri = item.kind === 'image' ? findFile(item.uri) : null;
      return uri === null ? [] : { ...item, uri };
    })
    .slice(0, MAX_POST_IMAGES),
});

/** A photo that is picked a second time may come with the same id, and would be removed together with the first. */
export function addMedia(draft: PostDraft, picked: readonly MediaDraft[]): PostDraft {
  const added = picked.filter(({ id }) => !draft.media.some((held) => held.id === id));
  return { ...draft, media: [...draft.media, ...added].slice(0, MAX_POST_IMAGES) };
}

export const mentionToken = ({ name }: PostMention): string => `@${name}`;

export const mentionKey = ({ entityType, id }: Pick<PostMention, 'entityType' | 'id'>): string =>
  `${entityType}:${id}`;

/** Null when the text would become too long. */
export function insertMentionAtCursor(text: string, cursor: number, mention: PostMention) {
  const at = clamp(cursor, 0, text.length);
  const before = text.slice(0, at);
  const insertion = `${/\S$/.test(before) ? ' ' : ''}${mentionToken(mention)} `;
  if (text.length + insertion.length > MAX_POST_TEXT) return null;
  return { text: before + insertion + text.slice(at), cursor: at + insertion.length };
}

/** The chosen become the draft's mentions; those that are new write their tokens at the cursor, as far as they fit. */
export function applyMentions(draft: PostDraft, cursor: number, chosen: readonly PostMention[]) {
  const known = new Set(draft.mentions.map(mentionKey));
  let written = { text: draft.text, cursor };
  let isTextFull = false;
  for (const mention of chosen.filter((candidate) => !known.has(mentionKey(candidate)))) {
    const next = insertMentionAtCursor(written.text, written.cursor, mention);
    isTextFull = next === null;
    if (!next) break;
    written = next;
  }
  return { draft: { ...draft, text: written.text, mentions: chosen }, isTextFull };
}

/** Deleting a token from the text takes its mention back. */
export const resolveEffectiveMentions = ({ text, mentions }: PostDraft): PostMention[] =>
  mentions.filter((mention) => text.includes(mentionToken(mention)));
