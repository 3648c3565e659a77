import { fieldsOf, isRecord, numberOrNull, textOrNull } from '@/core/format/untyped';
import type { UserPostRequest } from '@/core/records/contents';
import type { UserId } from '@/core/records/shared';
import { files } from '@/platform/files/files';
import { persistFields } from './persisted';

export type PostVisibility = UserPostRequest['visibility'];

/** A post that isn't published yet. */
export interface PostDraft {
  /** A draft outlasts the end of its author's session, and nobody else may see it. Older ones lack it. */
  author?: UserId | null;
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

const persisted = persistFields({ drafts: 'kestova-post-composer-draft-v1' });
/** Picked files lie in the cache, which the system empties: those of stored drafts are copied. */
const MEDIA_FOLDER = 'post-drafts';

/** Newest first. Usually one; there are more if a post fails after the next draft has been saved. */
let drafts: readonly PostDraft[] = [];
let storedText: string | null = null;
/** One after the other: a photo that is still being copied would outlast its draft. */
let mediaChanges: Promise<unknown> = Promise.resolve();
const taken = new WeakSet<PostDraft>();

const hydrate = () =>
  persisted.hydrate((textOf) => {
    const text = textOf('drafts');
    if (text !== storedText) drafts = text ? toDrafts(JSON.parse(text)) : [];
    storedText = text;
  }, '[post-draft] failed to load draft');

/** The author's newest draft that no composer has taken; null also if storage can't be read. */
export async function loadPostDraft(author: UserId | null = null): Promise<PostDraft | null> {
  await hydrate();
  return drafts.find((draft) => !taken.has(draft) && (draft.author ?? author) === author) ?? null;
}

/**
 * Marks a draft as open or being published, so that no other composer gets it. It stays in storage, since the
 * app may be killed.
 */
export const takePostDraft = (draft: PostDraft) => void taken.add(draft);

/** Stores a draft in place of `former`, its earlier version, if any. Resolves to whether all of it is stored. */
export const savePostDraft = (draft: PostDraft, former: PostDraft | null = null): Promise<boolean> =>
  store([draft, ...drafts.filter((kept) => kept !== former)], '[post-draft] failed to save draft');

/** Where the file of a stored draft is now; null if it is gone. */
export const findDraftFile = (uri: string) => files.findKept(MEDIA_FOLDER, uri);

export const clearPostDraft = (draft: PostDraft): Promise<boolean> => keepDrafts((kept) => kept !== draft);

/** For a user who signs out. Another's drafts may wait on the same phone. */
export async function clearPostDraftsOf(author: UserId | null): Promise<void> {
  await hydrate();
  await keepDrafts((kept) => (kept.author ?? author) !== author);
}

const keepDrafts = (isKept: (draft: PostDraft) => boolean) =>
  store(drafts.filter(isKept), '[post-draft] failed to clear draft');

async function store(next: readonly PostDraft[], warning: string): Promise<boolean> {
  const [newest, ...earlier] = next;
  drafts = next;
  storedText = newest ? JSON.stringify({ ...newest, ...(earlier.length > 0 && { earlier }) }) : null;
  const uris = next.flatMap(({ media }) => media.map(({ uri }) => uri));
  const areFilesKept = mediaChanges
    .then(() => files.keepOnly(MEDIA_FOLDER, uris))
    .then(() => true)
    .catch((error: unknown) => {
      console.warn(warning, error);
      return false;
    });
  mediaChanges = areFilesKept;
  return (await persisted.write('drafts', storedText, warning)) && areFilesKept;
}

const toDrafts = (stored: unknown): PostDraft[] =>
  [stored, ...recordsIn(fieldsOf(stored).earlier)].flatMap((draft) => toDraft(draft) ?? []);

function toDraft(stored: unknown): PostDraft | null {
  if (!isRecord(stored) || typeof stored.text !== 'string') return null;
  return {
    author: textOrNull(stored.author),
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
