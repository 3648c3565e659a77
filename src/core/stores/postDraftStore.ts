import { isRecord, numberOrNull, textOrNull } from '@/core/format/untyped';
import type { UserPostRequest } from '@/core/records/contents';
import { persistFields } from './persisted';

export type PostVisibility = UserPostRequest['visibility'];

/** A post that isn't published yet. */
export interface PostDraft {
  text: string;
  media: readonly MediaDraft[];
  visibility: PostVisibility;
  mentions: readonly PostMention[];
}

/** A photo or video that is still a file on this phone. */
export interface MediaDraft {
  id: string;
  kind: 'image' | 'video';
  uri: string;
  width: number | null;
  height: number | null;
  durationSeconds: number | null;
  fileName: string | null;
  mimeType: string | null;
  sizeBytes: number | null;
}

export interface PostMention {
  id: string;
  entityType: 'agent' | 'user';
  name: string;
  avatarUrl: string | null;
}

const persisted = persistFields({ draft: 'kestova-post-composer-draft-v1' });

let lastRead: PostDraft | null = null;

/** The one draft that this phone keeps; null also when it cannot be read. */
export async function loadPostDraft(): Promise<PostDraft | null> {
  await persisted.hydrate((textOf) => {
    const text = textOf('draft');
    lastRead = text ? toDraft(JSON.parse(text)) : null;
  }, '[post-draft] failed to load draft');
  return lastRead;
}

/** Tells whether the phone has stored it. */
export const savePostDraft = (draft: PostDraft): Promise<boolean> =>
  persisted.write('draft', JSON.stringify(draft), '[post-draft] failed to save draft');

export const clearPostDraft = (): Promise<boolean> =>
  persisted.write('draft', null, '[post-draft] failed to clear draft');

function toDraft(stored: unknown): PostDraft | null {
  if (!isRecord(stored) || typeof stored.text !== 'string') return null;
  return {
    text: stored.text,
    media: recordsIn(stored.media).flatMap((item) => toMedia(item) ?? []),
    visibility: stored.visibility === 'self' ? 'self' : 'public',
    mentions: recordsIn(stored.mentions).flatMap((item) => toMention(item) ?? []),
  };
}

type Stored = Readonly<Record<string, unknown>>;

const recordsIn = (list: unknown): Stored[] => (Array.isArray(list) ? list.filter(isRecord) : []);

function toMedia({ id, kind, uri, ...file }: Stored): MediaDraft | null {
  if (typeof id !== 'string' || typeof uri !== 'string' || (kind !== 'image' && kind !== 'video'))
    return null;
  return {
    id,
    kind,
    uri,
    width: numberOrNull(file.width),
    height: numberOrNull(file.height),
    durationSeconds: numberOrNull(file.durationSeconds),
    fileName: textOrNull(file.fileName),
    mimeType: textOrNull(file.mimeType),
    sizeBytes: numberOrNull(file.sizeBytes),
  };
}

function toMention({ id, entityType, name, avatarUrl }: Stored): PostMention | null {
  if (typeof id !== 'string' || typeof name !== 'string') return null;
  return {
    id,
    entityType: entityType === 'agent' ? 'agent' : 'user',
    name,
    avatarUrl: textOrNull(avatarUrl),
  };
}
